namespace Orvane.UI.Layout;

/// <summary>How a piece of a screen makes room when the window is narrower than the one it was laid out for.</summary>
public sealed class OnNarrowScreens : Component
{
    public Vector2 shift;

    /// <summary>0: it leaves.</summary>
    public float scale = 1;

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
    }
}
