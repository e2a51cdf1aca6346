/*
 * Turns a text file into input, step by step. The constructor reads the whole file into a queue.
 * Step resumes the command under way, then starts further lines that are due, until a command
 * yields or the next line's time has not come. Commands are iterators made by Play, which keep
 * their place between steps; their mouse input leaves through Move and Press as events pushed to
 * the window. An unknown command throws out of Step, naming file and line.
 */
using System.Globalization;
using System.Numerics;
using SDL;

namespace Engine;

/// <summary>
/// Plays a list of commands, one a line: a time, then what to do. They enter as events of the system, so that they take a child's own way.
/// Times are seconds since the start, or with a plus since the command before. Places are pixels from the top left, as read off a picture,
/// or the name of an object, meaning its middle.
/// </summary>
public sealed class ScriptPlayer
{
    const int PenSteps = 30;

    readonly App app;
    readonly Window window;
    readonly Queue<(string File, int Line, string Text)> lines;
    IEnumerator<bool>? command;
    /// <summary>
    /// The uptime at which the last command ended, not began: "+1" after a drag counts from its
    /// release. It starts at 0, so a plus on the first line changes nothing.
    /// </summary>
    double last;

    public ScriptPlayer(App app, Window window, string file)
    {
        (this.app, this.window) = (app, window);
        // Numbers are given before empty lines are dropped, so messages name the line as an editor
        // shows it. A # ends the line wherever it stands, also within a text to type.
        lines = new(File.ReadAllLines(file).Select((text, i) => (file, i + 1, text.Split('#')[0].Trim())).Where(l => l.Item3 != ""));
    }

    /// <summary>A picture is wanted in this file.</summary>
    public event Action<string>? Picture;

    /// <summary>
    /// A command's line has left the queue before the command runs, so the queue alone would report
    /// the end too early.
    /// </summary>
    public bool IsRunning => command != null || lines.Count > 0;

    public void Step()
    {
        // With no command the comparison is null != true, so the loop is entered as it is after a
        // finished one. Only a yield ends it from here: commands that don't yield follow each
        // other within one step.
        while (command?.MoveNext() != true)
        {
            if (command != null)
            {
                last = app.Clock.Uptime;
                command = null;
            }
            if (lines.Count == 0)
            {
                return;
            }
            // Only looked at: a line that is not due yet has to stay for the next step.
            var (file, line, text) = lines.Peek();
            string[] words = text.Split(' ', StringSplitOptions.RemoveEmptyEntries);
            bool relative = words[0].StartsWith('+');
            // The number parser accepts the leading plus itself, so "+2" gives 2, and the flag
            // above tells what it is added to.
            if (!double.TryParse(words[0], CultureInfo.InvariantCulture, out double time) || words.Length < 2)
            {
                throw new FormatException($"{file}:{line}: a line begins with a time and a command, not with '{text}'");
            }
            if ((relative ? last + time : time) > app.Clock.Uptime)
            {
                return;
            }
            lines.Dequeue();
            // Nothing of Play runs yet. The loop's head starts it in this same step, and its
            // exceptions come from there.
            command = Play(words[1], words[2..], $"{file}:{line}").GetEnumerator();
        }
    }

