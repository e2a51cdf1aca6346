using Silk.NET.OpenGL;

namespace Tests;

/// <summary>Lets a test's program draw. The hidden window behind it is opened once for all tests.</summary>
public sealed class TestScreen : IDisposable
{
    static Window? window;

    /// <param name="width">Not wider than the window.</param>
    public TestScreen(App app, int width = 640, int height = 400)
    {
        window ??= new Window(app, "tests", 640, 400, hidden: true);
        window.DrawOnThisThread(true);
        app.Screen.Change(new(width, height));
        Display = new Display(app, window.Gl);
        App = app;
    }

    public App App { get; }
    public Display Display { get; }
    public Gpu Gpu => Display.Gpu;
    public Window Window => window!;

    public void Dispose() => window!.DrawOnThisThread(false);

    /// <summary>The bytes on the screen, RGBA from the bottom left.</summary>
    public byte[] Read()
    {
        byte[] bytes = new byte[App.Screen.Width * App.Screen.Height * 4];
        Gpu.Gl.ReadPixels<byte>(0, 0, (uint)App.Screen.Width, (uint)App.Screen.Height, PixelFormat.Rgba, PixelType.UnsignedByte, bytes);
        return bytes;
    }

    public Color At(int x, int y)
    {
        byte[] all = Read();
        int i = (y * App.Screen.Width + x) * 4;
        return Color.FromBytes(all[i], all[i + 1], all[i + 2], all[i + 3]);
    }
}
