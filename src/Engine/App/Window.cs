using System.Numerics;
using System.Runtime.InteropServices;
using SDL;
using Silk.NET.OpenGL;
using static SDL.SDL3;

namespace Engine;

/// <summary>The program's window: turns the system's events into touches, keys and sizes, and shows what was drawn.</summary>
public sealed unsafe class Window : IDisposable
{
    readonly App app;
    readonly SDL_Window* window;
    readonly SDL_GLContextState* context;
    /// <summary>More than there are fingers.</summary>
    const int PenId = 100;

    /// <summary>
    /// Nothing here is made for a window that is higher than wide. The other end means any width; as "no limit" some window managers read a flat one.
    /// </summary>
    const float NarrowestShape = 4 / 3f, WidestShape = 100;

    /// <summary>What a system puts round a window takes from its height.</summary>
    const int TitleBar = 40;

    /// <summary>A pen reports no pressure yet at the moment in which it touches; it must leave a mark all the same.</summary>
    const float LightestTouch = .15f;

    readonly Dictionary<SDL_FingerID, int> fingers = [];

    /// <summary>What a script does.</summary>
    readonly Queue<SDL_Event> pushed = [];

    readonly SDL_Cursor* hand;
    bool isHand;

    /// <summary>In pixels, with the bars.</summary>
    int windowHeight;

    /// <summary>Stays 1 with a pen that can't feel it.</summary>
    float penPressure = 1;

