namespace Orvane.Playset.Mistwold;

/// <summary>Begins its way anew with every call, also in the middle of it.</summary>
public sealed class HorsePathFollower : RewardPathFollower
{
    public override void DoPath(Action callback)
    {
        progress = 0;
        base.DoPath(callback);
    }
}
