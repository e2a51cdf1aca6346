using System.Collections;
using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>All canvases together: finds out what lies on what, what a finger touches and what has to be drawn again.</summary>
public sealed class Ui : IScreenLayer
{
    readonly App app;
    readonly List<Entry> graphics = [], before = [];
    readonly List<Canvas> filmed = [];
    readonly List<Mask> masks = [];
    readonly List<LayoutPart> parts = [];
    int structure = -1, round;

    internal Ui(App app)
    {
        this.app = app;
        Coming = new ComingPictures(app);
        app.Screen.Add(this);
    }

    /// <summary>Brings the fingers to the interface. Without one nothing in it can be operated.</summary>
    public EventSystem? EventSystem { get; internal set; }

    internal Layouts Layouts { get; } = new();
    internal ComingPictures Coming { get; }

    /// <summary>Is there something of the interface under this finger? Also answers in the step in which it lifts.</summary>
    public bool IsPointerOverUi(int fingerId) => EventSystem?.IsPointerOverUi(fingerId) == true;

    /// <summary>Everything that a finger touches at this point of the screen, the frontmost first.</summary>
    public void HitsAt(Vector2 point, List<Graphic> hits)
    {
        hits.Clear();
        Refresh();
        for (int i = graphics.Count - 1; i >= 0; i--)
        {
            var graphic = graphics[i].Graphic;
            if (graphic is { CatchesPointers: true, Sheet.IsShown: true } && graphic.IsTouched(point, graphic.Reach) && IsReachable(graphic.Object))
            {
                hits.Add(graphic);
            }
        }
    }

    /// <summary>What a rectangle and all that lies in it look like now, as large as on the screen. What covers it from elsewhere is not in the picture.</summary>
    public async Task<Texture> PictureOf(RectTransform part)
    {
        Refresh();
        var seen = part.ScreenArea.Intersect(new Area(0, 0, app.Screen.Size.X, app.Screen.Size.Y));
        Vector2 from = Vector2.Round(seen.Min), size = Vector2.Max(Vector2.Round(seen.Max) - from, Vector2.One);
        using var sheet = new RenderTexture(app.Gpu, app.Screen.Width, app.Screen.Height);
        sheet.Begin();
        var quads = app.Gpu.Quads;
        quads.Painted = null;
        var area = new Area(from.X, from.Y, size.X, size.Y);
        quads.Begin(Display.Flat(sheet.Size), area);
        foreach (ref readonly var entry in CollectionsMarshal.AsSpan(graphics))
        {
            var graphic = entry.Graphic;
            if (IsWithin(graphic.Object, part.Object) && graphic.Seen.Overlaps(area))
            {
                quads.Clip = area.Intersect(graphic.Mask?.Opening ?? area);
                graphic.Draw(quads);
            }
        }
        sheet.End();
        return await sheet.ReadLater((int)from.X, (int)from.Y, (int)size.X, (int)size.Y);

        static bool IsWithin(SceneObject? inner, SceneObject outer)
        {
            while (inner != null && inner != outer)
            {
                inner = inner.Parent;
            }
            return inner != null;
        }
    }

    /// <summary>The GPU gets all pictures of parts that are still out of sight, some in each frame. Otherwise it stutters as they come.</summary>
    public IEnumerator Prepare(params SceneObject[] parts) => Coming.Prepare(parts);

    /// <summary>A part that is gone for a while gives back the memory of its pictures, unless something else shows them too.</summary>
    public void PutAway(SceneObject part)
    {
        Refresh();
        Pack(part);
        app.Display?.Gpu.Drain();
        _ = Memory.TrimLater();
        app.Display?.Gpu.ReleaseSoon();     // the rest of it, which the driver still holds
    }

    /// <summary>The pictures of these parts are their files again, unless something else shows them too. What comes next gets their memory.</summary>
    internal void Pack(params IEnumerable<SceneObject> parts)
    {
        var own = parts.SelectMany(part => part.GetAllBelow<Graphic>(inactive: true)).ToHashSet();
        var shown = graphics.Select(entry => entry.Graphic).Where(graphic => !own.Contains(graphic)).SelectMany(graphic => graphic.Pictures).ToHashSet();
        foreach (var picture in own.SelectMany(graphic => graphic.Pictures).Where(picture => !shown.Contains(picture)))
        {
            picture.Pack();
        }
    }

    /// <summary>Canvases have changed places.</summary>
    internal void Reorder() => structure = -1;

    /// <summary>Settles all layouts that something has changed.</summary>
    internal void Arrange()
    {
        if (structure != app.Scenes.Structure)
        {
            Coming.ForgetGone();
            structure = app.Scenes.Structure;
            Collect();
            Layouts.Take(parts);
        }
        Layouts.Run();
    }

