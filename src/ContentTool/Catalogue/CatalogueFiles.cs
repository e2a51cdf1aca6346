/*
 * Turns the drawings and "catalogue.xml" into the XML lists of stickers, pages, packs, franchises
 * and worlds. The constructor does the groundwork in a fixed order: it sorts the drawings by kind,
 * notes which lie in bundles, checks the catalogue against them and adds the pages that it doesn't
 * name. Make then builds the products from this shared state, joined by the lists of Wardrobe.
 * Places in the catalogue become order numbers, so moving a line there changes the output. A
 * contradiction between drawings and catalogue stops the work with an error at the line concerned.
 */
using System.Text;
using System.Xml.Linq;

namespace ContentTool;

/// <summary>
/// The program's lists of pages, stickers, packs and franchises. The drawings that are there make the records; "catalogue.xml" puts them into
/// packs and in order. A page that it doesn't name comes last in a pack of its franchise.
/// </summary>
sealed class CatalogueFiles
{
    const string Playsets = "playsets/*/playset.xml";
    const string BrandPictures = "pictures/brands/";
    const string MirrorMask = ".mirror", PlaysetDrawings = ".PlaysetDrawings.";

    public static readonly string[] Drawings =
        [Playsets, "pages/*.svg", "stickers/*.svg", "props/*.svg", "pictures/franchises/*.svg",
            BrandPictures + "*.svg", "bundles/*/pages/*.svg", "bundles/*/stickers/*.svg",
            "playsets/*/pages/*.svg", "playsets/*/stickers/*.svg", .. Wardrobe.Files];

    static readonly KnownWords words = new(new()
    {
        ["Catalogue"] = [],
        ["Franchise"] = ["Key", "BrandKey", "PlaysetFilter"],
        ["Pack"] = ["Key", "PackName", "BrandKey"],
        ["Page"] = ["Id", "Facing", "Type", "IsNew"],
        ["Sticker"] = ["Id", "Facing", "Type"],
    });

    readonly Source source;
    readonly XElement catalogue;
    /// <summary>
    /// Ids by the first folder of their path in the pack, such as "pages" or "props". A kind
    /// without drawings gives an empty sequence, so nobody has to check for it.
    /// </summary>
    readonly ILookup<string, string> drawn;
    /// <summary>
    /// The catalogue's own lines by id. Pages that AddUnnamedPages adds don't get in here, so
    /// Sticker uses its defaults for them.
    /// </summary>
    readonly Dictionary<string, XElement> lines = [];

    /// <summary>
    /// Filled by TakeOutOfBundle while the constructor builds the lookup, so it is complete before
    /// any record asks whether its drawing is free.
    /// </summary>
    readonly HashSet<string> inBundles = [];

    CatalogueFiles(Source source)
    {
        this.source = source;
        catalogue = source.Xml;
        // The catalogue has to be set by now, because TakeOutOfBundle names it in its error.
        // Ordinal sorting gives the same order on every machine, and it decides where unnamed
        // pages and stickers come.
        drawn = source.With.Keys.Where(path => path.EndsWith(".svg") && !path.StartsWith("dressup/"))
            .Order(StringComparer.Ordinal).Select(TakeOutOfBundle).ToLookup(path => path[..path.IndexOf('/')], Placement.IdOf);
        words.Check(source, catalogue, attribute => attribute switch
        {
            "BrandKey" => [.. source.With.Keys.Where(path => path.StartsWith(BrandPictures)).Select(path => Path.GetFileNameWithoutExtension(path)!)],
            "Facing" => ["Left", "Right"],
            "IsNew" => ["true"],
            "Type" => ["Sticker", "StylizedPage", "Prop", "DressUp"],
            _ => null,
        });
        foreach (var line in catalogue.Descendants().Where(e => e.Attribute("Id") != null))
        {
            string id = Id(line);
            // A Page needs a drawing among the pages, while any other line is content with one
            // among the pages, stickers or props.
            if (!drawn["pages"].Contains(id) && (line.Name == "Page" || !drawn["stickers"].Concat(drawn["props"]).Contains(id)))
            {
                throw source.Error(line, $"there is no drawing of '{id}'");
            }
            // Ids are unique over the whole catalogue, so a Page and a Sticker can't share one
            // either.
            if (!lines.TryAdd(id, line))
            {
                throw source.Error(line, $"'{id}' is named twice");
            }
        }
        // Comes after the loop, since it adds to the tree that the loop walks through, and needs
        // all named ids to tell which pages are missing.
        AddUnnamedPages();
    }

