/*
 * Puts the follower back to the start of its way when it arrives, so that the next call runs the
 * whole path.
 */
namespace Orvane.Playset.Mistwold;

public sealed class TornadoPathFollower : RewardPathFollower
{
    protected override void OnPathEnd()
    {
        // Must come before the base call, which runs the callback.
        progress = 0;
        base.OnPathEnd();
    }
}
