/*
 * Keeps a static table of commands and one live panel that shows the newest log lines. Lines from
 * the log and from Echo are put into a queue, and OnTick moves them into the shown text, so a
 * thread that writes to the log doesn't touch the panel's text. Typed lines go through the
 * parameterless ExecuteCommand, which splits them and looks up the first word in the table. F12
 * opens or closes the panel, and Tab completes the word.
 */
using System.Collections.Concurrent;

namespace Wrenfield.Core;

/// <summary>
/// A command line for developers: a table of words that any subsystem adds to, and a panel that shows the log and takes the words.
/// The words work without the panel too.
/// </summary>
public sealed class ConsoleView : Component
{
    const int History = 40;

    /// <summary>
    /// Static, so words can be registered before a panel exists and stay when it is torn down.
    /// </summary>
    static readonly OrderedDictionary<string, Action<string[]>> Commands = [];

    /// <summary>Lines may come from any thread.</summary>
    readonly ConcurrentQueue<LogLine> coming = new();
    readonly Queue<string> log = new();
    bool isEchoing;

    public Text? output, autofillPreview;
    public TextInput? input;

    /// <summary>Stands there while the panel is closed.</summary>
    public SceneObject? showButton;
    public SceneObject? consoleView;

    public static ConsoleView? Instance { get; private set; }

    /// <summary>Gives a word its meaning; a later one replaces it.</summary>
    public static void RegisterCommand(string command, Action<string[]> callback) => Commands[command] = callback;

    public static void ExecuteCommand(string command, string[] args)
    {
        // The case must match here, though not in MatchesOf: "Help" doesn't run help, but is
        // answered with "did you mean help".
        if (Commands.TryGetValue(command, out var callback))
        {
            callback(args);
            return;
        }
        string[] matches = MatchesOf(command);
        Echo($"'{command}' is not a recognised command{(matches.Length > 0 ? $", did you mean {string.Join(", ", matches)}" : "")}.", LogLevel.Error);
    }

    /// <summary>Writes to the log and the panel. Without a panel nobody asked, so nothing is written.</summary>
    public static void Echo(string message, LogLevel logType = LogLevel.Info)
    {
        if (Instance is { IsAlive: true } console)
        {
            // While this is set, OnWritten ignores the log's call, so the message comes into the
            // panel once, by the bold line queued below.
            console.isEchoing = true;
            Log.Write(new LogLine(logType, $"Console: {message}", null, null));
            console.isEchoing = false;
            console.coming.Enqueue(new LogLine(logType, $"<b>{message}</b>", null, null));
        }
    }

    /// <summary>All words that begin like this, in any case of the letters.</summary>
    public static string[] MatchesOf(string text) =>
        text == "" ? [] : [.. Commands.Keys.Where(word => word.StartsWith(text, StringComparison.OrdinalIgnoreCase))];

    /// <summary>As far as all matches are the same.</summary>
    public static string CompletionOf(string[] matches)
    {
        // Shortens the first match by each of the others: "clear" and "clean" leave "clea". The
        // letters' case is that of the first, and no matches give an empty text.
        string common = matches.FirstOrDefault("");
        foreach (string match in matches)
        {
            int same = 0;
            while (same < Math.Min(common.Length, match.Length) && char.ToLowerInvariant(common[same]) == char.ToLowerInvariant(match[same]))
            {
                same++;
            }
            common = common[..same];
        }
        return common;
    }

    public void ShowConsoleView() => Show(true);
    public void HideConsoleView() => Show(false);

    /// <summary>Runs the typed line.</summary>
    public void ExecuteCommand()
    {
        if (input is not { Value: { Length: > 0 } line })
        {
            return;
        }
        AddLine($"<color=#BBB>> {line}</color>");
        // Only spaces at the ends go. Two spaces between words leave an empty argument, which lets
        // echo join the words back with the same gap.
        string[] words = line.Trim(' ').Split(' ');
        input.Value = "";
        ExecuteCommand(words[0], words[1..]);
    }

