/*
 * Records the hooks of a component as "name hook" texts in one static list, so the notes of
 * several objects keep the order in which they ran. Tests let the app run, then call Read, which
 * returns and empties the list.
 */
namespace EngineTests;

/// <summary>Notes every hook it hears.</summary>
public sealed class Diary : Component
{
    /// <summary>
    /// Shared by all diaries and outliving a test, so it has to be cleared before each one.
    /// </summary>
    public static readonly List<string> Notes = [];

    /// <summary>
    /// The hook at which this diary throws, by the name that Note gets, such as "create".
    /// </summary>
    public string Fails = "";
    public SceneObject? Friend;

    protected internal override void OnCreate()
    {
        // If this throws, the search below is skipped, so a failing diary leaves no "sees" note.
        Note("create");
        if (App.Scenes.Find<Latecomer>() is { } late)
        {
            Notes.Add($"{Object.Name} sees {late.Object.Name}");
        }
    }

    protected internal override void OnActivate() => Note("activate");
    protected internal override void OnBegin() => Note("begin");
    protected internal override void OnPhysicsTick() => Note("physics");
    protected internal override void OnTick() => Note("tick");
    protected internal override void OnLateTick() => Note("late");
    protected internal override void OnAfterRender() => Note("rendered");
    protected internal override void OnDeactivate() => Note("deactivate");
    protected internal override void OnTeardown() => Note("teardown");
    protected internal override void OnFocusChanged(bool focused) => Note(focused ? "focus" : "unfocus");
    protected internal override void OnPauseChanged(bool paused) => Note(paused ? "pause" : "resume");
    protected internal override void OnQuit() => Note("quit");

    /// <summary>Takes all notes out.</summary>
    public static string Read()
    {
        string notes = string.Join(", ", Notes);
        Notes.Clear();
        return notes;
    }

    void Note(string hook)
    {
        // The note comes before the throw, so a failing hook is still on record.
        Notes.Add($"{Object.Name} {hook}");
        if (Fails == hook)
        {
            throw new InvalidOperationException("on purpose");
        }
    }
}

/// <summary>Stands last in its scene.</summary>
public sealed class Latecomer : Component;
