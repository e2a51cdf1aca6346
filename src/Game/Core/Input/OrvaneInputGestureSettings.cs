using Wrenfield.Inputs;

namespace Orvane.Inputs;

/// <summary>Thresholds that fit a child's finger: a drag begins after a tenth of an inch.</summary>
public sealed class OrvaneInputGestureSettings : IInputGestureSettings
{
    static Screen Screen => App.Current.Screen;

    public float TapTimeThreshold => 0.2f;
    public float HoldTimeThreshold => 1;
    public float LongHoldTimeThreshold => 2;
    public float DragBeginThreshold => Screen.Dpi != 0 ? MathF.Max(1, Screen.Dpi * 0.1f) : MathF.Min(ScreenWidth, ScreenHeight) * 0.05f;
    public float ScreenHeight => Screen.Height;
    public float ScreenWidth => Screen.Width;
    public float CurrentTime => (float)App.Current.Clock.Time;
}
