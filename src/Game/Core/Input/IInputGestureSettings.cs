namespace Wrenfield.Inputs;

/// <summary>What makes a touch a tap, a long press or a drag. Seconds and pixels.</summary>
public interface IInputGestureSettings
{
    /// <summary>A tap is shorter than this.</summary>
    float TapTimeThreshold { get; }
    float HoldTimeThreshold { get; }
    float LongHoldTimeThreshold { get; }

    /// <summary>Beyond this way a touch is a drag.</summary>
    float DragBeginThreshold { get; }
    float ScreenHeight { get; }
    float ScreenWidth { get; }

    /// <summary>On the clock of the touches.</summary>
    float CurrentTime { get; }
}
