/*
 * Holds the follower at the path's start until a derived class calls Run; the base tick then moves
 * it, and OnPathEnd stops sparks and movement together.
 */
namespace Orvane.Playset;

/// <summary>Sparks that run along a way when they are asked to.</summary>
public abstract class ParticlesOnPath : PathFollowerController
{
    Particles? particles;

    protected void Run()
    {
        doFollowPath = true;
        particles?.Play();
    }

    protected override void OnBegin()
    {
        // The base field starts as true, so without this the follower would leave before Run.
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
