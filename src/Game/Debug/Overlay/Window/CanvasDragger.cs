namespace Wrenfield.DebugWindow.UI;

/// <summary>What moves a window: it stays under the finger.</summary>
public sealed class CanvasDragger : Component, IPotentialDrag, IDrag
{
    public RectTransform dragTarget = null!;
    public Canvas canvasScaler = null!;

    public void OnPotentialDrag(PointerEvent pointer) => pointer.UsesThreshold = false;

    public void OnDrag(PointerEvent pointer) => dragTarget.AnchoredPosition += pointer.Delta / canvasScaler.Scale;
}
