using Orvane.UI;

namespace Orvane.DressUp;

/// <summary>
/// The child's colours on a body or a thing, cut out by its mask, with the shadow of a piece of card.
/// Of the sheet only the part is drawn that the thing takes.
/// </summary>
public sealed class PaintedPart : Graphic
{
    /// <summary>How far below the piece its shadow lies, as a share of the sheet.</summary>
    const float ShadowDrop = .011f;

    static readonly Color shadow = new(.29f, .165f, .25f, .3f);

    public bool HasShadow { get; set; } = true;

    /// <summary>The part of the sheet, 0 to 1 from the lower left corner.</summary>
    public Area Range { get; set; } = new(0, 0, 1, 1);

    /// <param name="colours">null: not coloured yet, so white.</param>
    public void Show(Texture? colours, Texture? mask, Area range)
    {
        Range = range;
        Material = mask == null ? null : ThumbnailMaterials.Sticker(colours ?? App.Gpu.White, mask);
        Enabled = mask != null;
        Redraw();
    }

    protected override void Draw(QuadList quads)
    {
        var sheet = Rect.Area;
        var place = new Area(sheet.X + Range.X * sheet.Width, sheet.Y + Range.Y * sheet.Height, Range.Width * sheet.Width, Range.Height * sheet.Height);
        if (HasShadow)
        {
            quads.Add(null, place with { Y = place.Y - ShadowDrop * sheet.Height }, Range, shadow);
        }
        quads.Add(null, place, Range, Color.White);
    }
}
