namespace Orvane.Playset.ZarimaCastle;

/// <summary>Lets the mouse's feet go as fast as it runs.</summary>
public sealed class MouseAgent : Component
{
    /// <summary>Speed of the steps for a unit that it moves between two frames.</summary>
    public float speedModifier = 1;

    Animator mouseWalk = null!;
    Vector3 previousPosition;

    protected override void OnBegin() => (mouseWalk, previousPosition) = (Object.GetBelow<Animator>()!, Transform.Position);

    protected override void OnTick()
    {
        mouseWalk.Speed = Vector3.Distance(Transform.Position, previousPosition) * speedModifier;
        previousPosition = Transform.Position;
    }
}
