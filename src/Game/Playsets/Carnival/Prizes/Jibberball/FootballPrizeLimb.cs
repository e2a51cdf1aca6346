/*
 * Draws a straight line of two points in world space and moves its ends with each tick to wherever
 * the two transforms are by then.
 */
namespace Orvane.Playset.CubbyhillCarnival.Jibberball;

/// <summary>A thread between two parts of a puppet.</summary>
public sealed class FootballPrizeLimb : Component, IInteractable
{
    public Transform startPosition = null!, endPosition = null!;

    LineRenderer limb = null!;

    public void OnAwake()
    {
        limb = Object.Get<LineRenderer>()!;
        (limb.InWorld, limb.PointCount) = (true, 2);
    }

    protected override void OnTick() => (limb[0], limb[1]) = (startPosition.WorldPosition, endPosition.WorldPosition);
}
