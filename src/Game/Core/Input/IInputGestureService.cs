namespace Wrenfield.Inputs;

/// <summary>
/// Gestures of all fingers. A drag is followed through the record that <see cref="DragBegan"/> brings, until <see cref="Released"/>;
/// a pinch by asking <see cref="GetPinchValue"/> in each step. The wheel and the further mouse buttons only pinch: they are no fingers here.
/// </summary>
public interface IInputGestureService
{
    void UpdateGestures();

    /// <summary>Those that are down, and those that were lifted in this step.</summary>
    IReadOnlyList<TouchInfo> Fingers { get; }
    IEventRegister<TouchInfo> Pressed { get; }
    IEventRegister<TouchInfo> Released { get; }
    IEventRegister<TouchInfo> Tapped { get; }
    IEventRegister<TouchInfo> LongPressed { get; }
    IEventRegister<TouchInfo> DragBegan { get; }

    /// <summary>Brings the two touches.</summary>
    IEventRegister<TouchInfo[]> PinchBegan { get; }
    IEventRegister OnPinchEnded { get; }

    /// <summary>1 when the pinch begins, and 1 more for every screen height by which the fingers spread.</summary>
    float GetPinchValue();
    TouchInfo GetTouch(int uniqueIndex);
    IInputService GetInputService();
}
