namespace Orvane.Playset;

/// <summary>Moves a thing along a way: once, round and round, or there and back. What it does at the end is for those who derive from it.</summary>
public class PathFollowerController : Component
{
    public enum PathFollowMode { Once, Loop, PingPong }

    public PathFollowMode mode;
    public Transform pathFollower = null!;
    public WayPath path = null!;

    /// <summary>Seconds from end to end.</summary>
    public float duration = 1;

    /// <summary>It looks where it goes.</summary>
    public bool rotateToPath;
    public bool doFollowPath = true;

    /// <summary>0 to 1.</summary>
    public float progress;

    bool isMovingForward = true;

    protected virtual void SetPosition(Vector3 position) => pathFollower.WorldPosition = position;

    /// <param name="rot">The point to look at.</param>
    protected virtual void SetRotation(Vector3 rot) => pathFollower.LookAt(rot);

    /// <summary>In the mode "Once" it comes again in every step, until <see cref="doFollowPath"/> is cleared.</summary>
    protected virtual void OnPathEnd() { }

    protected override void OnTick()
    {
        if (!doFollowPath)
        {
            return;
        }
        int direction = isMovingForward ? 1 : -1;
        progress += direction * App.Clock.Delta / duration;
        if (progress > 1)
        {
            isMovingForward = mode != PathFollowMode.PingPong;
            progress = mode == PathFollowMode.Loop ? 0 : 1;
            OnPathEnd();
        }
        else if (progress < 0)
        {
            (isMovingForward, progress) = (true, -progress);
            OnPathEnd();
        }
        var place = path.GetPoint(progress);
        SetPosition(place);
        if (rotateToPath)
        {
            SetRotation(place + direction * path.GetDirection(progress));
        }
    }
}
