namespace Engine;

/// <summary>Start is the left or the right side, after the direction in which the text is read.</summary>
public enum TextAlign { Center, Start, Left, Right }

public enum VerticalAlign { Middle, Top, Bottom }

/// <summary>The room for a text and how it stands there. Sizes are heights of a capital.</summary>
readonly record struct TextBox(float Size, float Width, float Height)
{
    /// <summary>The text may shrink so far to fit; 0 keeps its size.</summary>
    public float MinSize { get; init; }
    public TextAlign Align { get; init; }
    public VerticalAlign VerticalAlign { get; init; }
    public bool Wrap { get; init; } = true;

    /// <summary>What doesn't fit ends in "…".</summary>
    public bool Ellipsis { get; init; }
}