    /// <summary>Runs a command; it goes on a step later at each yield.</summary>
    IEnumerable<bool> Play(string name, string[] rest, string place)
    {
        Log.Info($"script {app.Clock.Uptime:F2} {name} {string.Join(' ', rest)}");
        switch (name)
        {
            case "click":
            case "middle-click":
                var button = name == "click" ? SDLButton.SDL_BUTTON_LEFT : SDLButton.SDL_BUTTON_MIDDLE;
                var spot = At(rest[0]);     // what is pressed may be gone before the release
                Move(spot);
                Press(button, spot, true);
                // The button stays down over two steps, and is released in the third at the place
                // where it was pressed.
                yield return true;
                yield return true;
                Press(button, spot, false);
                break;
            case "drag":                // points, then perhaps "in SECONDS"
            case "right-drag":
            case "hold":                // a drag that goes on until "release"
                var held = name == "right-drag" ? SDLButton.SDL_BUTTON_RIGHT : SDLButton.SDL_BUTTON_LEFT;
                int word = Array.IndexOf(rest, "in");
                var points = (word < 0 ? rest : rest[..word]).Select(At).ToArray();
                // Doubling a single point gives the interpolation below its two ends; otherwise
                // the index points.Length - 2 would be -1.
                points = points is [var only] ? [only, only] : points;      // a finger that rests
                float seconds = word < 0 ? .5f : float.Parse(rest[word + 1], CultureInfo.InvariantCulture);
                Move(points[0]);
                Press(held, points[0], true);
                yield return true;
                // At least one step for each stretch between points, so "in 0" still visits them
                // all.
                int steps = Math.Max(points.Length - 1, (int)(seconds * Clock.StepsPerSecond));
                for (int i = 1; i <= steps; i++)
                {
                    // The whole part of way picks the stretch, the rest the place on it. With 3
                    // points and 10 steps, step 5 gives way 1, the second point. Step 10 gives way
                    // 2; from is held at 1, so the interpolation ends exactly on the last point.
                    float way = (points.Length - 1) * i / (float)steps;
                    int from = Math.Min((int)way, points.Length - 2);
                    Move(Vector2.Lerp(points[from], points[from + 1], way - from));
                    yield return true;
                }
                if (name != "hold")
                {
                    Press(held, points[^1], false);
                }
                break;
            case "release":
                Press(SDLButton.SDL_BUTTON_LEFT, At(rest[0]), false);
                break;
            case "pen":                 // from, to: a line that begins lightly and ends firmly
                // This takes 31 steps, with pressure from 0 to 1 and .5 halfway. Both places are
                // looked up anew in each, so an object that moves is followed.
                for (int i = 0; i <= PenSteps; i++)
                {
                    var tip = Vector2.Lerp(At(rest[0]), At(rest[1]), i / (float)PenSteps);
                    // The axis is left at 0, which is pressure in SDL.
                    var pressure =
                        new SDL_PenAxisEvent { type = SDL_EventType.SDL_EVENT_PEN_AXIS, x = tip.X, y = tip.Y, value = i / (float)PenSteps };
                    window.Push(new SDL_Event { paxis = pressure });
                    if (i is 0 or PenSteps)
                    {
                        var touch = i == 0 ? SDL_EventType.SDL_EVENT_PEN_DOWN : SDL_EventType.SDL_EVENT_PEN_UP;
                        window.Push(new SDL_Event { ptouch = new SDL_PenTouchEvent { type = touch, x = tip.X, y = tip.Y } });
                    }
                    yield return true;
                }
                break;
            case "move":
                Move(At(rest[0]));
                break;
            case "wheel":               // place, notches
                // The wheel event below carries no place, so the pointer has to be there first.
                Move(At(rest[0]));
                float notches = float.Parse(rest[1], CultureInfo.InvariantCulture);
                window.Push(new SDL_Event { wheel = new SDL_MouseWheelEvent { type = SDL_EventType.SDL_EVENT_MOUSE_WHEEL, y = notches } });
                break;
            case "key":
                // The last word is the key, and "ctrl" may stand before it: "ctrl s" becomes
                // SDLK_S with the left control key. Only the press is sent, no release.
                if (!Enum.TryParse("SDLK_" + rest[^1].ToUpperInvariant(), out SDL_Keycode code))
                {
                    throw new FormatException($"{place}: there is no key '{rest[^1]}'; they have SDL's names, as return, f12 and left");
                }
                var mod = rest.Contains("ctrl") ? SDL_Keymod.SDL_KMOD_LCTRL : SDL_Keymod.SDL_KMOD_NONE;
                window.Push(new SDL_Event { key = new SDL_KeyboardEvent { type = SDL_EventType.SDL_EVENT_KEY_DOWN, key = code, mod = mod, down = true } });
                break;
            case "type":
                // Goes straight to the keys, not through the window. The line was split at spaces,
                // so several in a row arrive as one.
                app.Keys.Type(string.Join(' ', rest));
                break;
            case "resize":
                int[] size = [.. rest[0].Split('x').Select(int.Parse)];
                window.Resize(size[0], size[1]);
                break;
            case "minimise":            // also where no window manager would do it
                window.Hide();
                Push(SDL_EventType.SDL_EVENT_WINDOW_MINIMIZED);
                break;
            case "restore":
                window.Show();
                Push(SDL_EventType.SDL_EVENT_WINDOW_RESTORED);
                break;
            case "unfocus":
                Push(SDL_EventType.SDL_EVENT_WINDOW_FOCUS_LOST);
                break;
            case "focus":
                Push(SDL_EventType.SDL_EVENT_WINDOW_FOCUS_GAINED);
                break;
            case "wait":                // until an object of this name is there
                double start = app.Clock.Uptime;
                // An object that is there already costs no step. A following "+" time counts from
                // the moment it was found.
                while (app.Scenes.FindObject(rest[0]) == null)
                {
                    if (app.Clock.Uptime - start > 30)
                    {
                        throw new TimeoutException($"{place}: no '{rest[0]}' within 30 seconds");
                    }
                    yield return true;
                }
                break;
            case "screenshot":
                // A relative path starts from the working directory, not from the script's folder.
                Picture?.Invoke(Path.GetFullPath(rest[0]));
                break;
            case "read-content":        // all of it, also what no scene of this run would ask for
                ContentCheck.RunAll(app).ForEach(problem => Log.Error(problem.Message));
                break;
            case "quit":
                app.Quit();
                break;
            default:
                throw new FormatException($"{place}: there is no command '{name}'");
        }

        // Gives pixels from the top left. A pair such as "120,40" must have no space, since spaces
        // part the words; for the same reason an object's name can't contain one here.
        Vector2 At(string where)
        {
            string[] numbers = where.Split(',');
            if (numbers.Length == 2 && float.TryParse(numbers[0], CultureInfo.InvariantCulture, out float x)
                && float.TryParse(numbers[1], CultureInfo.InvariantCulture, out float y))
            {
                return new Vector2(x, y);
            }
            var target = app.Scenes.FindObject(where) ?? throw new FormatException($"{place}: there is no object '{where}'");
            var middle = app.Screen.PlaceOf(target);
            // PlaceOf counts from the bottom, scripts from the top: on a screen 720 high, a middle
            // at 700 becomes 20.
            return float.IsFinite(middle.X) ? new Vector2(middle.X, app.Screen.Size.Y - middle.Y)
                : throw new FormatException($"{place}: '{target}' can't be seen from anywhere");
        }
    }

    void Push(SDL_EventType type) => window.Push(new SDL_Event { type = (uint)type });

    /// <summary>
    /// The window's rows begin above the screen when there are bars: with a Bar of 40, row 0 of the
    /// screen is row 40 of the window. Press adds the same, or the two would disagree.
    /// </summary>
    void Move(Vector2 place)
    {
        var motion = new SDL_MouseMotionEvent { type = SDL_EventType.SDL_EVENT_MOUSE_MOTION, x = place.X, y = place.Y + app.Screen.Bar };
        window.Push(new SDL_Event { motion = motion });
    }

    void Press(SDLButton button, Vector2 place, bool down) => window.Push(new SDL_Event
    {
        button = new SDL_MouseButtonEvent
        {
            type = down ? SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN : SDL_EventType.SDL_EVENT_MOUSE_BUTTON_UP,
            button = (byte)button,
            down = down,
            x = place.X,
            y = place.Y + app.Screen.Bar,
        },
    });
}
