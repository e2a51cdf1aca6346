/*
 * Turns a drag on a lower corner into a new size for resizeTarget. The pointer's movement is
 * divided by the canvas scale and goes to Resize, which keeps the minimum size. Both anchors have
 * to be at (1, 1): otherwise activation logs an error and drags do nothing.
 */
namespace Wrenfield.DebugWindow.UI;

/// <summary>A lower corner of a window that hangs from the upper right corner of the screen.</summary>
public sealed class CanvasResizer : Component, IPotentialDrag, IDrag
{
    public enum Origin { BottomLeft, BottomRight }

    static readonly Vector2 MinSize = new(800, 600);

    public RectTransform resizeTarget = null!;
    public Canvas canvasScaler = null!;
    public Origin resizeOrigin;

    /// <summary>
    /// Compares by distance, so that small rounding errors in the anchors don't matter.
    /// </summary>
    bool HasValidAnchors => Vector2.Distance(resizeTarget.AnchorMin, Vector2.One) < 1e-5f
        && Vector2.Distance(resizeTarget.AnchorMax, Vector2.One) < 1e-5f;

    public void OnPotentialDrag(PointerEvent pointer) => pointer.UsesThreshold = false;

    public void OnDrag(PointerEvent pointer)
    {
        if (HasValidAnchors)
        {
            Resize(pointer.Delta / canvasScaler.Scale);
        }
    }

    internal void Resize(Vector2 movement)
    {
        // Moving down is negative Y and makes the window taller. A movement of (10, -20) turns 900
        // by 700 into 910 by 720 at the right corner, and into 890 by 720 at the left one.
        var size = resizeTarget.SizeDelta + new Vector2(resizeOrigin switch
        {
            Origin.BottomRight => movement.X,
            Origin.BottomLeft => -movement.X,
            _ => throw new ArgumentOutOfRangeException(nameof(resizeOrigin)),
        }, -movement.Y);
        resizeTarget.SizeDelta = Vector2.Max(size, MinSize);
        // The right corner also shifts the window by the movement. The test uses the width before
        // the limit is applied: from 805, a movement of -10 asks for 795, so the width stops at
        // 800 and the window isn't shifted.
        if (resizeOrigin == Origin.BottomRight && size.X > MinSize.X)
        {
            resizeTarget.AnchoredPosition += new Vector2(movement.X, 0);
        }
    }

    protected override void OnActivate()
    {
        if (!HasValidAnchors)
        {
            Log.Error($"{resizeTarget.Object.Name} can only be resized when it hangs from the upper right corner");
        }
    }
}
