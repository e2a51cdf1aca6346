/*
 * A tap picks the new end angle and restarts the clock from the angle the hatch has then; OnTick
 * turns it there over animationTime and then goes idle.
 */
namespace Orvane.Playset.Rumbleden;

/// <summary>Swings open and shut, also in mid-swing, always the short way.</summary>
public sealed class WaterTruckHatch : TappableInteractable
{
    const float closedHatchAngle = 90, openHatchAngle = -60;

    public Transform hatch = null!;
    public float animationTime = .5f;

    bool isOpen, isAnimating;
    float currentTime, startAngle, endAngle;

    public override void OnTapped()
    {
        base.OnTapped();
        isOpen = !isOpen;
        (startAngle, endAngle) = (hatch.Rotation.Z, isOpen ? openHatchAngle : closedHatchAngle);
        (isAnimating, currentTime) = (true, 0);
    }

    protected override void OnTick()
    {
        if (!isAnimating)
        {
            return;
        }
        // Brings the difference into -180 to 180: from 300 to 90 it is -210, which becomes 150, so
        // the hatch turns on through 360.
        float way = MathF.IEEERemainder(endAngle - startAngle, 360);
        hatch.Rotation = hatch.Rotation with { Z = startAngle + way * Math.Clamp(currentTime / animationTime, 0, 1) };
        currentTime += App.Clock.Delta;
        if (currentTime > animationTime)
        {
            hatch.Rotation = hatch.Rotation with { Z = endAngle };
            isAnimating = false;
        }
    }
}
