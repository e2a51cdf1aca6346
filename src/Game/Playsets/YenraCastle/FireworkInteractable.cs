/*
 * Plays one launch as a single routine, Answer, from the fuse to the dragon's return. Taps reach
 * the base only while no launch is running, so the steps can't overlap and the noted scale and
 * parent stay true. The head is moved by two hands in turn: first headPathFollower takes it along
 * its path, then the loop here draws it towards a point near the camera.
 */
namespace Orvane.Playset.YenraCastle;

/// <summary>
/// A spark runs along the fuse, the cradle ducks and springs, and the paper dragon flies at the viewer and bursts. Then it sits there again.
/// </summary>
public sealed class FireworkInteractable : RoutineReaction
{
    const string SparkAudioID = "firework_spark";
    const float SpringSeconds = .025f, FlightSpeed = 5, NearEnough = 1;

    public FireworkHeadPathFollower headPathFollower = null!;
    public PathFollowingParticles? pathFollowingParticle;
    public Particles headExplosionParticle = null!, fireworksParticle = null!;
    public Particles[] smokeParticles = [];
    public float sparkTime = .7f, headTravelTime = .35f;

    /// <summary>How far the cradle ducks: wider, and lower.</summary>
    public Vector3 squashAmount;
    public Transform dragonFireworkBase = null!, dragonFireworkHead = null!;

    /// <summary>Where the dragon bursts, seen from the camera.</summary>
    public Transform cameraPivotForParticle = null!;
    public Vector3 cameraPivotOffset;

    public override void OnTapped()
    {
        if (!IsRunning)
        {
            base.OnTapped();
        }
    }

    protected override IEnumerator Answer()
    {
        pathFollowingParticle?.Play(sparkTime);
        Object.Sounds?.Play(SparkAudioID);
        // The parts of squashAmount are swapped: its Z widens the cradle's Y, and its Y lowers the
        // cradle's Z. A scale of (1, 1, 1) with (.2, .3, .1) ducks to (1.2, 1.1, .7).
        Vector3 scale = dragonFireworkBase.Scale, ducked = scale + new Vector3(squashAmount.X, squashAmount.Z, -squashAmount.Y);
        yield return Scale(scale, ducked, sparkTime);
        yield return Scale(ducked, scale, SpringSeconds);
        yield return Wait.Seconds(SpringSeconds);
        Array.ForEach(smokeParticles, smoke => smoke.Play());
        // The parent is kept for the way back; without one, the head flies free of whatever the
        // cradle does.
        var home = dragonFireworkHead.Object.Parent;
        dragonFireworkHead.Object.SetParent(null);
        headPathFollower.Play(headTravelTime);
        // Waits as long as the path run lasts, so that the follower is done before the loop below
        // moves the head.
        yield return Wait.Seconds(headTravelTime);

        var camera = GetService<CameraController>()!.Transform;
        cameraPivotForParticle.WorldPosition = camera.WorldPosition + cameraPivotOffset;
        // Starting from the largest float makes the loop run at least once. Each frame covers a
        // share of what is left, about .083 at 60 frames a second, so the dragon slows as it
        // nears. The cap of 1 keeps a frame longer than .2 seconds from overshooting.
        for (float distance = float.MaxValue; distance > NearEnough;)
        {
            Vector3 goal = cameraPivotForParticle.WorldPosition, place = dragonFireworkHead.WorldPosition;
            distance = Vector3.Distance(place, goal);
            dragonFireworkHead.WorldPosition = Vector3.Lerp(place, goal, MathF.Min(FlightSpeed * App.Clock.Delta, 1));
            yield return null;
        }
        headExplosionParticle.Play();
        fireworksParticle.Play();
        dragonFireworkHead.Object.ActiveSelf = false;
        // Keeps the routine running until the fireworks are over, so a tap can't launch a head
        // that is still hidden.
        yield return Wait.While(() => fireworksParticle.IsPlaying);
        // The parent comes first, since ResetProperties restores a position that was noted in the
        // cradle.
        dragonFireworkHead.Object.SetParent(home);
        dragonFireworkHead.Object.ActiveSelf = true;
        headPathFollower.ResetProperties();
    }

    IEnumerator Scale(Vector3 from, Vector3 to, float seconds) =>
        Utils.DoActionForDuration(seconds, share => dragonFireworkBase.Scale = Vector3.Lerp(from, to, share));
}
