/*
 * Sends the head along the inherited path for a given number of seconds, and sets it back to the
 * pose that OnBegin noted, which must be read before the first Play moves it.
 */
namespace Orvane.Playset.YenraCastle;

/// <summary>Takes the dragon's head up from its cradle, and puts it back there.</summary>
public sealed class FireworkHeadPathFollower : PathFollowerController
{
    public Particles starParticles = null!;

    Vector3 originalPosition, originalRotation;

    public void Play(float time)
    {
        (duration, progress, doFollowPath) = (time, 0, true);
        starParticles.Play();
    }

    /// <summary>
    /// Rewinds progress too, but leaves doFollowPath alone, as OnPathEnd has cleared it by the end
    /// of a full run.
    /// </summary>
    public void ResetProperties()
    {
        (pathFollower.Position, pathFollower.Rotation, progress) = (originalPosition, originalRotation, 0);
        starParticles.Stop();
    }

    protected override void OnBegin()
    {
        (originalPosition, originalRotation, doFollowPath) = (pathFollower.Position, pathFollower.Rotation, false);
        starParticles.Transform.Position = Vector3.UnitZ;
    }

    protected override void OnPathEnd() => doFollowPath = false;
}
