namespace Orvane.Inputs;

/// <summary>
/// A thing in the scene that a finger can pick. It hears press and drag at once, later the release, and after a short touch the tap.
/// </summary>
public interface IOrvaneRaycastTarget
{
    IEventRegister<SceneObject, RayHit> Pressed { get; }
    IEventRegister<SceneObject> Released { get; }
    IEventRegister<SceneObject> Tapped { get; }
    IEventRegister<TouchInfo> Drag { get; }

    void OnPressed(RayHit hit);
    void OnReleased();
    void OnTapped();

    /// <summary>Comes once for each press, with the record through which the finger can be followed from now on.</summary>
    void OnDrag(TouchInfo touchInfo);

    /// <summary>This collider of its object takes only those presses that no target behind it would.</summary>
    bool IsLastResort(Collider collider) => false;
}
