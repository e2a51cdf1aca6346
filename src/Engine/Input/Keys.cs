namespace Engine;

/// <summary>Keys that the program knows by name; every other one counts only as "any key".</summary>
public enum Key { Other, Escape, Enter, Backspace, Delete, Tab, Left, Right, Up, Down, Home, End, Space, Z, Y, F1, F12, Backquote }

/// <summary>What was typed in this step.</summary>
public sealed class Keys
{
    readonly List<Key> pressed = [], coming = [];
    string typing = "";
    bool buttonComing;

    public IReadOnlyList<Key> Pressed => pressed;

    /// <summary>Text typed in this step, as the system's input method gives it.</summary>
    public string Typed { get; private set; } = "";

    /// <summary>Something is being written: only then does the system make text of the keys.</summary>
    public bool IsTextWanted { get; set; }
    public bool Control { get; private set; }
    public bool Shift { get; private set; }

    /// <summary>A key, button or finger went down in this step.</summary>
    public bool AnyDown { get; private set; }

    /// <summary>Escape is the back key.</summary>
    public bool BackDown => WasPressed(Key.Escape);

    public bool WasPressed(Key key) => pressed.Contains(key);

    /// <summary>The window, a script or a test presses a key; the next step shows it.</summary>
    public void Press(Key key, bool control, bool shift)
    {
        coming.Add(key);
        (Control, Shift) = (control, shift);
    }

    public void Type(string text) => typing += text;
    public void PressButton() => buttonComing = true;

    internal void Step()
    {
        pressed.Clear();
        pressed.AddRange(coming);
        coming.Clear();
        (Typed, typing) = (typing, "");
        AnyDown = buttonComing || pressed.Count > 0;
        buttonComing = false;
    }
}
