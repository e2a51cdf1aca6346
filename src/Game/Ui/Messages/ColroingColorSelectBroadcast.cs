namespace Orvane.UI;

/// <summary>Colour and tool that the child used last: the next page begins with them.</summary>
public sealed class ColroingColorSelectBroadcast : SimpleBroadcast
{
    public const string channel = "ColroingColorSelectBroadcast";

    public SelectedPaletteKind PaletteKind;
    public ColorType ThemeColor = ColorType.Classic;
    public int MainIndex;

    /// <summary>The middle one of nine shades is the colour itself.</summary>
    public int VariantIndex = 4;
    public int brushIndex;
    public float brushScale = .5f;
}
