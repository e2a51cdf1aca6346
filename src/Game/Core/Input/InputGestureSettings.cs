/*
 * Works out its values anew on every read, so a resized window counts at once.
 */
namespace Wrenfield.Inputs;

/// <summary>Thresholds that go by the size of the window alone.</summary>
public class InputGestureSettings : IInputGestureSettings
{
    protected static Screen Screen => App.Current.Screen;

    public virtual float TapTimeThreshold => 0.25f;
    public float HoldTimeThreshold => 1;
    public float LongHoldTimeThreshold => 2;
    /// <summary>
    /// 5% of the shorter side: 54 in a window of 1920 by 1080.
    /// </summary>
    public virtual float DragBeginThreshold => MathF.Min(ScreenWidth, ScreenHeight) * 0.05f;
    public float ScreenHeight => Screen.Height;
    public float ScreenWidth => Screen.Width;
    public float CurrentTime => (float)App.Current.Clock.Time;
}
