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
        var padding = layout.Padding;
        if (dimension is Horizontal or All)
        {
            padding = padding with { Left = Wider(originalPadding.Left, area.X), Right = Wider(originalPadding.Right, App.Screen.Width - area.Max.X) };
        }
        if (dimension is Vertical or All)
        {
            padding = padding with { Top = Wider(originalPadding.Top, area.Y), Bottom = Wider(originalPadding.Bottom, App.Screen.Height - area.Max.Y) };
        }
        layout.Padding = padding;

        static float Wider(float padding, float inset) => MathF.Max(padding, MathF.Truncate(padding + inset));
    }
}