    protected override void OnCreate()
    {
        // A second panel stays without a role: it registers nothing, and OnTick passes it over
        // because it isn't Instance.
        if (Instance is { IsAlive: true })
        {
            return;
        }
        Instance = this;
        Object.KeepAcrossScenes();
        Object.Name = "(Singleton) Console View";
        RegisterCommand("echo", args => { if (args.Length > 0) { Echo(string.Join(' ', args)); } });
        RegisterCommand("help", args => EchoAll(args.Length > 0 ? MatchesOf(args[0]) : Commands.Keys));
        RegisterCommand("clear", _ => Clear());
        Log.Written += OnWritten;
        Log.Info("ConsoleView Initialized");
    }

    protected override void OnTick()
    {
        if (Instance != this)
        {
            return;
        }
        // Done also while the panel is closed, so the queue doesn't pile up and the log is there
        // upon opening.
        while (coming.TryDequeue(out var line))
        {
            Capture(line);
        }
        if (App.Keys.WasPressed(Key.F12))
        {
            Show(consoleView is { ActiveSelf: false });
        }
        if (consoleView is not { IsActive: true } || input is not { IsListening: true })
        {
            return;
        }
        if (App.Keys.WasPressed(Key.Tab))
        {
            Complete();
        }
        Preview();
    }

    protected override void OnTeardown()
    {
        if (Instance == this)
        {
            // The log would otherwise go on calling a panel that is gone.
            Log.Written -= OnWritten;
            Instance = null;
        }
    }

    static void EchoAll(IEnumerable<string> lines)
    {
        // A copy, since Commands.Keys is a live view and a word added during the loop would break
        // it.
        foreach (string line in lines.ToArray())
        {
            Echo(line);
        }
    }

    void OnWritten(LogLine line)
    {
        if (!isEchoing)
        {
            coming.Enqueue(line);
        }
    }

    void Capture(LogLine line)
    {
        string colour = line.Level switch { LogLevel.Info => "", LogLevel.Warning => "#FFC", _ => "#FBB" };
        AddLine(Coloured(line.Text));
        if (line.Level == LogLevel.Exception)
        {
            AddLine(Coloured(line.Error?.ToString() ?? ""));
        }

        string Coloured(string text) => colour == "" ? text : $"<color={colour}>{text}</color>";
    }

    void AddLine(string line)
    {
        log.Enqueue(line);
        // The oldest entry goes once there are 41. An entry with line breaks counts as one.
        if (log.Count > History)
        {
            log.Dequeue();
        }
        ShowLog();
    }

    void Clear()
    {
        // Waiting lines go too, or the next tick would bring them back.
        coming.Clear();
        log.Clear();
        ShowLog();
    }

    void ShowLog()
    {
        if (output != null)
        {
            output.Value = string.Join('\n', log);
        }
    }

    void Show(bool on)
    {
        if (showButton != null)
        {
            showButton.ActiveSelf = !on;
        }
        if (consoleView != null)
        {
            consoleView.ActiveSelf = on;
        }
        if (on)
        {
            input?.Select();
        }
    }

    /// <summary>The Tab key: as far as it is clear, or else the choice.</summary>
    void Complete()
    {
        string[] matches = MatchesOf(input!.Value);
        string completion = CompletionOf(matches);
        // Each match begins with the typed text, so the completion is either longer or adds
        // nothing. With "clear" and "clean", "c" becomes "clea", and the next Tab lists both.
        if (completion.Length > input.Value.Length)
        {
            input.Value = completion;
        }
        else
        {
            EchoAll(matches);
        }
    }

    /// <summary>The missing letters behind the typed ones, which stand there unseen.</summary>
    void Preview()
    {
        if (autofillPreview != null)
        {
            string typed = input!.Value, completion = typed.Contains(' ') ? "" : CompletionOf(MatchesOf(typed));
            // The cut stays in range because a completion that isn't empty is at least as long as
            // the typed text: "he" with "help" gives "lp".
            autofillPreview.Value = completion == "" ? "" : $"<color=#0000>{typed}</color>{completion[typed.Length..]}";
        }
    }
}
