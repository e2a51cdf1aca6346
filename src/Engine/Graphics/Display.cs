using System.Numerics;
using Silk.NET.OpenGL;
using SkiaSharp;

namespace Engine;

/// <summary>Puts the scenes and what lies over them into the window, as far as something changed.</summary>
public sealed class Display
{
    /// <summary>A screen or a world has come, and all its pictures with it: what their unpacking took isn't needed any more.</summary>
    const int ManyPixels = 1 << 22, FramesUntilRelease = 90;

    /// <summary>Nobody sees a long frame where nothing has been drawn for so many.</summary>
    const int FramesUntilStill = 12;

    /// <summary>So often pictures are held smaller that are no longer seen so near.</summary>
    const int FramesUntilDropped = 240;

    /// <summary>The driver learns a new size only when one of the next pictures is shown, and then starts with a black one.</summary>
    const int FramesUntilSizeIsKnown = 4;

    readonly App app;
    readonly GL gl;
    readonly ChangedAreas changed = new();
    int newSizeFrames;
    long lastDrawn;

    public Display(App app, GL gl)
    {
        (this.app, this.gl, Gpu) = (app, gl, new Gpu(gl) { ScreenSize = app.Screen.Size });
        app.Display = this;
    }

    public Gpu Gpu { get; }

    public Color Background { get; set; } = Color.Parse("#FFEFCB");

    /// <summary>Draws what changed since the last time.</summary>
    /// <returns>false when there was nothing to draw.</returns>
    public bool Draw()
    {
        Gpu.Drain();
        Gpu.EndPainting();
        if (Gpu.HasTidied)
        {
            Gpu.HasTidied = false;
            Gpu.FrameNumber++;
            return false;       // that was this frame's time
        }
        if (Gpu.CopiesPictures && Gpu.FrameNumber % FramesUntilDropped == 0)
        {
            app.Assets.DropUnseenMipmaps();
        }
        bool isStill = Gpu.FrameNumber > lastDrawn + FramesUntilStill;
        if (Gpu.Unpacked is { Pixels: > ManyPixels } unpacked && Gpu.FrameNumber > unpacked.Drawing + (isStill ? FramesUntilStill : FramesUntilRelease) && app.Touches.Count == 0)
        {
            Gpu.Unpacked = default;
            Memory.Release(isStill ? Memory.Moment.AtRest : Memory.Moment.InMotion);
            Gpu.FrameNumber++;
            return false;       // that was this frame's time
        }
        bool resized = Gpu.ScreenSize != app.Screen.Size || Gpu.ScreenBottom != app.Screen.Bar;
        (Gpu.ScreenSize, Gpu.ScreenBottom) = (app.Screen.Size, app.Screen.Bar);
        Gpu.Frame.Time = (float)app.Clock.Time;
        bool hasTime = app.SceneRenderer.Update(Gpu);
        Gpu.FrameNumber++;
        if (!(hasTime && app.Ui.Coming.Send()) && !resized && newSizeFrames == 0)
        {
            return false;
        }
        app.Screen.TakeChanged(changed);
        newSizeFrames = resized ? FramesUntilSizeIsKnown : Math.Max(0, newSizeFrames - 1);
        if (newSizeFrames > 0)
        {
            app.Screen.Redraw();
        }
        if (changed.IsEmpty)
        {
            return false;
        }
        if (!Gpu.IsSoftware)        // only the software renderer keeps what it drew before, and only there is it worth the trouble
        {
            changed.Add(new Area(0, 0, app.Screen.Width, app.Screen.Height));
        }
        foreach (var area in changed.All)
        {
            Gpu.Threads.Expect(area.Width * area.Height);
        }
        Gpu.Threads.EndFrame();
        foreach (var area in changed.All)
        {
            Draw(area);
        }
        lastDrawn = Gpu.FrameNumber;
        return true;
    }

    /// <summary>Sees what lies flat, in pixels from the bottom left.</summary>
    internal static Matrix4x4 Flat(Vector2 size) => Matrix4x4.CreateOrthographicOffCenterLeftHanded(0, size.X, 0, size.Y, -1e4f, 1e4f);

