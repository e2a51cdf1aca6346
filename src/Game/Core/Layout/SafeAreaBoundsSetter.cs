using System.Numerics;

namespace Wrenfield.UI;

/// <summary>Ties its rectangle to the safe area.</summary>
public sealed class SafeAreaBoundsSetter : SafeArea
{
    RectTransform? rTransform;

    protected override void OnCreate()
    {
        rTransform = Object.Rect;
        ApplySafeArea(App.Screen.SafeArea);
    }

    public override void ApplySafeArea(Area safeArea)
    {
        if (safeArea == lastSafeArea || rTransform == null)
        {
            return;
        }
        lastSafeArea = safeArea;
        Vector2 low = rTransform.AnchorMin, high = rTransform.AnchorMax, from = safeArea.Min / App.Screen.Size, to = safeArea.Max / App.Screen.Size;
        if (dimension != AffectedDimension.Vertical)
        {
            (low.X, high.X) = (from.X, to.X);
        }
        if (dimension != AffectedDimension.Horizontal)
        {
            (low.Y, high.Y) = (from.Y, to.Y);
        }
        rTransform.AnchorMin = low;
        rTransform.AnchorMax = high;
    }
}
