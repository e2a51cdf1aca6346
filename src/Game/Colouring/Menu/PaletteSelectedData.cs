namespace Orvane.Painting;

/// <summary>The crayon and the shade that are chosen in one palette.</summary>
public sealed class PaletteSelectedData
{
    public int MainIndex;

    /// <summary>The middle one of nine shades is the colour itself.</summary>
    public int VariantIndex = 4;
}