    /// <summary>
    /// An iterator: the catalogue is read and checked only when the first product is asked for.
    /// </summary>
    public static IEnumerable<Product> Make(Source source)
    {
        var files = new CatalogueFiles(source);
        yield return File("Manifests/StickerManifestData", "StickerManifestSO",
            "stickersSaveList", files.Stickers().Concat(Wardrobe.Stickers(source)));
        yield return File("ColoringPages/ColoringPages", "ColoringPageSO", "ColoringPages", files.Pages());
        yield return File("ColoringPacks/ColoringPacks", "ColoringPackSO", "ColoringPacks", files.Packs());
        yield return File("IpData/IpData", "IpDataSO", "IpData", files.Franchises());
        // This list is a single attribute, with the paths of the worlds' records separated by ";
        // ".
        yield return File("Manifests/PlaysetManifestData", new XElement("PlaysetManifestSO", new XAttribute("playsets", files.PlaysetRecords())));
        yield return new Product("Data/StickerManifest.xml",
            Text(new XElement("StickerManifest", new XElement("Stickers", files.Stickers().Select(files.OlderRecord)))));
        yield return new Product("IAP/PurchasablesContentCount.xml",
            Text(new XElement("PurchasablesContentCount", new XElement("ContentCount", files.ContentCounts()))));
        foreach (var list in Wardrobe.Lists(source))
        {
            yield return list;
        }
    }

    /// <summary>The records of the worlds' own folders, in the order of the menu.</summary>
    string PlaysetRecords()
    {
        var worlds = source.With.Keys.Where(path => path.EndsWith("/playset.xml")).ToDictionary(path => path.Split('/')[1], source.Other);
        foreach (var (folder, file) in worlds)
        {
            // The folder "playsets/kavuro" asks for an id that ends in ".Playsets.kavuro".
            string end = ".Playsets." + folder;
            if (((string?)file.Xml.Attribute("playsetID"))?.EndsWith(end) != true)      // a copied folder would open the world from which it comes
            {
                throw file.Error(file.Xml, $"its playsetID has to end in '{end}'");
            }
        }
        // A world without a usable menuOrder counts as 0 and so comes before those with a positive
        // one; equal numbers go by folder name.
        return string.Join("; ", worlds.OrderBy(world => MenuOrder(world.Value.Xml)).ThenBy(world => world.Key, StringComparer.Ordinal)
            .Select(world => $"Data/{world.Key}/playset"));

        // whoever reads the record refuses what is no number
        static int MenuOrder(XElement record) => int.TryParse((string?)record.Attribute("menuOrder"), out int order) ? order : 0;
    }

    /// <summary>Every page is a sticker too; others have no page.</summary>
    IEnumerable<XElement> Stickers()
    {
        // Pages come first in catalogue order, with the unnamed ones already in their packs. Union
        // drops an id that comes again, so a drawing that is both page and sticker gives one
        // record.
        var pages = catalogue.Descendants("Page").Select(Id).ToList();
        var others = drawn["pages"].Where(id => id.Contains(PlaysetDrawings)).Concat(drawn["stickers"]).Concat(drawn["props"]);
        return pages.Union(others).Select(id => Sticker(id, drawn["props"].Contains(id) ? "Prop" : "Sticker"));
    }

    /// <summary>
    /// For "A.B.PlaysetDrawings.c" the type is fixed and Ip is "A.B"; for "A.B.c" Ip is only "A",
    /// and the catalogue's Type goes before the one passed in. IsNew counts by being there,
    /// whatever its value.
    /// </summary>
    XElement Sticker(string id, string type)
    {
        var line = lines.GetValueOrDefault(id);
        int playset = id.IndexOf(PlaysetDrawings);
        return new XElement("StickerAssetData",
            new XAttribute("StickerID", id),
            new XAttribute("StickerType", playset > 0 ? "PlaysetDrawing" : (string?)line?.Attribute("Type") ?? type),
            new XAttribute("Facing", (string?)line?.Attribute("Facing") ?? "Left"),
            new XAttribute("Ip", playset > 0 ? id[..playset] : FranchiseOf(id)),
            new XAttribute("IsFree", !inBundles.Contains(id)),
            new XAttribute("HasMirrorMask", drawn["pages"].Contains(id + MirrorMask)),
            new XAttribute("IsColoringPageNewlyUnlocked", line?.Attribute("IsNew") != null));
    }

    /// <summary>The same in the form of the older table.</summary>
    XElement OlderRecord(XElement sticker) => new("StickerData",
        new XAttribute("ID", (string)sticker.Attribute("StickerID")!),
        new XAttribute("Type", (string)sticker.Attribute("StickerType")!),
        sticker.Attribute("Facing"),
        new XAttribute("Free", (bool)sticker.Attribute("IsFree")!),
        sticker.Attribute("HasMirrorMask"),
        new XAttribute("Tags", (string)sticker.Attribute("Ip")!),
        sticker.Attribute("IsColoringPageNewlyUnlocked"));

    /// <summary>A franchise counts as stylised when all its pages are.</summary>
    IEnumerable<XElement> ContentCounts() => catalogue.Elements("Franchise").Select(Key).Select(franchise => new XElement("PurchasableContentCount",
        new XAttribute("ProductId", franchise),
        new XAttribute("IsStylised", catalogue.Descendants("Page").Where(page => FranchiseOf(Id(page)) == franchise).ToList() is { Count: > 0 } pages
            && pages.TrueForAll(page => (string?)page.Attribute("Type") == "StylizedPage"))));

