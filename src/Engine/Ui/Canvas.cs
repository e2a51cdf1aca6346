using System.Numerics;

namespace Engine;

/// <summary>
/// A sheet over the whole window on which the interface lies. Its units grow and shrink with the window. In the world it lies so that
/// its distances are pixels from the bottom left, unless a camera shows it: then it fills that one's view.
/// A canvas inside another only gives its part an order of its own.
/// </summary>
public sealed class Canvas : Component
{
    Vector2 reference = new(1920, 1080);
    float match = 1;
    int order;
    Camera? camera;
    (Matrix4x4, float) fitted;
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

    /// <summary>Shows the canvas over what else it sees, and in its own picture if it has one. Null: it lies over everything.</summary>
    public Camera? Camera
    {
        get => camera;
        set
        {
            camera = value;
            App.Ui.Reorder();
            Fit();
        }
    }

    /// <summary>How far before the camera it stands.</summary>
    public float Distance { get; set; } = 10;

    /// <summary>Off: fingers pass through all that lies on it.</summary>
    public bool CatchesPointers { get; set; } = true;

    /// <summary>Pixels that a unit has.</summary>
    public float Scale { get; private set; } = 1;

    /// <summary>Not inside another one.</summary>
    public bool IsRoot => Object.Parent?.GetAbove<Canvas>() == null;

    /// <summary>From the world to pixels, where a camera lies between them.</summary>
    internal Matrix4x4? ToScreen { get; private set; }

    /// <summary>Is there anything to see and to touch on it?</summary>
    internal bool IsShown => camera == null || camera.IsActive;

    /// <summary>From a rectangle's own units to pixels of the screen.</summary>
    internal static Matrix4x4 PlaceOf(RectTransform rect)
    {
        for (var current = rect.Object; current != null; current = current.Parent)
        {
            if (current.Get<Canvas>() is { ToScreen: { } toScreen })
            {
                return rect.World * toScreen;
            }
        }
        return rect.World;
    }

    /// <summary>The camera may have moved.</summary>
    internal void Follow()
    {
        if (camera is { IsAlive: true } && fitted != (camera.Transform.World, camera.Orthographic ? camera.Size : camera.FieldOfView))
        {
            Fit();
        }
    }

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
            if (match == 1 && reference.Y > 0)      // in a narrower window the sheet grows in height, so that nothing falls off its sides
            {
                Scale = MathF.Min(Scale, screen.X / (reference.Y * Window.NarrowestShape));
            }
            var rect = Object.Rect;
            rect.Pivot = new Vector2(.5f);
            rect.Scale = new Vector3(Scale);
            rect.Size = screen / Scale;
            rect.WorldPosition = new Vector3(screen / 2, 0);
            rect.Turn = Quaternion.Identity;
            ToScreen = null;
            if (camera != null)
            {
                StandBefore(camera, rect, rect.World);
            }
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

    void StandBefore(Camera camera, RectTransform rect, Matrix4x4 flat)
    {
        var eye = camera.Transform;
        float height = camera.Orthographic ? 2 * camera.Size : 2 * Distance * MathF.Tan(camera.FieldOfView * MathF.PI / 360);
        rect.Scale = new Vector3(Scale * height / App.Screen.Size.Y);
        rect.WorldTurn = eye.WorldTurn;
        rect.WorldPosition = eye.WorldPosition + eye.Forward * Distance;
        ToScreen = Matrix4x4.Invert(rect.World, out var back) ? back * flat : null;
        fitted = (eye.World, camera.Orthographic ? camera.Size : camera.FieldOfView);
    }
}
