namespace Orvane.UI.Layout;

/// <summary>How a piece of a screen makes room when the window is narrower than the one it was laid out for.</summary>
public sealed class OnNarrowScreens : Component
{
    public Vector2 shift;

    /// <summary>0: it leaves.</summary>
    public float scale = 1;

    /// <summary>However small it gets, it reaches from the lower edge to the upper one.</summary>
    public bool fillsHeight;

    Vector2 place;
    Vector3 size;

    protected override void OnCreate() => (place, size) = (Object.Rect.AnchoredPosition, Transform.Scale);

    protected override void OnActivate()
    {
        App.Screen.Resized += Fit;
        Fit();
    }

    protected override void OnDeactivate() => App.Screen.Resized -= Fit;

    void Fit()
    {
        bool narrow = UIOrientationSetup.isTablet;
        Object.Rect.AnchoredPosition = narrow ? place + shift : place;
        Transform.Scale = narrow ? size * scale : size;
        if (fillsHeight)
        {
            float beyond = narrow ? (1 / scale - 1) / 2 : 0;
            Object.Rect.AnchorMin = Object.Rect.AnchorMin with { Y = -beyond };
            Object.Rect.AnchorMax = Object.Rect.AnchorMax with { Y = 1 + beyond };
        }
    }
}
