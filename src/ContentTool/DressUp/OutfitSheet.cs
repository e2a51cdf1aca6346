/*
 * Draws a PNG with one row for each character variant found in the content and eight outfits in a
 * row. Save picks the clothes for a cell, Worn puts the pages of body and clothes in order of
 * layer, and Draw lays each page over those before it. The pictures come from the same products,
 * looked up by path.
 */
using System.Text;
using System.Xml.Linq;
using SkiaSharp;

namespace ContentTool;

/// <summary>Every character in several outfits by chance, in their own colours: shows at a glance whether everything goes with everything.</summary>
static class OutfitSheet
{
    const int Cell = 300, Columns = 8;
    /// <summary>
    /// Each variant needs an element of each of these names with at least one entry, or the pick
    /// below throws.
    /// </summary>
    static readonly string[] chosen = ["Shoes", "Clothes", "Accessories", "Caps"];

    public static void Save(IEnumerable<Product> content, string file)
    {
        var files = new Dictionary<string, byte[]>();
        foreach (var product in content)
        {
            files[product.Path] = product.Bytes;
        }
        // Variants are known by their first bytes, so a text with anything before that tag gets no
        // row.
        var bodies = files.Where(f => f.Value.AsSpan().StartsWith("<DressUpCharacterVariant"u8)).OrderBy(f => f.Key, StringComparer.Ordinal)
            .Select(f => XElement.Parse(Encoding.UTF8.GetString(f.Value))).ToList();
        // The fixed seed gives the same outfits for the same content, so two sheets can be
        // compared.
        var chance = new Random(1);
        using var sheet = new SKBitmap(Columns * Cell, bodies.Count * Cell);
        using var canvas = new SKCanvas(sheet);
        canvas.Clear(SKColor.Parse("#A9D3CF"));
        for (int i = 0; i < bodies.Count * Columns; i++)
        {
            // one column wears nothing
            var things = i % Columns == 0 ? []
                : chosen.Select(kind => bodies[i / Columns].Element(kind)!.Elements().ToList()).Select(all => all[chance.Next(all.Count)]).ToList();
            // Cells fill row by row: i = 10 is column 2 of row 1, at x = 600, y = 300.
            var place = SKRect.Create(i % Columns * Cell, i / Columns * Cell, Cell, Cell);
            foreach (string page in Worn(bodies[i / Columns], things))
            {
                Draw(canvas, files, page, place);
            }
        }
        using var stream = File.Create(file);
        stream.Write(PngFile.Encode(sheet));
    }

    /// <summary>The pages of all parts from back to front, as the program lays them.</summary>
    static IEnumerable<string> Worn(XElement body, List<XElement> things)
    {
        var extra = body.Element("ExItem")!.Elements()
            .FirstOrDefault(e => things.Exists(thing => (string?)thing.Attribute("ExId") == (string?)e.Attribute("id")));
        // A missing extra is null and drops out in OfType. The sort is stable, so on equal layers
        // the body, appended last, lies on top.
        return things.Append(extra).OfType<XElement>().Select(thing => (Page: thing, Layer: (int)thing.Attribute("Layer")!))
            .Append((Page: body, Layer: (int)body.Attribute("BodyLayer")!))
            .OrderBy(part => part.Layer).Select(part => (string)part.Page.Attribute("ColoringImagePath")!);
    }

    static void Draw(SKCanvas canvas, Dictionary<string, byte[]> files, string page, SKRect place)
    {
        int cut = page.LastIndexOf('.');
        // The page "A.B.C" gives "Content/Orvane/IPs/A/B/Textures/tex_C_", to which Picture adds
        // the kind.
        string path = $"Content/Orvane/IPs/{page[..cut].Replace('.', '/')}/Textures/tex_{page[(cut + 1)..]}_";
        using SKBitmap colours = Picture("color"), mask = Picture("compact_mask_512"), lines = Picture("line_art_alpha");
        using var cutOut = new SKPaint { BlendMode = SKBlendMode.DstIn };
        var smooth = new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear);
        // DstIn keeps colour only where the mask is opaque. Without a layer of its own it would
        // also cut the parts already drawn beneath.
        canvas.SaveLayer();
        canvas.DrawBitmap(colours, place, smooth);
        canvas.DrawBitmap(mask, place, smooth, cutOut);
        canvas.Restore();
        canvas.DrawBitmap(lines, place, smooth);

        SKBitmap Picture(string name) => SKBitmap.Decode(files[path + name + ".png"]);
    }
}
