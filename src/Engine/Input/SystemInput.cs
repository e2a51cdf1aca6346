/*
 * Turns SDL events into calls on the app's Keys, Mouse and Touches, and keeps SDL's text input and
 * cursor in line with what the app wants. Take sorts one event at a time; Follow goes the other
 * way, from the app's state to SDL. Positions pass through Upright, so what they reach counts in
 * pixels from the bottom left. Touches tells contacts apart by number alone: the mouse uses 0 and
 * 1, IdOf hands out numbers from 2, and the pen has PenId.
 */
using System.Numerics;
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Engine;

/// <summary>What the system hears of mouse, fingers, pen and keys, on its way into the program.</summary>
sealed unsafe class SystemInput
{
    /// <summary>More than there are fingers.</summary>
    const int PenId = 100;

    /// <summary>A pen reports no pressure yet at the moment in which it touches; it must leave a mark all the same.</summary>
    const float LightestTouch = .15f;

    readonly App app;
    readonly SDL_Window* window;
    readonly SDL_Cursor* hand = SDL_CreateSystemCursor(SDL_SystemCursor.SDL_SYSTEM_CURSOR_POINTER);
    /// <summary>
    /// From SDL's finger to the number used in Touches. An entry goes when its finger is lifted or
    /// cancelled, which frees the number.
    /// </summary>
    readonly Dictionary<SDL_FingerID, int> fingers = [];
    /// <summary>
    /// The cursor that was set last, so that SDL is called only on a change.
    /// </summary>
    bool isHand;

    /// <summary>Stays 1 with a pen that can't feel it.</summary>
    float penPressure = 1;

    public SystemInput(App app, SDL_Window* window)
    {
        this.app = app;
        this.window = window;
        SDL_SetHint(SDL_HINT_TOUCH_MOUSE_EVENTS, "0"u8);        // fingers are fingers already
        SDL_SetHint(SDL_HINT_PEN_MOUSE_EVENTS, "0"u8);          // a pen that came as mouse and as finger too would be two fingers
        SDL_SetHint(SDL_HINT_PEN_TOUCH_EVENTS, "0"u8);
    }

    /// <summary>The pointer tells what can be pressed, and keys become text only where some is written.</summary>
    public void Follow()
    {
        // Compared with SDL's own state, not a remembered one: if a start or stop fails, the next
        // call tries again.
        if (SDL_TextInputActive(window) != app.Keys.IsTextWanted)
        {
            _ = app.Keys.IsTextWanted ? SDL_StartTextInput(window) : SDL_StopTextInput(window);
        }
        bool isOverControl = app.Ui.EventSystem?.IsMouseOverControl == true;
        if (isHand != isOverControl)
        {
            isHand = isOverControl;
            SDL_SetCursor(isHand ? hand : SDL_GetDefaultCursor());
        }
    }

