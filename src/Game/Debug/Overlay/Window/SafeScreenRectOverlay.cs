/*
 * Covers the parts of the screen outside the safe area with four bars. Redraw sets their places,
 * colour and visibility together, and it runs on activation, when the rectangle changes and after
 * either property is set from the debug window.
 */
namespace Wrenfield.DebugWindow;

/// <summary>Colours what a notch or a rounded corner may cover. A window on a desk has nothing of the kind.</summary>
public sealed class SafeScreenRectOverlay : Component
{
    public RectTransform leftTransform = null!, rightTransform = null!, topTransform = null!, bottomTransform = null!;
    public List<Image> borderImages = [];
    public Color borderColor = Color.Black;
    public bool isEnabled = true;

    [ShowInDebugWindow]
    public bool IsEnabled
    {
        get => isEnabled;
        set
        {
            isEnabled = value;
            Redraw(App.Screen.SafeArea);
        }
    }

    [ShowInDebugWindow]
    public Color BorderColour
    {
        get => borderColor;
        set
        {
            borderColor = value;
            Redraw(App.Screen.SafeArea);
        }
    }

    internal void Redraw(Area safe)
    {
        if (Object == null || borderImages.Count == 0)
        {
            return;             // still being put together
        }
        // Dividing by the screen size turns pixels into anchor fractions: on a screen 1000 wide, a
        // safe area from 50 to 950 gives low.X .05 and high.X .95.
        Vector2 low = safe.Min / App.Screen.Size, high = safe.Max / App.Screen.Size, from = Object.Rect.AnchorMin, to = Object.Rect.AnchorMax;
        // The side bars take the full height and the other two only the width between them, so no
        // corner is covered twice, which a translucent colour would show.
        Place(leftTransform, from, new Vector2(low.X, to.Y));
        Place(rightTransform, new Vector2(high.X, from.Y), to);
        Place(topTransform, new Vector2(low.X, high.Y), new Vector2(high.X, to.Y));
        Place(bottomTransform, new Vector2(low.X, from.Y), new Vector2(high.X, low.Y));
        foreach (var image in borderImages)
        {
            image.Color = borderColor;
            image.Object.ActiveSelf = isEnabled;
        }

        static void Place(RectTransform bar, Vector2 from, Vector2 to) => (bar.AnchorMin, bar.AnchorMax, bar.SizeDelta) = (from, to, Vector2.Zero);
    }

    protected override void OnActivate() => Redraw(App.Screen.SafeArea);
    protected override void OnRectChanged() => Redraw(App.Screen.SafeArea);
}
