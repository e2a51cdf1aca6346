namespace Orvane.Playset.MorvathsLair;

/// <summary>The whistling kettle: it rises from behind its rock, flies its round and is gone. It must not lie on or below what it hides.</summary>
public sealed class PathFollowingRobot : PathFollowerController
{
    const string AudioId = "Scanner";

    /// <summary>How deep behind the rock it waits, and how long it rests after a flight.</summary>
    const float HiddenHeight = -2, Rest = 2;

    public TappableInteractable trigger = null!;
    public float timeToRiseFromRock = 2;

    Vector3 pathStartPosition, pathStartRotation, behindRockPosition;
    Routine? flight;

    protected override void OnCreate() => trigger.Tapped.AddListener(OnTapped);

    protected override void OnBegin()
    {
        doFollowPath = false;
        pathStartPosition = pathFollower.Position;
        pathStartRotation = new Vector3(0, -90, 0);
        behindRockPosition = pathStartPosition with { Y = HiddenHeight };
        pathFollower.Object.ActiveSelf = false;
    }

    protected override void OnPathEnd()
    {
        base.OnPathEnd();
        doFollowPath = false;
        pathFollower.Object.ActiveSelf = false;
    }

    void OnTapped(SceneObject tapped)
    {
        if (flight is { IsRunning: true })
        {
            return;
        }
        Object.Sounds?.Play(AudioId);
        (pathFollower.Rotation, pathFollower.Position) = (pathStartRotation, behindRockPosition);
        pathFollower.Object.ActiveSelf = true;
        flight = StartRoutine(FlyAround());
    }

    IEnumerator FlyAround()
    {
        yield return Utils.DoActionForDuration(timeToRiseFromRock,
            share => pathFollower.Position = Vector3.Lerp(behindRockPosition, pathStartPosition, share));
        doFollowPath = true;
        yield return Wait.Seconds(duration + Rest);
    }
}
