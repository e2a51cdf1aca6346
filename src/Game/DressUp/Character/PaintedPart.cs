namespace Orvane.DressUp;

/// <summary>
/// The child's colours on a body or a thing, cut out by its mask, with the shadow of a piece of card.
/// Of the sheet only the part is drawn that the thing takes.
/// </summary>
public sealed class PaintedPart : Graphic
{
    /// <summary>How far below the piece its shadow lies, as a share of the sheet.</summary>
    public const float ShadowDrop = .011f;

    public static readonly Color Shadow = new(.29f, .165f, .25f, .3f);

    /// <summary>Of what it is cut until it has colours.</summary>
    public Color Paper = Color.White;

    bool isPaper;

    /// <summary>The part of the sheet, 0 to 1 from the lower left corner.</summary>
    public Area Range { get; set; } = new(0, 0, 1, 1);

    /// <param name="colours">null: not coloured yet, so plain paper.</param>
    public void Show(Texture? colours, Texture? mask, Area range)
    {
        (Range, isPaper) = (range, colours == null);
        Material = mask == null ? null : ThumbnailMaterials.Sticker(colours ?? App.Gpu.White, mask);
        Enabled = mask != null;
        Redraw();
    }

    protected override void Draw(QuadList quads)
    {
        var sheet = Rect.Area;
        var place = new Area(sheet.X + Range.X * sheet.Width, sheet.Y + Range.Y * sheet.Height, Range.Width * sheet.Width, Range.Height * sheet.Height);
        quads.Add(null, place with { Y = place.Y - ShadowDrop * sheet.Height }, Range, Shadow);
        quads.Add(null, place, Range, isPaper ? Paper : Color.White);
    }
}
