using Orvane.UI;

namespace Orvane.DressUp;

/// <summary>The child's colours on a body or a thing, cut out by its mask. Of the sheet only the part is drawn that the thing takes.</summary>
public sealed class PaintedPart : Graphic
{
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
        quads.Add(null,
            new Area(sheet.X + Range.X * sheet.Width, sheet.Y + Range.Y * sheet.Height, Range.Width * sheet.Width, Range.Height * sheet.Height),
            Range, Color.White);
    }
}
