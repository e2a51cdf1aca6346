/*
 * Edits a line of text with a caret from the keys and characters that App.Keys reports in each
 * step. Being the event system's selected object is what turns listening on: OnSelected asks for
 * text and remembers the value, OnTick applies the input while IsListening holds, and OnDeselected
 * compares the value with the remembered one to decide on Edited. The value and caret change
 * together, and Show then copies them to the label.
 */
namespace Engine;

/// <summary>Which characters a line takes.</summary>
public enum TextKind { Any, WholeNumber, DecimalNumber, LettersAndDigits }

/// <summary>A line to type in. It listens to the keys after it was touched or selected.</summary>
public sealed class TextInput : Control
{
    const string CaretMark = "|";

    string value = "", before = "";
    /// <summary>
    /// Index in value before which the next character goes, from 0 to value.Length. Whatever
    /// shortens value must move it too, or the next Insert throws.
    /// </summary>
    int caret;

    /// <summary>Shows what is typed.</summary>
    public Text? Label { get; set; }

    public string Value
    {
        get => value;
        // Puts the caret at the end and doesn't call Changed. A value set while the line is
        // selected still counts for Edited, since before stays as it was.
        set
        {
            this.value = value;
            caret = value.Length;
            Show();
        }
    }

    public TextKind Kind { get; set; }

    /// <summary>Its text can be looked at, but not changed.</summary>
    public bool IsReadOnly { get; set; }

    /// <summary>When it listens no longer, if its text was changed meanwhile.</summary>
    public Listeners Edited { get; } = new();

    /// <summary>After each key that changed the text.</summary>
    public Listeners Changed { get; } = new();

    /// <summary>After the Enter key.</summary>
    public Listeners Submitted { get; } = new();

    public bool IsListening => IsActive && App.Ui.EventSystem?.Selected == Object && IsInteractable;

    /// <summary>Takes the keys without having been touched.</summary>
    public void Select()
    {
        if (App.Ui.EventSystem is { } events)
        {
            events.Selected = Object;
        }
    }

    protected internal override void OnSelected()
    {
        App.Keys.IsTextWanted = true;
        before = value;
        Show();
    }

    protected internal override void OnDeselected()
    {
        App.Keys.IsTextWanted = false;
        Show();
        if (value != before)
        {
            Edited.Call();
        }
    }

    protected internal override void OnDeactivate()
    {
        base.OnDeactivate();
        if (App.Ui.EventSystem is { } events && events.Selected == Object)
        {
            events.Selected = null;
        }
    }

    protected internal override void OnTick()
    {
        if (!IsListening)
        {
            return;
        }
        // Changed compares with this at the end, so several keys in one step give one call. With
        // "ab", Backspace and a typed "b" in the same step end at "ab" again and give none.
        string shown = value;
        foreach (var key in App.Keys.Pressed)
        {
            Take(key);
        }
        if (App.Keys.Typed.Length > 0 && !IsReadOnly)
        {
            // Filters only what is typed: for WholeNumber, "1a2" goes in as "12". Value set by
            // code isn't filtered, and the order of signs and digits isn't checked.
            string typed = Kind == TextKind.Any ? App.Keys.Typed : string.Concat(App.Keys.Typed.Where(Takes));
            value = value.Insert(caret, typed);
            caret += typed.Length;
        }
        if (value != shown)
        {
            Changed.Call();
        }
        // Keys such as Left move only the caret, so the label is renewed even when the text is the
        // same.
        if (value != shown || App.Keys.Pressed.Count > 0)
        {
            Show();
        }
        if (App.Keys.WasPressed(Key.Enter))
        {
            Submitted.Call();
        }
    }

    void Take(Key key)
    {
        switch (key)
        {
            // Stands before the two deleting cases to catch their keys first; the caret keys still
            // work in a read-only line.
            case Key.Backspace or Key.Delete when IsReadOnly:
                break;
            case Key.Backspace when caret > 0:
                // The caret steps back first, so it points at the letter to remove: "abc" with
                // caret 2 becomes "ac" with caret 1.
                value = value.Remove(--caret, 1);
                break;
            case Key.Delete when caret < value.Length:
                value = value.Remove(caret, 1);
                break;
            case Key.Left or Key.Right:
                caret = Math.Clamp(caret + (key == Key.Left ? -1 : 1), 0, value.Length);
                break;
            case Key.Home or Key.End:
                caret = key == Key.Home ? 0 : value.Length;
                break;
        }
    }

    bool Takes(char letter) => Kind switch
    {
        TextKind.WholeNumber => char.IsAsciiDigit(letter) || letter is '-' or '+',
        TextKind.DecimalNumber => char.IsAsciiDigit(letter) || letter is '-' or '+' or '.' or 'E' or 'e',
        _ => char.IsLetterOrDigit(letter),
    };

    void Show()
    {
        if (Label != null)
        {
            // The mark goes only into the label's text, never into value.
            Label.Value = IsListening ? value.Insert(caret, CaretMark) : value;
        }
    }
}