    void Draw(Area area)
    {
        var size = app.Screen.Size;
        var flat = Flat(size);
        Gpu.BindScreen();
        if (Gpu.ScreenBottom > 0 && area.Width >= size.X && area.Height >= size.Y)
        {
            ClearBars();
        }
        Gpu.Quads.Begin(flat, area);
        if (app.Ui.Uncovered(area) is { Width: > 0 } open)
        {
            gl.ClearColor(Background.R, Background.G, Background.B, 1);
            gl.Clear(ClearBufferMask.ColorBufferBit);
            app.SceneRenderer.DrawScreen(Gpu, open);
        }
        Gpu.Frame.Eye = Vector3.Zero;
        Gpu.Frame.Pixel = new Vector2(2) / size;
        Gpu.Quads.Begin(flat, area);
        foreach (var (layer, _) in app.Screen.Layers)
        {
            try
            {
                layer.Draw(Gpu.Quads);
            }
            catch (Exception error)
            {
                Log.Exception(error, $"{layer.GetType().Name}::Draw - failed");
            }
            Gpu.Quads.Clip = area;
        }
        Gpu.Quads.Flush();
    }

    void ClearBars()
    {
        gl.Disable(EnableCap.ScissorTest);
        gl.ClearColor(Background.R, Background.G, Background.B, 1);
        gl.Clear(ClearBufferMask.ColorBufferBit);
        gl.Enable(EnableCap.ScissorTest);
    }

    /// <summary>Saves what the window shows without its bars, as JPEG or PNG after the name of the file.</summary>
    public unsafe void SavePicture(string file)
    {
        int width = app.Screen.Width, height = app.Screen.Height;
        if (!Gpu.IsSoftware)
        {
            Draw(new Area(0, 0, width, height));        // a card forgets the picture once it is shown
        }
        using var picture = new SKBitmap(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Opaque));
        gl.ReadPixels(0, Gpu.ScreenBottom, (uint)width, (uint)height, PixelFormat.Rgba, PixelType.UnsignedByte, (void*)picture.GetPixels());
        Write(picture, width, height, file);
    }

    /// <summary>Saves a picture that is larger than the window, or that has smoother edges.</summary>
    /// <param name="size">Pixels each way for one of the window's.</param>
    /// <param name="samples">So many times finer it is drawn and then scaled down.</param>
    public void SavePicture(string file, int size, int samples)
    {
        const int longestSide = 8192;
        var screen = app.Screen;
        var (window, scale, bar, detail) = (screen.Size, screen.Scale, screen.Bar, screen.Detail);
        int most = Math.Max(1, (int)(longestSide / MathF.Max(window.X, window.Y)));
        size = Math.Clamp(size, 1, most);
        var drawn = window * Math.Clamp(size * samples, 1, most);
        using var sheet = new RenderTexture(Gpu, (int)drawn.X, (int)drawn.Y);
        using var picture = new SKBitmap(new SKImageInfo(sheet.Width, sheet.Height, SKColorType.Rgba8888, SKAlphaType.Opaque));
        try
        {
            Gpu.Sheet = sheet;
            Fit(drawn, scale, 0, 1);
            Draw(new Area(0, 0, drawn.X, drawn.Y));
            sheet.Read(picture.GetPixelSpan(), 0, 0, sheet.Width, sheet.Height);
        }
        finally
        {
            Gpu.Sheet = null;
            Fit(window, scale, bar, detail);
        }
        Write(picture, (int)window.X * size, (int)window.Y * size, file);
    }

    /// <summary>All that hangs on the size of the screen follows at once.</summary>
    void Fit(Vector2 size, float scale, int bar, float detail)
    {
        app.Screen.Change(size, scale, bar);
        app.Screen.Detail = detail;
        app.Ui.Refresh();
        (Gpu.ScreenSize, Gpu.ScreenBottom) = (size, bar);
        Gpu.Frame.Time = (float)app.Clock.Time;
        app.SceneRenderer.Update(Gpu);
        app.Screen.Redraw();
    }

    /// <param name="picture">Bottom row first.</param>
    static void Write(SKBitmap picture, int width, int height, string file)
    {
        using var upright = new SKBitmap(picture.Info.WithSize(width, height));
        using (var canvas = new SKCanvas(upright))
        {
            canvas.Scale(1, -1, 0, height / 2f);
            using var image = SKImage.FromBitmap(picture);
            canvas.DrawImage(image, new SKRect(0, 0, width, height), width == picture.Width ? SKSamplingOptions.Default : new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
        }
        using var pixels = upright.PeekPixels()!;
        using var data = file.EndsWith(".jpg") ? pixels.Encode(new SKJpegEncoderOptions(88))! : pixels.Encode(new SKPngEncoderOptions(SKPngEncoderFilterFlags.Sub, 1))!;
        AtomicFile.Write(file, data.AsSpan());
        Log.Info($"saved {file}");
    }
}
