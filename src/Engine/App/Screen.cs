using System.Numerics;

namespace Engine;

/// <summary>The window's inside as the program sees it: pixels from the bottom left.</summary>
public sealed class Screen
{
    /// <summary>The density that programs made for fingers expect: their thresholds then fit a mouse in a child's hand.</summary>
    const float DotsPerInch = 210;

    readonly List<(IScreenLayer Layer, int Order)> layers = [];
    readonly ChangedAreas changed = new();

    public event Action? Resized;

    public Vector2 Size { get; private set; } = new(1280, 720);
    public int Width => (int)Size.X;
    public int Height => (int)Size.Y;

    /// <summary>A window that is higher than screens are has bars: so many rows lie below the screen, and as many above it.</summary>
    internal int Bar { get; private set; }

    /// <summary>The system's scale for this display.</summary>
    public float Scale { get; private set; } = 1;
    public float Dpi => DotsPerInch * Scale;

    /// <summary>Below 1 a camera with perspective and background draws so much fewer pixels each way. The interface stays sharp.</summary>
    public float Detail
    {
        get;
        set
        {
            field = value;
            Redraw();
        }
    } = 1;

    /// <summary>A window on a desk never turns.</summary>
    public ScreenOrientation Orientation => ScreenOrientation.LandscapeLeft;

    /// <summary>Which ways up a device that turns may show the program.</summary>
    public ScreenOrientations AllowedOrientations { get; set; } = ScreenOrientations.All;

    /// <summary>What nothing of the device covers. On a desktop that is the whole window.</summary>
    public Area SafeArea => new(0, 0, Size.X, Size.Y);

    /// <summary>Where the middle of an object is seen.</summary>
    public Vector2 PlaceOf(SceneObject target)
    {
        if (target.Transform is RectTransform rect)
        {
            return rect.ToScreen(rect.Area.Center);
        }
        var middle = Camera.Main?.WorldToScreen((target.Get<Renderer>() ?? target.GetBelow<Renderer>())?.Bounds.Center
            ?? target.Transform.WorldPosition) ?? default;
        return new Vector2(middle.X, middle.Y);
    }

    /// <summary>What lies over the scenes, from the lowest to the highest.</summary>
    internal List<(IScreenLayer Layer, int Order)> Layers => layers;

    /// <summary>From the next drawing on the layer lies over the scenes and over all layers of the same or a lower order.</summary>
    public void Add(IScreenLayer layer, int order = 0)
    {
        int at = layers.FindIndex(l => l.Order > order);
        layers.Insert(at < 0 ? layers.Count : at, (layer, order));
        Redraw();
    }

    public void Remove(IScreenLayer layer)
    {
        layers.RemoveAll(l => l.Layer == layer);
        Redraw();
    }

    /// <summary>This part of the screen looks different from now on. It is drawn at the end of the step.</summary>
    public void Redraw(Area area) => changed.Add(area);

    public void Redraw() => changed.Add(new Area(0, 0, Size.X, Size.Y));

    /// <summary>All that changed since the last call, in whole pixels.</summary>
    internal void TakeChanged(ChangedAreas taken)
    {
        taken.Clear();
        foreach (var area in changed.All)
        {
            taken.Add(Area.Between(Floor(area.Min) - Vector2.One, Floor(area.Max) + new Vector2(2)).Intersect(new Area(0, 0, Size.X, Size.Y)));
        }
        changed.Clear();

        static Vector2 Floor(Vector2 v) => new(MathF.Floor(v.X), MathF.Floor(v.Y));
    }

    /// <summary>
    /// The system has changed the window, or a test pretends it. Some give a minimised
    /// one no size: then the last one holds, since all layouts divide by it.
    /// </summary>
    public void Change(Vector2 size, float scale = 1, int bar = 0)
    {
        if (size is { X: > 0, Y: > 0 } && (size != Size || scale != Scale || bar != Bar))
        {
            (Size, Scale, Bar) = (size, scale, bar);
            Redraw();
            foreach (var fit in (Resized?.GetInvocationList() ?? []).Cast<Action>())
            {
                TryTo(fit);
            }
        }
    }

    /// <summary>What doesn't fit itself into the new window keeps nothing else from it.</summary>
    static void TryTo(Action fit)
    {
        try
        {
            fit();
        }
        catch (Exception error)
        {
            Log.Exception(error, $"Screen::Resized - {fit.Target?.GetType().Name}::{fit.Method.Name} has failed");
        }
    }
}
