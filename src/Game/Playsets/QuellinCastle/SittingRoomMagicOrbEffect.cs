namespace Orvane.Playset.QuellinCastle;

/// <summary>Opens the back of the oven for a while. Meanwhile a glowing drop flies out of it and through the room.</summary>
public sealed class SittingRoomMagicOrbEffect : TriggerableRoutine, IInteractable
{
    const float WallFadeSeconds = .5f;

    /// <summary>Seconds before the wall goes, while it is gone, and for the drop's whole way.</summary>
    public float doorEffectDelay, doorInvisibleTime, orbTravelTime;

    FireplaceBackWall backWall = null!;
    WayPath wayPath = null!;
    MagicOrb magicOrb = null!;

    public void OnAwake()
    {
        backWall = Object.GetBelow<FireplaceBackWall>()!;
        magicOrb = Object.GetBelow<MagicOrb>()!;
        wayPath = Object.GetBelow<WayPath>()!;
    }

    public void OnStart() => magicOrb.Init();

    protected override IEnumerator Answer()
    {
        backWall.PlayAnimation(doorEffectDelay, WallFadeSeconds, doorInvisibleTime);
        magicOrb.Show();
        yield return Utils.DoActionForDuration(orbTravelTime, progress => magicOrb.Transform.WorldPosition = wayPath.GetPoint(progress));
        yield return Wait.Until(() => magicOrb.state == MagicOrb.State.Active);     // after a short way it is still growing
        magicOrb.Hide();
        yield return Wait.Until(() => magicOrb.IsIdle);
    }
}