    /// <summary>
    /// The place starts at 0 again in each pack and serves for both orders. A page's franchise
    /// comes from its id and not from its pack, so one pack can hold pages of several franchises.
    /// </summary>
    IEnumerable<XElement> Pages() => catalogue.Elements("Pack").SelectMany(pack => pack.Elements("Page").Select((page, place) =>
    {
        string id = Id(page), franchise = FranchiseOf(id);
        var line = catalogue.Elements("Franchise").FirstOrDefault(f => Key(f) == franchise)
            ?? throw source.Error(page, $"there is no <Franchise Key=\"{franchise}\">");
        return new XElement("ColoringPage",
            new XAttribute("PageKey", id),
            new XAttribute("PageXmlId", id),
            new XAttribute("PackKey", Key(pack)),
            new XAttribute("IsFree", !inBundles.Contains(id)),
            new XAttribute("CharacterFilter", franchise),
            new XAttribute("PlaysetCharacterFilter", (string?)line.Attribute("PlaysetFilter") ?? "char_" + franchise),
            new XAttribute("StickerOrder", place),
            new XAttribute("UnlockOrder", place));
    }));

    /// <summary>
    /// Attributes that the catalogue leaves out are null here, and XElement skips null content, so
    /// the record lacks them too.
    /// </summary>
    IEnumerable<XElement> Packs() => catalogue.Elements("Pack").Select((pack, place) => new XElement("ColoringPack",
        new XAttribute("PackKey", Key(pack)),
        pack.Attribute("PackName"),
        pack.Attribute("BrandKey"),
        new XAttribute("Priority", place)));

    /// <summary>Those of which there are a page and a face for their button.</summary>
    IEnumerable<XElement> Franchises() => catalogue.Elements("Franchise")
        .Select(franchise => (Line: franchise, Packs: catalogue.Elements("Pack")
            .Where(pack => pack.Elements().Any(page => FranchiseOf(Id(page)) == Key(franchise)))))
        .Where(franchise => franchise.Packs.Any() && drawn["pictures"].Contains("franchises." + Key(franchise.Line)))
        .Select((franchise, place) => new XElement("IpData",
            new XAttribute("IpKey", Key(franchise.Line)),
            new XAttribute("PackFilters", string.Join(';', franchise.Packs.Select(Key))),
            franchise.Line.Attribute("BrandKey"),
            new XAttribute("IpMenuOrder", place),
            new XAttribute("MainMenuOrder", place + 1)));

    /// <summary>Notes that a drawing lies in a bundle, which has to be the one that the program will ask for.</summary>
    /// <returns>Its path in the pack.</returns>
    string TakeOutOfBundle(string authored)
    {
        var file = Placement.Of(authored);
        if (file.Bundle != null)
        {
            // The bundle follows from the page's id alone, as the program will work it out, so a
            // drawing in any other bundle is an error.
            string id = Placement.IdOf(file.Path), asked = Placement.BundleOfPage(id);
            inBundles.Add(id);
            return file.Bundle == asked ? file.Path : throw source.Error(catalogue, $"'{authored}' belongs into the bundle '{asked}'");
        }
        return file.Path;
    }

    void AddUnnamedPages()
    {
        // Mirror masks only belong to another page, and the worlds' drawings are stickers without
        // a page, so neither is added.
        foreach (string id in drawn["pages"].Where(id => !lines.ContainsKey(id) && !id.EndsWith(MirrorMask) && !id.Contains(PlaysetDrawings)))
        {
            // The first page of the franchise in the catalogue decides the pack. Pages added
            // earlier come after it, so all unnamed pages of a franchise end up together, in the
            // order of the drawings.
            var neighbour = catalogue.Elements("Pack").Elements("Page").FirstOrDefault(page => FranchiseOf(Id(page)) == FranchiseOf(id))
                ?? throw source.Error(catalogue, $"the page '{id}' is in no <Pack>, nor is another one of its franchise");
            neighbour.Parent!.Add(new XElement("Page", new XAttribute("Id", id)));
        }
    }

    static Product File(string path, string type, string list, IEnumerable<XElement> records) =>
        File(path, new XElement(type, new XElement(list, records)));

    static Product File(string path, XElement text) => new($"Data/Catalogue/{path}.xml", Text(text));

    /// <summary>
    /// ToString writes no XML declaration, and without one a parser takes the bytes as UTF-8, which
    /// they are.
    /// </summary>
    static byte[] Text(XElement text) => Encoding.UTF8.GetBytes(text.ToString());

    /// <summary>
    /// "kelvaru.Pack1.zebra" belongs to "kelvaru"; an id without a dot is its own franchise.
    /// </summary>
    static string FranchiseOf(string id) => id.Split('.')[0];
    /// <summary>
    /// Expects the attribute to be there. Franchises splits the id of every child of a Pack, so
    /// each of them needs one.
    /// </summary>
    static string Id(XElement line) => (string)line.Attribute("Id")!;
    static string Key(XElement line) => (string?)line.Attribute("Key") ?? "";
}
