namespace Wrenfield.Inputs;

/// <summary>A thing that <see cref="Services.InputRaycastService"/> gives the gestures of a finger.</summary>
public interface IRaycastTarget
{
    void OnPressed();
    void OnReleased();
    void OnTapped();

    /// <summary>Comes once for each press, with the record through which the finger can be followed from now on.</summary>
    void OnDrag(TouchInfo touchInfo);
}
