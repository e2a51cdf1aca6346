namespace Orvane.Playset;

/// <summary>Something wide, such as ground, water or sky, that answers just where it is tapped.</summary>
public sealed class TouchSpotInteractable : TappableInteractable, IOrvaneRaycastTarget
{
    /// <summary>Goes to the place of the tap before the triggerables act: hang their effects on it.</summary>
    public Transform spot = null!;

    Vector3 touched;

    /// <summary>It lies behind everything, and must not take a press that nearly met a small sticker.</summary>
    public bool IsLastResort(Collider collider) => true;

    public override void OnPressed(RayHit hit)
    {
        touched = hit.Point;
        base.OnPressed(hit);
    }

    public override void OnTapped()
    {
        spot.WorldPosition = touched;
        base.OnTapped();
    }
}
