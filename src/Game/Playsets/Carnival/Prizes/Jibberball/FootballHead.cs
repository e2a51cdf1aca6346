namespace Orvane.Playset.CubbyhillCarnival.Jibberball;

/// <summary>A puppet whose head is a football: a push sets all of it swinging.</summary>
public sealed class FootballHead : Component, IInteractable
{
    const string HitAudio = "football_hit";

    public float force = 100;
    public TappableInteractable trigger = null!;
    public AudioSourceAsset audioAsset = null!;

    RigidBody body = null!;

    public void OnAwake()
    {
        body = Object.Get<RigidBody>()!;
        trigger.Pressed.AddListener(OnPressed);
    }

    void OnPressed(SceneObject pressed, RayHit hit)
    {
        audioAsset.Play(HitAudio);
        body.PushAway(hit.Point, force);
    }
}
