namespace Orvane.Playset.YenraCastle;

/// <summary>Sparks that run along a way: a fuse, or the edge of a banner.</summary>
public sealed class PathFollowingParticles : PathFollowerController
{
    Particles? particles;

    public void Play(float time)
    {
        (duration, doFollowPath) = (time, true);
        particles?.Play();
    }

    protected override void OnBegin()
    {
        doFollowPath = false;
        particles = pathFollower.Object.Get<Particles>();
        if (particles == null)
        {
            Log.Error("No particles found in path following particle", Object);
        }
        SetPosition(path.GetPoint(0));
    }

    protected override void OnPathEnd()
    {
        particles?.Stop();
        doFollowPath = false;
    }
}
