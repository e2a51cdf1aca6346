using Silk.NET.OpenGL;
using SkiaSharp;

namespace Engine;

/// <summary>Draws the scenes into the window.</summary>
public sealed class Display(App app, GL gl)
{
    public Gpu Gpu { get; } = new(gl);

    public Color Background { get; set; } = Color.Parse("#FFEFCB");

    public void Draw()
    {
        gl.Viewport(0, 0, (uint)app.Screen.Width, (uint)app.Screen.Height);
        gl.ClearColor(Background.R, Background.G, Background.B, 1);
        gl.Clear(ClearBufferMask.ColorBufferBit);
        Gpu.Drain();
    }

    /// <summary>Saves what the window shows as PNG.</summary>
    public unsafe void SavePicture(string file)
    {
        int width = app.Screen.Width, height = app.Screen.Height;
        using var picture = new SKBitmap(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Opaque));
        gl.ReadPixels(0, 0, (uint)width, (uint)height, PixelFormat.Rgba, PixelType.UnsignedByte, (void*)picture.GetPixels());
        using var upright = new SKBitmap(picture.Info);
        using (var canvas = new SKCanvas(upright))
        {
            canvas.Scale(1, -1, 0, height / 2f);
            canvas.DrawBitmap(picture, 0, 0, SKSamplingOptions.Default);
        }
        using var pixels = upright.PeekPixels()!;
        using var data = pixels.Encode(new SKPngEncoderOptions(SKPngEncoderFilterFlags.Sub, 1))!;
        AtomicFile.Write(file, data.AsSpan());
        Log.Info($"saved {file}");
    }
}
