/*
 * Turns a change of a box's toggle into a new height and, for the box switched on, a call to the
 * one stored callback. AutoSelect takes the same path by setting IsOn, so Init comes first if the
 * callback is to hear it.
 */
namespace Orvane.Painting;

/// <summary>The paint boxes, one for each palette. The chosen one is higher: its lid is up.</summary>
public sealed class ThemeColorToggle : Component
{
    const float ActiveHeight = 200, NoneActiveHeight = 150, LidSeconds = .15f;

    public ThemeColorToggleData[] toggles = [];

    Action<ColorType>? selectedTypeCallback;

    public void Init(Action<ColorType> callback) => selectedTypeCallback = callback;

    /// <summary>
    /// A type that no box carries changes nothing.
    /// </summary>
    public void AutoSelect(ColorType type) => Array.Find(toggles, box => box.type == type)?.toggle.IsOn = true;

    protected override void OnCreate()
    {
        foreach (var box in toggles)
        {
            box.toggle.Changed.Add(on => onValueChange(box, on));
        }
    }

    void onValueChange(ThemeColorToggleData box, bool on)
    {
        var rect = box.toggle.Object.Rect;
        // A lid still moving from an earlier change would pull against the new one.
        App.Tweens.Kill(rect);
        rect.SizeTo(rect.SizeDelta with { Y = on ? ActiveHeight : NoneActiveHeight }, LidSeconds);
        if (on)
        {
            selectedTypeCallback?.Invoke(box.type);
        }
    }

    public sealed class ThemeColorToggleData
    {
        public ColorType type;
        public Toggle toggle = null!;
    }
}
