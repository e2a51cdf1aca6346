using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Silk.NET.OpenGL;

namespace Engine;

/// <summary>All cameras and all that they can see. Finds out what changed and draws it from far to near.</summary>
sealed class SceneRenderer(App app)
{
    /// <summary>So many pixels of new pictures, as they are in their files, reach the GPU in one frame, or beside the drawing of the screen.</summary>
    const int PixelsInFrame = 12 << 20, PixelsBesideDrawing = 4 << 20;

    readonly List<Renderer> renderers = [];
    readonly List<View> views = [];
    readonly DrawQueue queue = new();
    readonly List<(Texture Picture, Renderer Renderer)> wanted = [];
    readonly Queue<(Texture Picture, Renderer Renderer)> expected = [];
    RenderTexture? coarse;

    public Camera? MainCamera
    {
        get
        {
            Camera? first = null;
            foreach (var view in views)
            {
                if (view.Camera.Object.Tag == "MainCamera")
                {
                    return view.Camera;
                }
                first ??= view.Camera is { Target: null, IsInset: false } ? view.Camera : null;
            }
            return first;
        }
    }

    public ReadOnlySpan<Renderer> Renderers => CollectionsMarshal.AsSpan(renderers);

    /// <summary>Those that can be seen; they take the shadows of what stands in them.</summary>
    public List<Room> Rooms { get; } = [];

    public void Add(Renderer renderer) => renderers.Add(renderer);
    public void Remove(Renderer renderer) => renderers.Remove(renderer);
    public void Add(Camera camera) => views.Add(new View(camera));

    public void Remove(Camera camera)
    {
        views.RemoveAll(v => v.Camera == camera);
        queue.Clear();
        app.Screen.Redraw();
    }

    /// <summary>The GPU gets the picture once a worker has unpacked it, also if it is out of sight or behind a curtain: later nothing waits for it.</summary>
    public void Expect(Texture picture, Renderer renderer)
    {
        if (picture.Want())
        {
            wanted.Add((picture, renderer));
        }
    }

    /// <summary>This part of the world looks different for all who see it.</summary>
    public void Changed(Renderer renderer, Bounds part)
    {
        foreach (var view in views)
        {
            if (view.Camera.Shows(renderer))
            {
                view.Changed.Add(Camera.PictureAreaOf(part, view.Matrix, view.Size));
            }
        }
    }

    /// <summary>
    /// Tells the things that came into view, or are out of it now. Part of the step, for games live by it whether anything is drawn or not.
    /// </summary>
    public void Watch()
    {
        bool moved = false;
        foreach (var view in views)
        {
            moved |= view.Watch();
        }
        for (int i = renderers.Count - 1; i >= 0; i--)      // backwards: who hears of it may switch things off
        {
            if (i < renderers.Count)
            {
                renderers[i].Watch(this, moved);
            }
        }
    }

    public bool Sees(Renderer renderer)
    {
        foreach (var view in views)
        {
            if (view.Camera.Shows(renderer) && Camera.PictureAreaOf(renderer.Bounds, view.Watched, view.Camera.PictureSize).Width > 0)
            {
                return true;
            }
        }
        return false;
    }

    /// <summary>Collects what changed since the last drawing: textures are drawn at once, the screen is told.</summary>
    /// <returns>Whether the frame has time left for the screen: a new world brings more pictures than fit into one.</returns>
    public bool Update(Gpu gpu)
    {
        SortViews();
        Look();
        long before = gpu.Unpacked.Pixels;
        while (gpu.Unpacked.Pixels < before + PixelsInFrame && expected.TryPeek(out var next) && (app.Ui.Coming.IsSceneNew || !next.Picture.IsComing))
        {
            expected.Dequeue();
            if (next is { Picture: { IsAlive: true, IsWanted: true }, Renderer.IsAlive: true })
            {
                next.Picture.Bind(gpu, 0, SpanOf(next.Renderer));
            }
            else if (next.Picture.Handle == 0)
            {
                next.Picture.Pack();        // who else shows it wants it again
            }
        }
        if (gpu.Unpacked.Pixels > before + PixelsBesideDrawing)
        {
            return false;
        }
        bool painted = false;
        foreach (var view in views)
        {
            if (view.Camera.Target is { IsAlive: true } && !view.Changed.IsEmpty)
            {
                Draw(gpu, view.Camera, view.Changed.Whole);
                view.Changed.Clear();
                painted = true;
            }
        }
        if (painted)
        {
            Look();         // somebody shows what was just drawn
        }
        foreach (var view in views)
        {
            if (view.Camera.Target == null && !view.Changed.IsEmpty)
            {
                if (view.Camera.Effect != null)         // who knows where it moves things to
                {
                    view.Changed.Add(new Area(0, 0, view.Size.X, view.Size.Y));
                }
                foreach (var area in view.Changed.All)
                {
                    app.Screen.Redraw(view.Camera.IsInset ? area : app.Ui.Uncovered(area));
                }
                view.Changed.Clear();
            }
        }
        return true;
    }

