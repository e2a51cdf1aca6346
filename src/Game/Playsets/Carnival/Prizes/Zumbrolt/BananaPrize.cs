/*
 * Swings both bananas by one curve, the left about X and the right about Z, while the sound and
 * the particles start along with them. The resting rotations are read on awake, not when an answer
 * begins, so each swing sets out from the same pose and returns to it.
 */
namespace Orvane.Playset.CubbyhillCarnival.Zumbrolt;

/// <summary>Two bananas that swing apart and bump together.</summary>
public sealed class BananaPrize : RoutineReaction
{
    const string CollisionAudio = "banana_collision";
    const float SwingAngle = 50;

    public Transform leftBanana = null!, rightBanana = null!;
    /// <summary>
    /// Comes back to 0 at .6 and again at 1, so a wide swing is followed by a smaller one.
    /// </summary>
    public Curve swingCurve = Curve.Smooth((0, 0), (.3f, 1), (.6f, 0), (.8f, .4f), (1, 0));
    public Particles collisionParticles = null!;
    public AudioSourceAsset audioAsset = null!;
    public float swingTime = 1;

    Vector3 leftRotation, rightRotation;

    public override void OnAwake()
    {
        base.OnAwake();
        (leftRotation, rightRotation) = (leftBanana.Rotation, rightBanana.Rotation);
    }

    protected override IEnumerator Answer()
    {
        audioAsset.Play(CollisionAudio);
        collisionParticles.Play();
        return Utils.DoActionForDuration(swingTime, share =>
        {
            leftBanana.Rotation = leftRotation with { X = swingCurve.RemapValue(share, leftRotation.X, SwingAngle) };
            rightBanana.Rotation = rightRotation with { Z = swingCurve.RemapValue(share, rightRotation.Z, SwingAngle) };
        },
        () => (leftBanana.Rotation, rightBanana.Rotation) = (leftRotation, rightRotation));
    }
}
