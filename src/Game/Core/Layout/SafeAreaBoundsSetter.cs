/*
 * Turns the safe area's pixels into anchors, which are fractions of the screen, for the sides that
 * dimension names. The base class calls ApplySafeArea on activation and at each tick, so unchanged
 * values return early.
 */
using static Wrenfield.UI.SafeArea.AffectedDimension;

namespace Wrenfield.UI;

/// <summary>Ties sides of its rectangle to the safe area.</summary>
public sealed class SafeAreaBoundsSetter : SafeArea
{
    RectTransform? rTransform;

    protected override void OnCreate()
    {
        rTransform = Object.Rect;
        ApplySafeArea(App.Screen.SafeArea);
    }

    public override void ApplySafeArea(Area area)
    {
        // Without a rectangle nothing is remembered, so the first call after OnCreate has set it
        // still applies.
        if (rTransform == null || area == lastSafeArea && App.Screen.Orientation == lastOrientation)
        {
            return;
        }
        (lastSafeArea, lastOrientation) = (area, App.Screen.Orientation);
        // On a screen 2000 wide, an area from x 100 to 1900 gives anchors 0.05 and 0.95; sides not
        // chosen keep their present anchors.
        Vector2 from = area.Min / App.Screen.Size, to = area.Max / App.Screen.Size, low = rTransform.AnchorMin, high = rTransform.AnchorMax;
        rTransform.AnchorMin =
            new Vector2(dimension is Horizontal or All or Left ? from.X : low.X, dimension is Vertical or All or Bottom ? from.Y : low.Y);
        rTransform.AnchorMax =
            new Vector2(dimension is Horizontal or All or Right ? to.X : high.X, dimension is Vertical or All or Top ? to.Y : high.Y);
    }
}
