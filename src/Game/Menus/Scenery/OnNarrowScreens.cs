using System.Numerics;

namespace Orvane.Menus;

/// <summary>How a piece of scenery makes room when the window is narrower than the one it was laid out for.</summary>
public sealed class OnNarrowScreens : Component
{
    const float NarrowAspect = 1.65f;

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
        bool narrow = App.Screen.Size.X / App.Screen.Size.Y < NarrowAspect;
        Object.Rect.AnchoredPosition = narrow ? place + shift : place;
        Transform.Scale = narrow ? size * scale : size;
    }
}
