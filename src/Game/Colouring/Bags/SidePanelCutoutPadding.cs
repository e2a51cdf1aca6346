namespace Orvane.Painting;

/// <summary>Lets the last swatches be scrolled out from under whatever the display cuts out of the window.</summary>
public sealed class SidePanelCutoutPadding : SafeArea
{
    const float BottomPadding = 100;

    LayoutGroup? layout;
    Area screenRect;

    public override void ApplySafeArea(Area area)
    {
        if (layout != null && area != lastSafeArea && area != screenRect)
        {
            lastSafeArea = area;
            layout.Padding = layout.Padding with { Bottom = BottomPadding };
        }
    }

    protected override void OnCreate()
    {
        layout = Object.Get<LayoutGroup>();
        screenRect = new Area(0, 0, App.Screen.Width, App.Screen.Height);
        ApplySafeArea(App.Screen.SafeArea);
    }
}