    /// <summary>As the nearest camera sees it.</summary>
    Vector2 SpanOf(Renderer renderer)
    {
        var span = Vector2.Zero;
        foreach (var view in views)
        {
            if (view.Camera.Mask.Has(renderer.Object.Layer))
            {
                span = Vector2.Max(span, renderer.SpanOf(view.Camera));
            }
        }
        return span == Vector2.Zero ? Texture.AnySpan : span;
    }

    /// <summary>Draws this part of the screen as all its cameras see it.</summary>
    public void DrawScreen(Gpu gpu, Area area)
    {
        foreach (var view in views)
        {
            if (view.Camera is { Target: null, IsInset: false, Effect: { } effect } camera)
            {
                DrawInto(gpu, camera, area, effect.Begin(gpu, camera.PictureSize).Size);
                effect.End(gpu, area);
            }
            else if (view.Camera is { Target: null, Orthographic: false, Background: not null } && app.Screen.Detail < 1)
            {
                DrawCoarsely(gpu, view.Camera, area);
            }
            else if (view.Camera is { Target: null, IsInset: false })
            {
                DrawInto(gpu, view.Camera, area, view.Camera.PictureSize, gpu.IsSoftware && gpu.Sheet == null && ShowsStage(view.Camera));
            }
        }
    }

    /// <summary>Draws a camera in the midst of the interface, which then goes on.</summary>
    public void DrawInset(Gpu gpu, Camera camera, Area area)
    {
        gpu.Quads.Flush();
        var (frame, clip) = (gpu.Frame, gpu.Quads.Clip);
        DrawInto(gpu, camera, area, camera.PictureSize);
        gpu.Frame = frame;
        gpu.Quads.Begin(frame.View, clip);
    }

    /// <summary>Draws a part of what a camera sees into its own texture.</summary>
    public void Draw(Gpu gpu, Camera camera, Area area)
    {
        var target = camera.Target ?? throw new InvalidOperationException($"{camera} has no texture to draw into");
        gpu.Threads.Expect(area.Width * area.Height);
        target.Begin();
        gpu.Quads.Painted = null;
        DrawInto(gpu, camera, area, target.Size);
        target.End();
        target.Touch(new Area(area.X / target.Width, area.Y / target.Height, area.Width / target.Width, area.Height / target.Height));
    }

    /// <summary>Finds out where everything stands now.</summary>
    public void Look()
    {
        foreach (var view in views)
        {
            view.Follow();
        }
        foreach (var renderer in renderers)
        {
            if (IsLeftOut(renderer))
            {
                continue;
            }
            if (renderer is MeshRenderer thing)
            {
                thing.Room = Room.Below(thing, Rooms);
            }
            renderer.TellChanges(this);
        }
        UnpackWanted();
    }

    /// <summary>What no camera lets into its picture is read when one does: until then it needs no pictures of its own.</summary>
    bool IsLeftOut(Renderer renderer)
    {
        bool isFiltered = false;
        foreach (var view in views)
        {
            if (view.Camera.Shows(renderer))
            {
                return false;
            }
            isFiltered |= view.Camera.Filter != null;
        }
        return isFiltered;
    }

    /// <summary>The largest first: begun last, it would keep all waiting while the other workers have nothing left to do.</summary>
    void UnpackWanted()
    {
        if (wanted.Count > 0)
        {
            var largestFirst = wanted.OrderByDescending(next => next.Picture.Width * next.Picture.Height).ToArray();
            wanted.Clear();     // before memory can run out
            foreach (var next in largestFirst)
            {
                if (next.Picture.UnpackAhead(SpanOf(next.Renderer)))
                {
                    expected.Enqueue(next);
                }
            }
        }
    }

