namespace Orvane.UI.Layout;

/// <summary>Two panels side by side: moves the right edge of the left one between two markers and scales an item along with it.</summary>
public sealed class PanelDistancer : Component
{
    public RectTransform? leftRect;
    public RectTransform? rightRect;

    /// <summary>Its height and depth count for both markers.</summary>
    public Transform? leftEdge;

    /// <summary>Where the left panel ends when expanded and when shrunk.</summary>
    public Transform? rightEdgeShrinkPos;
    public Transform? rightEdgeExpandedPos;

    /// <summary>Gap between a marker and the panel's edge.</summary>
    public float offsetForPosition = 50;
    public float offsetForScale = 50;
    public float animateDuration = .25f;
    public RectTransform? scaleItem;

    RectTransform? parentRect;
    float targetOffsetMaxX;
    bool isExpanded = true;

    public void Expand()
    {
        if (!isExpanded)
        {
            UpdateDistance(true);
            isExpanded = true;
        }
    }

    public void Shrink()
    {
        if (isExpanded)
        {
            UpdateDistance(false);
            isExpanded = false;
        }
    }

    public void Scale(float value) => scaleItem?.ScaleTo(value, animateDuration);

    public bool HasRequiredReferences() =>
        (leftRect, rightRect, parentRect, leftEdge) is (not null, not null, not null, not null)
        && (rightEdgeShrinkPos, rightEdgeExpandedPos, scaleItem) is (not null, not null, not null);

    protected override void OnCreate() => parentRect = leftRect?.Object.Parent?.Transform as RectTransform;

    void UpdateDistance(bool expanded)
    {
        if (!HasRequiredReferences())
        {
            return;
        }
        float width = scaleItem!.Size.X, scaled = ScaleIncrease(expanded, useWidthOffset: false, reverse: false) * width;
        float room = targetOffsetMaxX + leftRect!.Size.X - leftRect.OffsetMax.X;
        bool overflows = scaled >= room;
        float scale;
        if (!expanded && !overflows)
        {
            scale = ScaleIncrease(expanded, useWidthOffset: false, reverse: width <= room - offsetForPosition);
        }
        else
        {
            offsetForScale = overflows ? scaled - room : offsetForScale;
            scale = ScaleIncrease(expanded, useWidthOffset: overflows, reverse: false);
        }
        Scale(scale);
        float top = leftRect.OffsetMax.Y;
        Tween.To(leftRect, () => leftRect.OffsetMax.X, x => leftRect.OffsetMax = new Vector2(x, top), targetOffsetMaxX, animateDuration);
    }

    /// <summary>How much wider the left panel gets, or how much narrower when reversed.</summary>
    float ScaleIncrease(bool expanded, bool useWidthOffset, bool reverse)
    {
        var edgePlace = (expanded ? rightEdgeShrinkPos : rightEdgeExpandedPos)!.WorldPosition;
        var marker = edgePlace with { Y = leftEdge!.WorldPosition.Y, Z = leftEdge.WorldPosition.Z };
        float whole = parentRect!.Size.X, edge = parentRect.ToLocal(marker).X - whole / 2;
        targetOffsetMaxX = edge - offsetForPosition;
        float now = whole - leftRect!.OffsetMax.X, then = whole - (useWidthOffset ? edge - offsetForScale : targetOffsetMaxX);
        return reverse ? then / now : now / then;
    }
}
