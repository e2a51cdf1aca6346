namespace Orvane.Playset.Mistwold;

/// <summary>The wonder of fire: a small flame runs from tree to tree.</summary>
public sealed class FireController : Component, IInteractable
{
    const string SFX_FireStart = "fire_start";

    public FireStarter fireStarter = null!;
    public AudioSourceAsset audioAsset = null!;

    /// <summary>The little fire itself, seen only while it runs.</summary>
    public SceneObject runner = null!;

    Particles? particles;

    public void OnAwake()
    {
        fireStarter.Initialize();
        particles = fireStarter.pathFollower.Object.GetBelow<Particles>();
        particles?.Stop();
        runner.ActiveSelf = false;
    }

    public void OnStart() => MistwoldEvent.Listen(MistwoldEvent.FireEvent, OnFireReward);

    void OnFireReward()
    {
        runner.ActiveSelf = true;
        particles?.Play();
        audioAsset.Play(SFX_FireStart);
        fireStarter.DoPath(OnFireEnd);
    }

    void OnFireEnd()
    {
        particles?.Stop();
        runner.ActiveSelf = false;
        MistwoldEvent.Send(MistwoldEvent.RewardFinished);
    }
}
