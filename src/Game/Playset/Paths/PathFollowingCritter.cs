/*
 * Hides the follower, waits a random time, then shows it and lets the base tick move it; each path
 * end starts the same routine again.
 */
namespace Orvane.Playset;

/// <summary>A little animal that comes now and then and follows its way.</summary>
public sealed class PathFollowingCritter : PathFollowerController
{
    const string SFXAppearanceId = "appearance";

    public sealed class Timing
    {
        public float minimum, maximum;
    }

    /// <summary>Seconds before it comes.</summary>
    public Timing appearanceTime = new();
    public bool canMakeSound = true;

    protected override void OnBegin()
    {
        SetPosition(path.GetPoint(0));
        StartRoutine(StartFollowing());
    }

    protected override void OnPathEnd() => StartRoutine(StartFollowing());

    IEnumerator StartFollowing()
    {
        // While this is false the base tick returns early, so OnPathEnd can't come again and start
        // a second routine during the wait.
        doFollowPath = false;
        pathFollower.Object.ActiveSelf = false;
        // With 2 and 6, a draw of 0.25 waits 3 seconds.
        yield return Wait.Seconds(float.Lerp(appearanceTime.minimum, appearanceTime.maximum, App.Random.NextSingle()));
        if (canMakeSound)
        {
            Object.Sounds?.Play(SFXAppearanceId);
        }
        pathFollower.Object.ActiveSelf = true;
        doFollowPath = true;
    }
}
