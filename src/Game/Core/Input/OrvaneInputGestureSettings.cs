namespace Orvane.Inputs;

/// <summary>Thresholds that fit a child's finger: a drag begins after a tenth of an inch, where the screen knows its inches.</summary>
public sealed class OrvaneInputGestureSettings : InputGestureSettings
{
    public override float TapTimeThreshold => 0.2f;
    public override float DragBeginThreshold => Screen.Dpi != 0 ? MathF.Max(1, Screen.Dpi * 0.1f) : base.DragBeginThreshold;
}
