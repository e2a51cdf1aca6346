namespace Orvane.Playset.OvalineIcePalace;

/// <summary>Sparks that run along a way each time they are asked to.</summary>
public sealed class PathFollowingParticle : PathFollowerController
{
    Particles? particles;

    public void Play()
    {
        doFollowPath = true;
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
