namespace Orvane.Playset.MorvathsLair;

/// <summary>A boulder before a cave. It rolls aside and back, and turns round at once when it is tapped on its way.</summary>
public sealed class LavaCaveSlidingDoor : TappableInteractable
{
    const float Same = .00001f;

    public Transform door = null!;
    public Vector3 openedPosition;

    /// <summary>Share of the way that is left which it makes in a second.</summary>
    public float speed = .5f;

    Vector3 closedPosition, targetPosition;

    public override void OnTapped()
    {
        base.OnTapped();
        targetPosition = Vector3.Distance(targetPosition, openedPosition) < Same ? closedPosition : openedPosition;
    }

    protected override void OnBegin() => targetPosition = closedPosition = door.Position;
    protected override void OnTick() => door.Position = Vector3.Lerp(door.Position, targetPosition, Math.Clamp(App.Clock.Delta * speed, 0, 1));
}
