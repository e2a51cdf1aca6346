namespace Orvane.Painting;

/// <summary>
/// Scales a bag so that it leaves room above itself; on nearly square screens more, for then it is narrower and the page stays large.
/// </summary>
public sealed class ToolBarScaleController : Component
{
    /// <summary>The height at which the bag is authored.</summary>
    public float org_height;
    public float phone_top_height, pad_top_height;
    public Vector2 canvasScaler = new(1920, 1080);

    public float top_height => UIOrientationSetup.isTablet ? pad_top_height : phone_top_height;

    /// <summary>The rectangle reaches up to the window's edge at any scale: the awning hangs there.</summary>
    public void OnOrientationChange()
    {
        float scale = (canvasScaler.Y - top_height) / org_height;
        var bar = Object.Rect;
        bar.Scale = new Vector3(scale, scale, 1);
        bar.SizeDelta = bar.SizeDelta with { Y = canvasScaler.Y / scale };
    }

    protected override void OnActivate()
    {
        App.Screen.Resized += OnOrientationChange;
        OnOrientationChange();
    }

    protected override void OnDeactivate() => App.Screen.Resized -= OnOrientationChange;
}
