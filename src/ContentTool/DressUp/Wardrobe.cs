using System.Globalization;
using System.Text;
using System.Xml.Linq;
using SkiaSharp;

namespace ContentTool;

/// <summary>
/// "dressup/THEME/theme.xml": who can be dressed, and in what. Each line names a drawing in the folder "wardrobe" beside it; where on the
/// sheet the thing lies is measured there.
/// </summary>
static class Wardrobe
{
    const int Sheet = ColouringPage.Size, Pixels = 256;

    /// <summary>Of the window for a thing that is shown alone, and of the page when it is coloured.</summary>
    const float ShownAlone = 214, LargestShown = .75f, ColouredHeight = .84f;

    /// <summary>All themes and what hangs in their wardrobes.</summary>
    public static readonly string[] Files = ["dressup/*/theme.xml", "dressup/*/wardrobe/*.svg"];

    /// <summary>The element of a line, its folder, the list that it belongs to, and how far in front it lies unless it says so.</summary>
    static readonly (string Line, string Folder, string List, int Layer)[] kinds =
    [
        ("Shoe", "shoes", "Shoes", 2), ("Cloth", "clothes", "Clothes", 3), ("Accessory", "accessories", "Accessories", 4), ("Cap", "caps", "Caps", 5),
        ("Extra", "extras", "ExItem", 6),
    ];

    static readonly KnownWords words = new(new(kinds.Select(kind => KeyValuePair.Create(kind.Line, (string[])["Name", "Layer", "ExId"])))
    {
        ["Theme"] = ["EntranceSprite", "menuOrder", "BackgroundImageName", "ShadowSize", "ShadowPositionOffset", "OverrideCopyCount"],
        ["Character"] = ["Name", "icon", "CharacterCircleIcon"],
    });

    public static IEnumerable<string> DrawingsOf(string theme) => [$"dressup/{NameOf(theme)}/wardrobe/*.svg"];

    /// <summary>The theme's characters, and a file for each with all that fits it.</summary>
    public static IEnumerable<Product> Make(Source source)
    {
        string name = NameOf(source.Path);
        var theme = source.Xml;
        words.Check(source, theme, _ => null);
        var characters = theme.Elements("Character").ToList();
        yield return File($"Data/{name}/Characters",
            new XElement("DressUpTemplates", new XElement("Characters", characters.Select(character => new XElement("DressUpCharacter",
            new XAttribute("Name", Name(character)),
            character.Attribute("CharacterCircleIcon"),
            new XAttribute("Characters", $"Data/{name}/{Name(character)}"))))));
        foreach (var character in characters)
        {
            string body = $"{name}.{Name(character)}.body";
            yield return File($"Data/{name}/{Name(character)}", new XElement("DressUpCharacterVariant",
                new XAttribute("name", Name(character)),
                new XAttribute("characterName", Name(character)),
                new XAttribute("ColoringImagePath", body),
                new XAttribute("BodyLayer", 1),
                new XAttribute("ModelHeight", StickerMesh.Height),
                theme.Attribute("BackgroundImageName"), theme.Attribute("ShadowSize"),
                theme.Attribute("ShadowPositionOffset"), theme.Attribute("OverrideCopyCount"),
                kinds.Select(kind => new XElement(kind.List, theme.Elements(kind.Line).Concat(character.Elements(kind.Line))
                    .Select((line, place) => Thing(source, line, kind, place + 1, body))))));
        }
    }

    /// <summary>
    /// Every body and every thing is a page that can be coloured, though no list of pages has it. All lie in the bundle of their theme.
    /// </summary>
    public static IEnumerable<XElement> Stickers(Source catalogue) =>
        catalogue.With.Keys.Where(path => path.StartsWith("dressup/") && path.EndsWith(".svg"))
        .Order(StringComparer.Ordinal).Select(path => path.Split('/')).Select(path => new XElement("StickerAssetData",
            new XAttribute("StickerID", Path.ChangeExtension(string.Join('.', [path[1], .. path[3..]]), null)),
            new XAttribute("StickerType", "DressUp"),
            new XAttribute("Facing", "Left"),
            new XAttribute("Ip", path[1]),
            new XAttribute("IsFree", false)));

