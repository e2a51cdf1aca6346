namespace Orvane.Playset.CubbyhillCarnival.Jibberball;

/// <summary>A cake on strings that swings away from the finger, and leaves cream on it.</summary>
public sealed class CakePrize : TappableInteractable
{
    const string HitAudio = "cake_hit";

    public float force = 100;
    public AudioSourceAsset audioAsset = null!;
    public Particles particles = null!;

    RigidBody body = null!;

    public override void OnPressed(RayHit hit)
    {
        base.OnPressed(hit);
        audioAsset.Play(HitAudio);
        body.PushAway(hit.Point, force);
        particles.PlayAt(hit);
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        body = Object.Get<RigidBody>()!;
    }
}