    /// <summary>Notices everything that looks different from the last step.</summary>
    internal void Refresh()
    {
        Arrange();
        foreach (var canvas in CollectionsMarshal.AsSpan(filmed))
        {
            canvas.Follow();
        }
        var screen = new Area(0, 0, app.Screen.Size.X, app.Screen.Size.Y);
        foreach (var mask in CollectionsMarshal.AsSpan(masks))
        {
            mask.Refresh(screen);
        }
        foreach (ref readonly var entry in CollectionsMarshal.AsSpan(graphics))
        {
            entry.Graphic.Refresh(app.Screen);
        }
    }

    void IScreenLayer.Draw(QuadBatch quads) => Draw(quads, null);

    /// <summary>Draws the canvases of a camera, or those that lie over everything.</summary>
    internal void Draw(QuadBatch quads, Camera? camera)
    {
        var clip = quads.Clip;
        if (camera == null)
        {
            Uncovered(clip);
        }
        foreach (ref readonly var entry in CollectionsMarshal.AsSpan(graphics))
        {
            var graphic = entry.Graphic;
            var wanted = camera == null ? graphic.Open : clip;
            if (graphic.Sheet!.Camera == camera && graphic.Seen.Overlaps(wanted))
            {
                quads.Clip = graphic.Mask == null ? wanted : wanted.Intersect(graphic.Mask.Opening);
                graphic.Draw(quads);
            }
        }
        quads.Clip = clip;
    }

    /// <summary>What the interface leaves to be seen of the scenes in this part of the screen; each graphic learns the same for itself.</summary>
    internal Area Uncovered(Area area)
    {
        for (int i = graphics.Count - 1; i >= 0 && graphics[i].Graphic is { Sheet.Camera: null } graphic; i--)
        {
            graphic.Open = area;
            area = graphic.Uncovered(area);
        }
        return area;
    }

    /// <summary>Not when anything above lets fingers through.</summary>
    static bool IsReachable(SceneObject start)
    {
        for (var current = start; current != null; current = current.Parent)
        {
            if (current.Get<CanvasGroup>() is { IsActive: true, BlocksPointers: false } || current.Get<Canvas>() is { CatchesPointers: false })
            {
                return false;
            }
        }
        return true;
    }

    /// <summary>Goes through all canvases and puts what can be seen in order.</summary>
    void Collect()
    {
        round++;
        before.AddRange(graphics);
        graphics.Clear();
        masks.Clear();
        parts.Clear();
        filmed.Clear();
        foreach (var scene in app.Scenes.Loaded)
        {
            foreach (var root in CollectionsMarshal.AsSpan(scene.Roots))
            {
                Collect(root, default);
            }
        }
        graphics.Sort(static (a, b) => a.Camera != b.Camera ? a.Camera.CompareTo(b.Camera) : a.Order != b.Order ? a.Order.CompareTo(b.Order) : a.Index.CompareTo(b.Index));
        foreach (ref readonly var entry in CollectionsMarshal.AsSpan(before))
        {
            if (entry.Graphic.Round != round)
            {
                entry.Graphic.Leave(app.Screen);
            }
        }
        before.Clear();
    }

    void Collect(SceneObject current, Surroundings around)
    {
        if (!current.IsActive)
        {
            return;
        }
        for (int i = 0; i < current.Components.Count; i++)
        {
            if (current.Components[i].IsActive)
            {
                Enter(current.Components[i], ref around);
            }
        }
        for (int i = 0; i < current.Components.Count && around.Sheet != null; i++)
        {
            if (current.Components[i] is Graphic { IsActive: true } graphic)
            {
                graphics.Add(new Entry(around.Sheet.Camera?.Order ?? int.MaxValue, around.Order, graphics.Count, graphic));
                (graphic.Sheet, graphic.Fader, graphic.Mask, graphic.IsOperated, graphic.Round) = (around.Sheet, around.Fader, around.Mask, around.IsOperated, round);
            }
        }
        for (int i = 0; i < current.Children.Count; i++)
        {
            Collect(current.Children[i], around);
        }
    }

    void Enter(Component component, ref Surroundings around)
    {
        switch (component)
        {
            case Canvas canvas:
                around.Order = around.Sheet == null || canvas.OverridesOrder ? canvas.Order : around.Order;
                if (around.Sheet == null)
                {
                    around.Sheet = canvas;
                    if (canvas.Camera != null)
                    {
                        filmed.Add(canvas);
                    }
                }
                break;
            case LayoutPart part when around.Sheet != null:
                parts.Add(part);
                break;
            case Mask mask:
                mask.Above = around.Mask;
                around.Mask = mask;
                masks.Add(mask);
                break;
            case IFader fader:
                fader.Above = around.Fader;
                around.Fader = fader;
                around.IsOperated |= component is Control;
                break;
        }
    }

    /// <summary>Something to be seen and its place in the pile.</summary>
    readonly record struct Entry(int Camera, int Order, int Index, Graphic Graphic);

    /// <summary>What lies around an object: it comes from above and holds for all below.</summary>
    struct Surroundings
    {
        public Canvas? Sheet;
        public bool IsOperated;
        public int Order;
        public Mask? Mask;
        public IFader? Fader;
    }
}