    /// <summary>The lists of all themes: one for the catalogue of what can be dressed, one for the menu.</summary>
    public static IEnumerable<Product> Lists(Source catalogue)
    {
        var themes = catalogue.With.Where(file => file.Key.EndsWith("/theme.xml"))
            .Select(file => (Name: file.Key.Split('/')[1], catalogue.Other(file.Key).Xml))
            .OrderBy(theme => (int?)theme.Xml.Attribute("menuOrder")).ToList();
        yield return File("DataAssets/DressUpTemplateGroups",
            new XElement("DressUpTemplateGroups", new XElement("Datas", themes.Select(theme => new XElement("DressUpTemplateData",
            new XAttribute("Name", theme.Name),
            theme.Xml.Attribute("EntranceSprite"),
            new XAttribute("Data", $"Data/{theme.Name}/Characters"))))));
        yield return File("Data/Catalogue/Manifests/DressUpMenuManifestData",
            new XElement("DressUpMenuManifestSO", new XElement("dressUpMenuAssetData",
            themes.SelectMany(theme => theme.Xml.Elements("Character").Select(character => new XElement("DressUpMenuAssetData",
                new XAttribute("id", $"{theme.Name}.{Name(character)}"),
                new XAttribute("name", Name(character)),
                new XAttribute("characterKey", Name(character)),
                new XAttribute("packKey", theme.Name),
                new XAttribute("isFree", false),
                character.Attribute("icon"),
                new XAttribute("dressUpCharacterVariant", $"Data/{theme.Name}/{Name(character)}")))))));
    }

    static XElement Thing(Source source, XElement line, (string Line, string Folder, string List, int Layer) kind, int serial, string body)
    {
        string theme = NameOf(source.Path), file = $"dressup/{theme}/wardrobe/{kind.Folder}/{Name(line)}.svg";
        var drawing = source.With.GetValueOrDefault(file) ?? throw source.Error(line, $"there is no '{file}'");
        var range = RangeOf(new Drawing(source with { Path = file, Bytes = drawing }));
        float side = MathF.Max(range.Width, range.Height), zoom = MathF.Min(.5f, MathF.Max(range.Height, range.Width / 1.1f) / 2 / ColouredHeight);
        bool isExtra = kind.Line == "Extra";
        return new XElement(isExtra ? "DressUpImageEx" : "DressUpImage",
            new XAttribute("id", Name(line)),
            new XAttribute("SerialNo", serial),
            new XAttribute("isNotAffectOutline", true),
            new XAttribute("ColoringImagePath", $"{theme}.{kind.Folder}.{Name(line)}"),
            new XAttribute("Layer", (int?)line.Attribute("Layer") ?? kind.Layer),
            new XAttribute("range", Text(range.Left, 1 - range.Bottom, range.Width, range.Height)),
            new XAttribute("rectPositionOffset", Text((.5f - range.MidX) * Sheet, (.5f - range.MidY) * Sheet, 0, 0)),
            new XAttribute("scale", Text(MathF.Min(LargestShown, ShownAlone / (side * Sheet)))),
            new XElement("coloringZoomData", new XAttribute("zoomPos", Text(range.MidX - .5f, .5f - range.MidY)),
                new XAttribute("zoomScale", Text(zoom))),
            isExtra ? new XAttribute("RelationImagePath", body) : line.Attribute("ExId"));
    }

    /// <summary>The part of the sheet that is not clear, from its upper left corner.</summary>
    static SKRect RangeOf(Drawing drawing)
    {
        using var picture = drawing.Render(Pixels, Pixels);
        int left = Pixels, top = Pixels, right = 0, low = 0;
        for (int i = 0; i < Pixels * Pixels; i++)
        {
            if (picture.GetPixelSpan()[i * 4 + 3] > 0)
            {
                (left, top) = (Math.Min(left, i % Pixels), Math.Min(top, i / Pixels));
                (right, low) = (Math.Max(right, i % Pixels + 1), Math.Max(low, i / Pixels + 1));
            }
        }
        return new SKRect((float)left / Pixels, (float)top / Pixels, (float)right / Pixels, (float)low / Pixels);
    }

    static Product File(string path, XElement text) => new(path + ".xml", Encoding.UTF8.GetBytes(text.ToString()));

    /// <summary>"dressup/THEME/..." as it is written, "data/THEME/..." as it is packed.</summary>
    static string NameOf(string path) => path.Split('/')[1];

    static string Name(XElement line) => (string?)line.Attribute("Name") ?? "";

    static string Text(params float[] numbers) => string.Join(' ', numbers.Select(n => n.ToString("0.####", CultureInfo.InvariantCulture)));
}
