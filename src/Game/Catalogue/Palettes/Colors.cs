namespace Orvane.Data;

/// <summary>A swatch of a palette: its main colour and the shades behind it. Colours are texts as in a web page.</summary>
public sealed class Colors
{
    public string MainColorHex = "";

    /// <summary>The palette whose swatch of the same main colour lends its shades.</summary>
    public ColorType ReferenceType;
    public ColorData[] ColorDatas = [];

    /// <summary>The main colour's place among the shades, or -1.</summary>
    public int MainColorIndex => Array.FindIndex(ColorDatas, c => c.ColorHex == MainColorHex);

    public Color MainColor() => Parse(MainColorHex);

    /// <returns>Black when the text is no colour.</returns>
    internal static Color Parse(string text)
    {
        try
        {
            return text.StartsWith('#') ? Color.Parse(text) : Color.Black;
        }
        catch (FormatException)
        {
            return Color.Black;
        }
    }
}