    public void Take(in SDL_Event e)
    {
        switch (e.Type)
        {
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN:
                // Before the button is looked up, so a side button that Mouse doesn't know still
                // counts for AnyDown.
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
                // A flipped wheel reports the opposite sign; -1 becomes 1 again, so that positive
                // is away from the user, as Mouse.Wheel expects.
                float notches = e.wheel.direction == SDL_MouseWheelDirection.SDL_MOUSEWHEEL_FLIPPED ? -e.wheel.y : e.wheel.y;
                // The interface is asked first. Only a true keeps the wheel from pinching; without
                // an event system it goes to the mouse.
                if (app.Ui.EventSystem?.Wheel(app.Mouse.Position, notches) != true)
                {
                    app.Mouse.Wheel(notches);
                }
                break;
            case SDL_EventType.SDL_EVENT_FINGER_DOWN:
                app.Keys.PressButton();
                app.Touches.Down(IdOf(e.tfinger), Upright(e.tfinger), PressureOf(e.tfinger));
                break;
            case SDL_EventType.SDL_EVENT_FINGER_MOTION:
                app.Touches.Move(IdOf(e.tfinger), Upright(e.tfinger), PressureOf(e.tfinger));
                break;
            case SDL_EventType.SDL_EVENT_FINGER_UP:
                app.Touches.Up(IdOf(e.tfinger), Upright(e.tfinger));
                // Only after Up, which still needs the number. If the next finger gets the same
                // one within a step, Touches shows the old end first.
                fingers.Remove(e.tfinger.fingerID);
                break;
            case SDL_EventType.SDL_EVENT_FINGER_CANCELED:
                app.Touches.Cancel(IdOf(e.tfinger));
                fingers.Remove(e.tfinger.fingerID);
                break;
            case SDL_EventType.SDL_EVENT_PEN_DOWN:
                app.Keys.PressButton();
                // Pressure comes in axis events of its own, so down and motion carry the last one
                // kept, or 1 if none has come.
                app.Touches.Down(PenId, Upright(e.ptouch.x, e.ptouch.y), penPressure);
                break;
            case SDL_EventType.SDL_EVENT_PEN_MOTION:
                // A hovering pen moves too; Touches drops that, as no touch with this number is
                // running.
                app.Touches.Move(PenId, Upright(e.pmotion.x, e.pmotion.y), penPressure);
                break;
            case SDL_EventType.SDL_EVENT_PEN_AXIS when e.paxis.axis == SDL_PenAxis.SDL_PEN_AXIS_PRESSURE:
                // A reading of 0 is kept as 0.15, one of 0.6 stays. It is kept even while the pen
                // is in the air, for the next touch.
                penPressure = MathF.Max(e.paxis.value, LightestTouch);
                app.Touches.Move(PenId, Upright(e.paxis.x, e.paxis.y), penPressure);
                break;
            case SDL_EventType.SDL_EVENT_PEN_UP:
                app.Touches.Up(PenId, Upright(e.ptouch.x, e.ptouch.y));
                break;
            case SDL_EventType.SDL_EVENT_PEN_PROXIMITY_OUT:
                // Does nothing after a normal lift, since that touch has already ended.
                app.Touches.Cancel(PenId);
                break;
            // Held keys repeat only where that helps editing: a held Delete goes on deleting, a
            // held Enter counts once.
            case SDL_EventType.SDL_EVENT_KEY_DOWN when !e.key.repeat || KeyOf(e.key.key) is Key.Backspace or Key.Delete or Key.Left or Key.Right:
                app.Keys.Press(KeyOf(e.key.key), (e.key.mod & SDL_Keymod.SDL_KMOD_CTRL) != 0, (e.key.mod & SDL_Keymod.SDL_KMOD_SHIFT) != 0);
                break;
            case SDL_EventType.SDL_EVENT_TEXT_INPUT:
                app.Keys.Type(Marshal.PtrToStringUTF8((nint)e.text.text) ?? "");
                break;
        }
    }

    /// <summary>The system counts from the top in its own units, the program from the bottom in pixels.</summary>
    Vector2 Upright(float x, float y)
    {
        float density = SDL_GetWindowPixelDensity(window);
        // Height 0 is the lower edge of the screen area, with a bar below it. With density 2,
        // Height 1000 and Bar 50, y 0 gives 1050 and y 550 gives -50.
        return new Vector2(x * density, app.Screen.Height + app.Screen.Bar - y * density);
    }

    /// <summary>Fingers stand in parts of the whole window.</summary>
    Vector2 Upright(in SDL_TouchFingerEvent finger) =>
        new(finger.x * app.Screen.Width, (1 - finger.y) * (app.Screen.Height + 2 * app.Screen.Bar) - app.Screen.Bar);

    /// <summary>
    /// Exactly 0 is taken for a surface that can't feel pressure and counts as full; 0.3 stays 0.3.
    /// </summary>
    static float PressureOf(in SDL_TouchFingerEvent finger) => finger.pressure is 0 ? 1 : finger.pressure;

    /// <summary>The system may count its fingers on for ever; here the next finger takes a free number. 0 and 1 belong to the mouse.</summary>
    int IdOf(in SDL_TouchFingerEvent finger)
    {
        if (!fingers.TryGetValue(finger.fingerID, out int id))
        {
            // Looks for the lowest free number: with 2 and 4 taken it stops at 3.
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

    /// <summary>
    /// Keys without a name become Other and are still passed on, so they count for AnyDown.
    /// </summary>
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
}
