using System.Numerics;
using SDL;
using Silk.NET.OpenGL;
using static SDL.SDL3;

namespace Engine;

/// <summary>The program's window: shows what was drawn, and tells the program what becomes of it.</summary>
public sealed unsafe class Window : IDisposable
{
    /// <summary>Screens are laid out for this and wider.</summary>
    internal const float NarrowestShape = 4 / 3f;

    /// <summary>Any width: as "no limit" some window managers read a flat one.</summary>
    const float WidestShape = 100;

    /// <summary>What a system puts round a window takes from its height.</summary>
    const int TitleBar = 40;

    readonly App app;
    readonly SDL_Window* window;
    readonly SDL_GLContextState* context;
    readonly SystemInput input;

    /// <summary>What a script does.</summary>
    readonly Queue<SDL_Event> pushed = [];

    /// <param name="hidden">For drawing that nobody watches, as tests do.</param>
    /// <param name="fitted">The size is one for an ordinary screen; on this one it becomes what looks as large.</param>
    public Window(App app, string title, int width, int height, bool hidden = false, bool fitted = false)
    {
        this.app = app;
        Memory.KeepForDriver();
        Check(SDL_Init(SDL_InitFlags.SDL_INIT_VIDEO));
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MAJOR_VERSION, 3);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MINOR_VERSION, 3);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_PROFILE_MASK, (int)SDL_GLProfile.SDL_GL_CONTEXT_PROFILE_CORE);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_DEPTH_SIZE, 16);      // for stages, where much stands behind other things
        var flags = SDL_WindowFlags.SDL_WINDOW_OPENGL | SDL_WindowFlags.SDL_WINDOW_RESIZABLE | SDL_WindowFlags.SDL_WINDOW_HIGH_PIXEL_DENSITY
            | (hidden ? SDL_WindowFlags.SDL_WINDOW_HIDDEN : 0);
        float scale = fitted ? ScaleOfScreen(width, height) : 1;
        window = SDL_CreateWindow(title, (int)(width * scale), (int)(height * scale), flags);
        Check(window != null);
        SDL_SetWindowMinimumSize(window, 640, 400);
        SDL_SetWindowAspectRatio(window, NarrowestShape, WidestShape);
        context = SDL_GL_CreateContext(window);
        Check(context != null);
        SDL_GL_SetSwapInterval(1);
        input = new SystemInput(app, window);
        Gl = GL.GetApi(name => SDL_GL_GetProcAddress(name));
        ReadSize();
        app.ClipboardChanged += text => SDL_SetClipboardText(text);
    }

    /// <summary>As the constructor. But where no window can be opened the family is told, instead of seeing nothing at all.</summary>
    /// <returns>null in that case.</returns>
    public static Window? Open(App app, string title, LaunchOptions options)
    {
        try
        {
            return new Window(app, title, options.Width, options.Height, fitted: !options.HasSize && !options.IsAlone);
        }
        catch (InvalidOperationException error)
        {
            Log.Error($"Window::Open - {error.Message}");
            if (!options.IsAlone)
            {
                SystemMessage.Show(title, $"{title} needs OpenGL 3.3, and {error.Message}.\n\nA newer driver for the graphics card may help.");
            }
            return null;
        }
    }

    public GL Gl { get; }

    /// <summary>Is there anything to see? A minimised window is not drawn. Wayland only says that it is covered.</summary>
    public bool IsVisible => (SDL_GetWindowFlags(window)
        & (SDL_WindowFlags.SDL_WINDOW_MINIMIZED | SDL_WindowFlags.SDL_WINDOW_HIDDEN | SDL_WindowFlags.SDL_WINDOW_OCCLUDED)) == 0;

    /// <summary>The picture for title bar and task bar. Not every system takes one.</summary>
    public void SetIcon(Texture picture)
    {
        byte[] pixels = picture.Pixels.ToArray();
        fixed (byte* start = pixels)
        {
            var surface =
                SDL_CreateSurfaceFrom(picture.Width, picture.Height, SDL_PixelFormat.SDL_PIXELFORMAT_ABGR8888, (nint)start, picture.Width * 4);
            SDL_FlipSurface(surface, SDL_FlipMode.SDL_FLIP_VERTICAL);
            SDL_SetWindowIcon(window, surface);
            SDL_DestroySurface(surface);
        }
    }

    public void Swap() => SDL_GL_SwapWindow(window);
    public void Hide() => SDL_HideWindow(window);
    public void Show() => SDL_ShowWindow(window);

    public void ComeForward()
    {
        SDL_SetHint(SDL_HINT_FORCE_RAISEWINDOW, "1"u8);         // else some systems only let its name blink
        if (SDL_GetCurrentVideoDriver() == "wayland")
        {
            SDL_HideWindow(window);         // there only a new window may come forward
            SDL_ShowWindow(window);
        }
        SDL_RestoreWindow(window);
        SDL_RaiseWindow(window);
    }

    /// <summary>Only one thread can draw at a time. Tests run on many: each takes the drawing over and lets it go.</summary>
    public void DrawOnThisThread(bool on) => Check(SDL_GL_MakeCurrent(window, on ? context : null));

    /// <summary>Sleeps until something happens or the time is up; rather a little too long than awake in between.</summary>
    public void Wait(double seconds) => SDL_WaitEventTimeout(null, Math.Max(0, (int)Math.Ceiling(seconds * 1000)));

    /// <summary>Takes in all that happened since the last call.</summary>
    /// <param name="scripted">A script has the mouse, the keys and the focus:
    /// windows that open and close beside this one must not take them away.</param>
    /// <returns>Whether there was anything.</returns>
    public bool Poll(bool scripted = false)
    {
        input.Follow();
        bool any = false;
        while (pushed.TryDequeue(out var made))
        {
            Handle(made);
            any = true;
        }
        SDL_Event e;
        while (SDL_PollEvent(&e))
        {
            if (!scripted || !BelongsToScript(e.Type))
            {
                Handle(e);
                any = true;
            }
        }
        return any;
    }

    /// <summary>Comes with the next events of the system and takes their way.</summary>
    internal void Push(in SDL_Event e) => pushed.Enqueue(e);

    /// <summary>Returns when the system has done it.</summary>
    internal void Resize(int width, int height)
    {
        SDL_SetWindowSize(window, width, height);
        SDL_SyncWindow(window);
    }

    public void Dispose()
    {
        Gl.Dispose();
        SDL_GL_DestroyContext(context);
        SDL_DestroyWindow(window);
        SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_VIDEO);        // the sound is the loudspeaker's, and may hang
    }

    static bool BelongsToScript(SDL_EventType type) => type is SDL_EventType.SDL_EVENT_MOUSE_MOTION or SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN
        or SDL_EventType.SDL_EVENT_MOUSE_BUTTON_UP or SDL_EventType.SDL_EVENT_MOUSE_WHEEL
        or SDL_EventType.SDL_EVENT_WINDOW_MOUSE_LEAVE or SDL_EventType.SDL_EVENT_KEY_DOWN
        or SDL_EventType.SDL_EVENT_WINDOW_FOCUS_GAINED or SDL_EventType.SDL_EVENT_WINDOW_FOCUS_LOST;

    void Handle(in SDL_Event e)
    {
        switch (e.Type)
        {
            case SDL_EventType.SDL_EVENT_QUIT:
            case SDL_EventType.SDL_EVENT_WINDOW_CLOSE_REQUESTED:
                app.Quit();
                break;
            case SDL_EventType.SDL_EVENT_KEY_DOWN when e.key.key == SDL_Keycode.SDLK_F11:
                if (!e.key.repeat)
                {
                    ToggleFullscreen();
                }
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_PIXEL_SIZE_CHANGED:
            case SDL_EventType.SDL_EVENT_WINDOW_DISPLAY_SCALE_CHANGED:
                ReadSize();
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_EXPOSED:
                app.SetPaused(!IsVisible);
                app.Screen.Redraw();
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_FOCUS_GAINED:
                app.SetFocus(true);
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_FOCUS_LOST:
                app.SetFocus(false);
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_MINIMIZED:
            case SDL_EventType.SDL_EVENT_WINDOW_OCCLUDED:
                app.SetPaused(true);
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_RESTORED:
            case SDL_EventType.SDL_EVENT_WINDOW_MAXIMIZED:
                app.SetPaused(false);
                app.Screen.Redraw();        // not every system keeps the picture, or says that it is lost
                break;
            default:
                input.Take(e);
                break;
        }
    }

    /// <summary>Covers the screen, with nothing round it that a child could hit by mistake, or becomes a window again.</summary>
    void ToggleFullscreen() => SDL_SetWindowFullscreen(window, (SDL_GetWindowFlags(window) & SDL_WindowFlags.SDL_WINDOW_FULLSCREEN) == 0);

    void ReadSize()
    {
        int width, height;
        SDL_GetWindowSizeInPixels(window, &width, &height);
        int bar = Math.Max(0, (height - (int)(width / NarrowestShape) + 1) / 2);     // not every window manager keeps to the shape
        app.Screen.Change(new Vector2(width, height - 2 * bar), MathF.Max(SDL_GetWindowDisplayScale(window), 0.5f), bar);
    }

    /// <summary>Sharp screens have more pixels, small ones no room for the usual window between their bars.</summary>
    static float ScaleOfScreen(int width, int height)
    {
        var screen = SDL_GetPrimaryDisplay();
        float scale = SDL_GetDisplayContentScale(screen);
        SDL_Rect free;
        return scale > 0 && SDL_GetDisplayUsableBounds(screen, &free)
            ? Math.Min(scale, Math.Min(free.w / (float)width, free.h / (float)(height + TitleBar))) : 1;
    }

    static void Check(bool fine)
    {
        if (!fine)
        {
            throw new InvalidOperationException("the window could not be opened: " + SDL_GetError());
        }
    }
}
