using System.Xml.Linq;
using SkiaSharp;

namespace ContentTool;

/// <summary>A colouring page as pixels, read from its drawing: which region lies where, and the lines over them.</summary>
sealed class ColouringPage
{
    public const int Size = 1024;
    const int MostRegions = 127;
    static readonly SKColor Ink = SKColor.Parse("#4A2C40");

    readonly Source source;
    readonly Drawing drawing;

    public ColouringPage(Source source)
    {
        this.source = source;
        drawing = new Drawing(source);
        if (drawing.Box != SKRect.Create(Size, Size))
        {
            throw source.Error(drawing.Xml.Root, $"a colouring page has the viewBox \"0 0 {Size} {Size}\"");
        }
        FindRegions();
        FindLines();
    }

    public Source Source => source;
    public Drawing Drawing => drawing;

    /// <summary>Names of the regions with their shapes; the first is the bare paper and has none.</summary>
    public List<(string Name, XElement? Shape)> Regions { get; } = [("paper", null)];

    /// <summary>The number of the region of each pixel. Regions meet below the middle of a line, so each covers its half of it.</summary>
    public byte[] Map { get; } = new byte[Size * Size];

    /// <summary>How much of each pixel is ink.</summary>
    public byte[] Lines { get; } = new byte[Size * Size];

    /// <summary>How much of the ink in each pixel is covered by white: the light in an eye, a tooth.</summary>
    public byte[] Lights { get; } = new byte[Size * Size];

    XElement Group(XDocument page, string id) => page.Root!.Elements(Drawing.Svg + "g").FirstOrDefault(g => (string?)g.Attribute("id") == id)
        ?? throw source.Error(drawing.Xml.Root, $"a colouring page needs the group \"{id}\"");

    void FindRegions()
    {
        foreach (var shape in Group(drawing.Xml, "regions").Elements())
        {
            // drawing programs name every shape, also those that are only a line
            if ((string?)shape.Attribute("id") is not { } id || (string?)shape.Attribute("fill") == "none")
            {
                continue;
            }
            if (Regions.Exists(r => r.Name == id))
            {
                throw source.Error(shape, $"two regions have the id '{id}'");
            }
            if (Regions.Count > MostRegions)
            {
                throw source.Error(shape, $"more than {MostRegions} regions");
            }
            // drawn alone, so that no pixel can mix two regions: it belongs to the last one that covers half of it
            using var alone = drawing.Render(Size, Size, SKColors.Transparent, page =>
            {
                Group(page, "lines").Remove();
                var regions = Group(page, "regions");
                regions.SetAttributeValue("stroke", "none");
                regions.Elements().Where(e => (string?)e.Attribute("id") != id).Remove();
                regions.Descendants().Attributes("stroke").Remove();
            });
            var pixels = alone.GetPixelSpan();
            for (int i = 0; i < Map.Length; i++)
            {
                if (pixels[i * 4 + 3] >= 128)
                {
                    Map[i] = (byte)Regions.Count;
                }
            }
            Regions.Add((id, shape));
        }
    }

    void FindLines()
    {
        using var ink = drawing.Render(Size, Size, SKColors.White, page =>
        {
            SetFills(Group(page, "regions"), "#FFF");
            Group(page, "lines").Elements().Where(IsLight).Remove();
        });
        using var light = drawing.Render(Size, Size, SKColors.Black, page =>
        {
            var (regions, lines) = (Group(page, "regions"), Group(page, "lines"));
            SetFills(regions, "#000");
            regions.DescendantsAndSelf().Attributes("stroke").Remove();
            regions.SetAttributeValue("stroke", "#000");
            lines.Elements().Where(e => !IsLight(e)).Remove();
        });
        var dark = ink.GetPixelSpan();
        var bright = light.GetPixelSpan();
        for (int i = 0; i < Lines.Length; i++)
        {
            Lines[i] = (byte)Math.Clamp(255 * (255 - dark[i * 4 + 1]) / (255 - Ink.Green), 0, 255);
            Lights[i] = (byte)(bright[i * 4] * Lines[i] / 255);
        }
    }

    static void SetFills(XElement group, string colour)
    {
        foreach (var shape in group.Descendants().Where(e => (string?)e.Attribute("fill") is not (null or "none")))
        {
            shape.SetAttributeValue("fill", colour);
        }
    }

    static bool IsLight(XElement line) =>
        (string?)line.Attribute("fill") is { } fill && SKColor.TryParse(fill, out var colour) && colour == SKColors.White;
}
