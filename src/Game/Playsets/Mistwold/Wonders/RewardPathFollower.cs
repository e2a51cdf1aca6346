namespace Orvane.Playset.Mistwold;

/// <summary>Goes its way once for each call, and says when it has arrived.</summary>
public abstract class RewardPathFollower : PathFollowerController
{
    Action? onPathEndCallBack;

    public void Initialize() => doFollowPath = false;

    public virtual void DoPath(Action callback) => (onPathEndCallBack, doFollowPath) = (callback, true);

    protected override void OnPathEnd()
    {
        doFollowPath = false;
        onPathEndCallBack?.Invoke();
    }
}
