/*
 * Rocks the vase in two stages that OnTick drives: a sine swing for animationTime, then an easing
 * back to the turn noted at the tap. A tap during either stage only replays the particles, so
 * baseRotation is never taken from a tilted vase.
 */
namespace Orvane.Playset.YenraCastle;

/// <summary>A vase whose branches rustle while it rocks.</summary>
public sealed class VaseInteractable : TappableInteractable
{
    const string vaseTapAudioKey = "vase_tap", leavesTapAudioKey = "leaves_tap";
    const float AtRest = .999999f;

    public Transform vase = null!;
    public Particles? particles;
    public float animationTime = .5f;

    /// <summary>Radians a second, and degrees.</summary>
    public float tiltSpeed = 10, tiltMultiplier = 5;

    Quaternion baseRotation;
    bool isWobbling;
    float currentTime;

    public override void OnTapped()
    {
        particles?.Play();
        if (isWobbling)
        {
            return;
        }
        base.OnTapped();
        Object.Sounds?.Play(vaseTapAudioKey);
        Object.Sounds?.Play(leavesTapAudioKey);
        (currentTime, baseRotation, isWobbling) = (0, vase.Turn, true);
    }

    protected override void OnTick()
    {
        if (!isWobbling)
        {
            return;
        }
        if (currentTime < animationTime)
        {
            // The swing may stop anywhere in its wave. With the default values it ends near
            // sin(5), about -4.8 degrees, which is why a way back is needed.
            vase.Rotation = Vector3.UnitZ * tiltMultiplier * MathF.Sin(currentTime * tiltSpeed);
            currentTime += App.Clock.Delta;
            return;
        }
        vase.Turn = Quaternion.Normalize(Quaternion.Lerp(vase.Turn, baseRotation, .5f));
        // A quaternion and its negative are the same turn, hence the absolute value. The limit is
        // met within about .16 degrees; halving 4.8 degrees each tick gets there in five.
        if (MathF.Abs(Quaternion.Dot(vase.Turn, baseRotation)) > AtRest)
        {
            (vase.Turn, isWobbling) = (baseRotation, false);        // the rest of the way would add up from tap to tap
        }
    }
}
