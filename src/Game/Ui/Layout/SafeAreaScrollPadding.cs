/*
 * Adds the screen's safe-area insets to the padding of the layout group on the same object.
 * Creation records the authored padding and the full screen, then applies the current safe area.
 * Each call of ApplySafeArea gives Around that recorded padding, not the layout's present one, so
 * insets don't pile up when the area changes.
 */
using static Wrenfield.UI.SafeArea.AffectedDimension;

namespace Orvane.UI.Layout;

/// <summary>Pads a list so that its first and last things can be scrolled out from under a notch.</summary>
public sealed class SafeAreaScrollPadding : SafeArea
{
    LayoutGroup? layout;
    Area screenRect;
    Padding originalPadding;

    protected override void OnCreate()
    {
        layout = Object.Get<LayoutGroup>();
        screenRect = new Area(0, 0, App.Screen.Width, App.Screen.Height);
        // Has to be read before ApplySafeArea, which overwrites the layout's padding.
        originalPadding = layout?.Padding ?? default;
        ApplySafeArea(App.Screen.SafeArea);
    }

    public override void ApplySafeArea(Area area)
    {
        if (layout == null || area == lastSafeArea || area == screenRect)
        {
            return;
        }
        lastSafeArea = area;
        layout.Padding = Around(area, originalPadding, dimension is Horizontal or All, dimension is Vertical or All);
    }

    /// <summary>The padding that keeps things within an area of the screen.</summary>
    public static Padding Around(Area area, Padding original, bool acrossToo, bool upwardsToo)
    {
        var screen = App.Current.Screen;
        var padding = original;
        if (acrossToo)
        {
            padding = padding with { Left = Wider(original.Left, area.X), Right = Wider(original.Right, screen.Width - area.Max.X) };
        }
        if (upwardsToo)
        {
            padding = padding with { Top = Wider(original.Top, area.Y), Bottom = Wider(original.Bottom, screen.Height - area.Max.Y) };
        }
        return padding;

        // With a padding of 10.5, an inset of 44 gives 54. An inset of 0 truncates to 10, and Max
        // brings back the 10.5.
        static float Wider(float padding, float inset) => MathF.Max(padding, MathF.Truncate(padding + inset));
    }
}
