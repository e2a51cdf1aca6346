/*
 * Draws a colouring page with whitened regions in the middle of an upright white sheet, once for
 * print and once as a thumbnail. Make finds the page through PageOf, takes the pictures' name from
 * the text of the source and passes one Drawing to Sheet twice.
 */
using System.Xml.Linq;
using SkiaSharp;

namespace ContentTool;

/// <summary>"printed/A/B/C.txt" names the file in which the page "A.B.C" stands on a sheet of A4, to be printed and coloured by hand.</summary>
static class PrintedPage
{
    /// <summary>200 dots an inch, and a thumbnail.</summary>
    const int SheetWidth = 1654, ThumbnailWidth = 256;
    const float SheetRatio = 297f / 210, Margin = .05f;

    public static string PageOf(string printed) => "pages" + Path.ChangeExtension(printed[printed.IndexOf('/')..], ".svg");

    public static IEnumerable<Product> Make(Source source)
    {
        string path = PageOf(source.Path), name = source.Text.Trim();
        // As Make is an iterator, a missing page is reported when the products are read, not at
        // the call.
        var page = new Drawing(source with { Path = path, Bytes = source.With.GetValueOrDefault(path) ?? throw source.Error(1, $"there is no '{path}'") });
        yield return new Product($"PrintedPages/{name}.png", Sheet(page, SheetWidth));
        yield return new Product($"PrintedPages/Thumbs/{name}.png", Sheet(page, ThumbnailWidth));
    }

    static byte[] Sheet(Drawing page, int width)
    {
        // A width of 1654 gives a side of 1488 and a height of 2339, so the square stands 83 from
        // the left and 425 from the top.
        int side = (int)(width * (1 - 2 * Margin)), height = (int)(width * SheetRatio);
        using var lines = page.Render(side, side, SKColors.White, xml =>
        {
            // Looking at attributes is enough, since Drawing has moved the fills out of "style". A
            // fill of "none" stays, as white would cover what lies beneath.
            foreach (var fill in xml.Root!.Elements().Where(e => (string?)e.Attribute("id") == "regions")
                .Descendants().Attributes("fill").Where(f => f.Value != "none"))
            {
                fill.Value = "#FFFFFF";
            }
        });
        using var sheet = new SKBitmap(lines.Info.WithSize(width, height));
        using var canvas = new SKCanvas(sheet);
        canvas.Clear(SKColors.White);
        canvas.DrawBitmap(lines, (width - side) / 2, (height - side) / 2, SKSamplingOptions.Default);
        return PngFile.Encode(sheet);
    }
}