    /// <param name="hidden">For drawing that nobody watches, as tests do.</param>
    /// <param name="fitted">The size is one for an ordinary screen; on this one it becomes what looks as large.</param>
    public Window(App app, string title, int width, int height, bool hidden = false, bool fitted = false)
    {
        this.app = app;
        Memory.KeepForDriver();
        SDL_SetHint(SDL_HINT_TOUCH_MOUSE_EVENTS, "0"u8);        // fingers are fingers already
        SDL_SetHint(SDL_HINT_PEN_MOUSE_EVENTS, "0"u8);          // a pen that came as mouse and as finger too would be two fingers
        SDL_SetHint(SDL_HINT_PEN_TOUCH_EVENTS, "0"u8);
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
        hand = SDL_CreateSystemCursor(SDL_SystemCursor.SDL_SYSTEM_CURSOR_POINTER);
        Gl = GL.GetApi(name => SDL_GL_GetProcAddress(name));
        ReadSize();
        app.SystemLanguages = PreferredLanguages();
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
                Tell(title, $"{title} needs OpenGL 3.3, and {error.Message}.\n\nA newer driver for the graphics card may help.");
            }
            return null;
        }
    }

    /// <summary>Says something in a window of the system, for a program that can't open its own.</summary>
    public static void Tell(string title, string text)
    {
        if (OperatingSystem.IsWindows())
        {
            MessageBoxW(0, text, title, 0x10);      // SDL may be missing as well
            return;
        }
        SDL_ShowSimpleMessageBox(SDL_MessageBoxFlags.SDL_MESSAGEBOX_ERROR, title, text, null);
    }

    [DllImport("user32", CharSet = CharSet.Unicode)]
    static extern int MessageBoxW(nint owner, string text, string title, uint kind);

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
        if (SDL_TextInputActive(window) != app.Keys.IsTextWanted)
        {
            _ = app.Keys.IsTextWanted ? SDL_StartTextInput(window) : SDL_StopTextInput(window);
        }
        ShowHand(app.Ui.EventSystem?.IsMouseOverControl == true);
        bool any = false;
        while (pushed.TryDequeue(out var made))
        {
            Handle(made);
            any = true;
        }
        SDL_Event e;
        while (SDL_PollEvent(&e))
        {
            if (!scripted || !IsInput(e.Type))
            {
                Handle(e);
                any = true;
            }
        }
        return any;
    }

    /// <summary>Comes with the next events of the system and takes their way.</summary>
    internal void Push(in SDL_Event e) => pushed.Enqueue(e);

    /// <summary>As minimising does, also where no window manager would do it.</summary>
    internal void PutAway(bool away)
    {
        _ = away ? SDL_HideWindow(window) : SDL_ShowWindow(window);
        Push(new SDL_Event { type = (uint)(away ? SDL_EventType.SDL_EVENT_WINDOW_MINIMIZED : SDL_EventType.SDL_EVENT_WINDOW_RESTORED) });
    }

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

    static bool IsInput(SDL_EventType type) => type is SDL_EventType.SDL_EVENT_MOUSE_MOTION or SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN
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
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN:
                app.Keys.PressButton();
                if (ButtonOf(e.button) is { } down)
                {
                    app.Mouse.Down(down, Upright(e.button.x, e.button.y));
                }
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_UP when ButtonOf(e.button) is { } up:
                app.Mouse.Up(up, Upright(e.button.x, e.button.y));
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_MOTION:
                app.Mouse.Move(Upright(e.motion.x, e.motion.y));
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_MOUSE_LEAVE:
                app.Mouse.Leave();
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_WHEEL:
                float notches = e.wheel.direction == SDL_MouseWheelDirection.SDL_MOUSEWHEEL_FLIPPED ? -e.wheel.y : e.wheel.y;
                if (app.Ui.EventSystem?.Wheel(app.Mouse.Position, notches) != true)
                {
                    app.Mouse.Wheel(notches);
                }
                break;
            case SDL_EventType.SDL_EVENT_FINGER_DOWN:
                app.Keys.PressButton();
                app.Touches.Down(FingerId(e.tfinger), OnScreen(e.tfinger), e.tfinger.pressure is 0 ? 1 : e.tfinger.pressure);
                break;
            case SDL_EventType.SDL_EVENT_FINGER_MOTION:
                app.Touches.Move(FingerId(e.tfinger), OnScreen(e.tfinger), e.tfinger.pressure is 0 ? 1 : e.tfinger.pressure);
                break;
            case SDL_EventType.SDL_EVENT_FINGER_UP:
                app.Touches.Up(FingerId(e.tfinger), OnScreen(e.tfinger));
                fingers.Remove(e.tfinger.fingerID);
                break;
            case SDL_EventType.SDL_EVENT_FINGER_CANCELED:
                app.Touches.Cancel(FingerId(e.tfinger));
                fingers.Remove(e.tfinger.fingerID);
                break;
            case SDL_EventType.SDL_EVENT_PEN_DOWN:
                app.Keys.PressButton();
                app.Touches.Down(PenId, Upright(e.ptouch.x, e.ptouch.y), penPressure);
                break;
            case SDL_EventType.SDL_EVENT_PEN_MOTION:
                app.Touches.Move(PenId, Upright(e.pmotion.x, e.pmotion.y), penPressure);
                break;
            case SDL_EventType.SDL_EVENT_PEN_AXIS when e.paxis.axis == SDL_PenAxis.SDL_PEN_AXIS_PRESSURE:
                penPressure = MathF.Max(e.paxis.value, LightestTouch);
                app.Touches.Move(PenId, Upright(e.paxis.x, e.paxis.y), penPressure);
                break;
            case SDL_EventType.SDL_EVENT_PEN_UP:
                app.Touches.Up(PenId, Upright(e.ptouch.x, e.ptouch.y));
                break;
            case SDL_EventType.SDL_EVENT_PEN_PROXIMITY_OUT:
                app.Touches.Cancel(PenId);
                break;
            case SDL_EventType.SDL_EVENT_KEY_DOWN when e.key.key == SDL_Keycode.SDLK_F11:
                if (!e.key.repeat)
                {
                    ToggleFullscreen();
                }
                break;
            case SDL_EventType.SDL_EVENT_KEY_DOWN when !e.key.repeat || KeyOf(e.key.key) is Key.Backspace or Key.Delete or Key.Left or Key.Right:
                app.Keys.Press(KeyOf(e.key.key), (e.key.mod & SDL_Keymod.SDL_KMOD_CTRL) != 0, (e.key.mod & SDL_Keymod.SDL_KMOD_SHIFT) != 0);
                break;
            case SDL_EventType.SDL_EVENT_TEXT_INPUT:
                app.Keys.Type(Marshal.PtrToStringUTF8((nint)e.text.text) ?? "");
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
        }
    }

    /// <summary>The pointer tells what can be pressed.</summary>
    void ShowHand(bool on)
    {
        if (on != isHand)
        {
            isHand = on;
            SDL_SetCursor(on ? hand : SDL_GetDefaultCursor());
        }
    }

    /// <summary>Covers the screen, with nothing round it that a child could hit by mistake, or becomes a window again.</summary>
    void ToggleFullscreen() => SDL_SetWindowFullscreen(window, (SDL_GetWindowFlags(window) & SDL_WindowFlags.SDL_WINDOW_FULLSCREEN) == 0);

    void ReadSize()
    {
        int width, height;
        SDL_GetWindowSizeInPixels(window, &width, &height);
        int used = Math.Min(height, (int)(width / NarrowestShape));     // not every window manager keeps to the shape
        (windowHeight, int bar) = (height, (height - used) / 2);
        app.Screen.Change(new Vector2(width, used), MathF.Max(SDL_GetWindowDisplayScale(window), 0.5f), bar);
    }

    /// <summary>The system counts from the top in its own units, the program from the bottom in pixels.</summary>
    Vector2 Upright(float x, float y)
    {
        float density = SDL_GetWindowPixelDensity(window);
        return new Vector2(x * density, windowHeight - y * density - app.Screen.Bar);
    }

    Vector2 OnScreen(in SDL_TouchFingerEvent finger) => new(finger.x * app.Screen.Width, (1 - finger.y) * windowHeight - app.Screen.Bar);

    /// <summary>The system may count its fingers on for ever; here the next finger takes a free number. 0 and 1 belong to the mouse.</summary>
    int FingerId(in SDL_TouchFingerEvent finger)
    {
        if (!fingers.TryGetValue(finger.fingerID, out int id))
        {
            for (id = 2; fingers.ContainsValue(id); id++)
            {
            }
            fingers[finger.fingerID] = id;
        }
        return id;
    }

    static Mouse.Button? ButtonOf(in SDL_MouseButtonEvent button) => button.Button switch
    {
        SDLButton.SDL_BUTTON_LEFT => Mouse.Button.Left,
        SDLButton.SDL_BUTTON_MIDDLE => Mouse.Button.Middle,
        SDLButton.SDL_BUTTON_RIGHT => Mouse.Button.Right,
        _ => null,
    };

    static Key KeyOf(SDL_Keycode key) => key switch
    {
        SDL_Keycode.SDLK_ESCAPE or SDL_Keycode.SDLK_AC_BACK => Key.Escape,
        SDL_Keycode.SDLK_RETURN or SDL_Keycode.SDLK_KP_ENTER => Key.Enter,
        SDL_Keycode.SDLK_BACKSPACE => Key.Backspace,
        SDL_Keycode.SDLK_DELETE => Key.Delete,
        SDL_Keycode.SDLK_TAB => Key.Tab,
        SDL_Keycode.SDLK_LEFT => Key.Left,
        SDL_Keycode.SDLK_RIGHT => Key.Right,
        SDL_Keycode.SDLK_UP => Key.Up,
        SDL_Keycode.SDLK_DOWN => Key.Down,
        SDL_Keycode.SDLK_HOME => Key.Home,
        SDL_Keycode.SDLK_END => Key.End,
        SDL_Keycode.SDLK_SPACE => Key.Space,
        SDL_Keycode.SDLK_Z => Key.Z,
        SDL_Keycode.SDLK_Y => Key.Y,
        SDL_Keycode.SDLK_F1 => Key.F1,
        SDL_Keycode.SDLK_F12 => Key.F12,
        SDL_Keycode.SDLK_GRAVE => Key.Backquote,
        _ => Key.Other,
    };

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

    static string[] PreferredLanguages()
    {
        int count = 0;
        var locales = SDL_GetPreferredLocales(&count);
        var codes = new string[count];
        for (int i = 0; i < count; i++)
        {
            codes[i] = $"{PtrToStringUTF8(locales[i]->language)}-{PtrToStringUTF8(locales[i]->country)}".TrimEnd('-');
        }
        SDL_free(locales);
        return codes;
    }
}