    /// <summary>Such a scene has many cards, one behind the other.</summary>
    bool ShowsStage(Camera camera)
    {
        foreach (var renderer in renderers)
        {
            if (renderer is Ground or Room && camera.Shows(renderer))
            {
                return true;
            }
        }
        return false;
    }

    /// <summary>Draws with fewer pixels than the screen has, and stretches the picture.</summary>
    void DrawCoarsely(Gpu gpu, Camera camera, Area area)
    {
        float detail = app.Screen.Detail;
        var size = Vector2.Round(app.Screen.Size * detail);
        if (coarse?.Size != size)
        {
            coarse?.Dispose();
            coarse = new RenderTexture(gpu, (int)size.X, (int)size.Y) { HasDepth = true };
        }
        coarse.Begin();
        gpu.Quads.Painted = null;
        var part = new Area(area.X * detail, area.Y * detail, area.Width * detail, area.Height * detail).Grow(2);
        DrawInto(gpu, camera, part.Intersect(new Area(0, 0, size.X, size.Y)), size, hasDepth: true);
        coarse.End();
        gpu.Quads.Begin(Display.Flat(app.Screen.Size), area);
        gpu.Quads.AddReplica(coarse, new Area(0, 0, 1, 1), app.Screen.Size);
        gpu.Quads.Flush();
    }

    void DrawInto(Gpu gpu, Camera camera, Area area, Vector2 size, bool hasDepth = false)
    {
        var gl = gpu.Gl;
        var matrix = camera.ViewProjection;
        gpu.Frame.Eye = camera.Eye;
        gpu.Frame.Air = camera.Air;
        gpu.Frame.Haze = new Vector2(camera.AirFrom, 1 / (camera.AirTo - camera.AirFrom));
        (gpu.Frame.HasGround, gpu.Frame.HasSolid) = (false, hasDepth);
        gpu.Frame.Pixel = new Vector2(2) / size;
        gpu.Quads.Begin(matrix, area);
        if ((camera.Background ?? (camera.Effect != null ? Color.Clear : null)) is { } background)
        {
            gl.ClearColor(background.R, background.G, background.B, background.A);
            gl.Clear(ClearBufferMask.ColorBufferBit);
        }
        queue.Fill(Renderers, camera, matrix, size, area);
        gl.FrontFace(camera.Mirrored ? FrontFaceDirection.Ccw : FrontFaceDirection.CW);
        queue.Draw(gpu, camera, hasDepth);
        app.Ui.Draw(gpu.Quads, camera);
        gpu.Quads.Flush();
        gl.Disable(EnableCap.DepthTest);
    }

    void SortViews()
    {
        for (int i = 1; i < views.Count; i++)       // hardly ever out of order, and equal ones stay as they are
        {
            for (int j = i; j > 0 && views[j - 1].Camera.Order > views[j].Camera.Order; j--)
            {
                (views[j - 1], views[j]) = (views[j], views[j - 1]);
            }
        }
    }

    /// <summary>What a camera showed last.</summary>
    sealed class View(Camera camera)
    {
        long look;
        Func<SceneObject, bool>? filter;

        public Camera Camera => camera;
        public Matrix4x4 Matrix { get; private set; }
        public Vector2 Size { get; private set; }
        public ChangedAreas Changed { get; } = new();
        public Matrix4x4 Watched { get; private set; }

        /// <returns>Whether it looks elsewhere than a step ago, or at other things.</returns>
        public bool Watch()
        {
            var before = (Watched, filter);
            (Watched, filter) = (camera.ViewProjection, camera.Filter);
            return before != (Watched, filter);
        }

        /// <summary>A camera that moved shows everything anew.</summary>
        public void Follow()
        {
            var (matrix, size) = (camera.ViewProjection, camera.PictureSize);
            long now = HashCode.Combine(camera.Mask, camera.Background, camera.Air, camera.AirFrom, camera.AirTo, camera.Target, camera.Order);
            now = HashCode.Combine(now, camera.Effect, camera.Effect?.material?.Properties.Version,
                RuntimeHelpers.GetHashCode(camera.Filter));         // its own would be the same for two methods of one object
            if (matrix != Matrix || size != Size || now != look)
            {
                (Matrix, Size, look) = (matrix, size, now);
                Changed.Clear();
                Changed.Add(new Area(0, 0, size.X, size.Y));
            }
        }
    }
}
