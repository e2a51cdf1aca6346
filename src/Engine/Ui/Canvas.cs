using System.Numerics;

namespace Engine;

/// <summary>
/// A sheet over the whole window on which the interface lies. Its units grow and shrink with the window; in the world a unit is a pixel,
/// counted from the bottom left. A canvas inside another only gives its part an order of its own.
/// </summary>
public sealed class Canvas : Component
{
    Vector2 reference = new(1920, 1080);
    float match = 1;
    int order;
    bool overridesOrder;

    /// <summary>The window size for which the sheet is authored. 0 0: a unit is always a pixel.</summary>
    public Vector2 Reference
    {
        get => reference;
        set
        {
            reference = value;
            Fit();
        }
    }

    /// <summary>Which side of the reference fits exactly: 0 the width, 1 the height, or something between.</summary>
    public float Match
    {
        get => match;
        set
        {
            match = value;
            Fit();
        }
    }

    /// <summary>Higher ones lie on top. Inside another canvas it counts only with <see cref="OverridesOrder"/>.</summary>
    public int Order
    {
        get => order;
        set
        {
            order = value;
            App.Ui.Reorder();
        }
    }

    public bool OverridesOrder
    {
        get => overridesOrder;
        set
        {
            overridesOrder = value;
            App.Ui.Reorder();
        }
    }

    /// <summary>Off: fingers pass through all that lies on it.</summary>
    public bool CatchesPointers { get; set; } = true;

    /// <summary>Pixels that a unit has.</summary>
    public float Scale { get; private set; } = 1;

    /// <summary>Not inside another one.</summary>
    public bool IsRoot => Object.Parent?.GetAbove<Canvas>() == null;

    protected internal override void OnActivate()
    {
        App.Screen.Resized += Fit;
        Fit();
    }

    protected internal override void OnDeactivate() => App.Screen.Resized -= Fit;

    void Fit()
    {
        if (Object == null || !IsActive)
        {
            return;
        }
        float before = Scale;
        if (IsRoot)
        {
            var screen = App.Screen.Size;
            Scale = reference.X <= 0 || reference.Y <= 0 ? 1
                : MathF.Pow(screen.X / reference.X, 1 - match) * MathF.Pow(screen.Y / reference.Y, match);
            var rect = Object.Rect;
            rect.Pivot = new Vector2(.5f);
            rect.Scale = new Vector3(Scale);
            rect.Size = screen / Scale;
            rect.WorldPosition = new Vector3(screen / 2, 0);
        }
        else
        {
            Scale = Object.Parent!.GetAbove<Canvas>()!.Scale;
        }
        if (Scale != before)
        {
            foreach (var graphic in Object.GetAllBelow<Graphic>(inactive: true))
            {
                graphic.Redraw();           // letters are sharp only at their own size
            }
        }
    }
}
