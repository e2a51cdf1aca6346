/*
 * Takes the files of the built-in asset pack and overwrites its catalogue XML and button pictures
 * with generated ones. Build runs once, behind a Lazy, and each read of Pack wraps the same bytes
 * in a new AssetPack.
 */
using System.Text;
using System.Xml.Linq;

namespace Game.Tests.Menus;

/// <summary>
/// The program's content with more than its rows can hold: franchises "ip0" to "ip19" and packs "pack0" to "pack13".
/// "pack0" has all real pages; "pack1" none; each of the others two, of the franchise of its number.
/// </summary>
static class LargeCatalogue
{
    static readonly Lazy<byte[]> bytes = new(Build);

    public static AssetPack Pack => new(bytes.Value);

    static byte[] Build()
    {
        using var builtIn = TestApp.BuiltIn;
        // Keys ignore case, so the writes below replace a built-in file even where its path is
        // spelt in another case.
        var files = builtIn.Paths.ToDictionary(path => path, path => builtIn.Read(path)!, StringComparer.OrdinalIgnoreCase);
        const string pagesFile = "Data/Catalogue/ColoringPages/ColoringPages.xml";
        string[] pages = [.. XDocument.Parse(Encoding.UTF8.GetString(files[pagesFile])).Descendants().Attributes("PageXmlId").Select(id => id.Value)];

        // Pack i takes the pages at 2i and 2i + 1: pack2 has those at 4 and 5, pack13 those at 26
        // and 27. They are listed a second time, as pack0 has them too.
        Write(pagesFile, "ColoringPageSO", "ColoringPages", pages.Select(id => Page(id, 0))
            .Concat(Enumerable.Range(2, 12).SelectMany(i => pages.Skip(2 * i).Take(2).Select(id => Page(id, i)))));
        Write("Data/Catalogue/ColoringPacks/ColoringPacks.xml", "ColoringPackSO", "ColoringPacks",
            Enumerable.Range(0, 14).Select(i => $"""<Pack PackKey="pack{i}" Priority="{i}" BrandKey="{(i is 2 or 3 ? "torvex" : "halcyra")}" />"""));
        // ip14 to ip19 name a pack that the list above doesn't have, which leaves them pack0.
        Write("Data/Catalogue/IpData/IpData.xml", "IpDataSO", "IpData",
            Enumerable.Range(0, 20).Select(i => $"""<Ip IpKey="ip{i}" PackFilters="pack{i};pack0" IpMenuOrder="{i}" MainMenuOrder="{i}" />"""));
        for (int i = 0; i < 20; i++)
        {
            files[$"Sprites/buttons/category/category_button_pack{i}.png"] = files[$"Sprites/buttons/ip/ip_button_pack{i}.png"]
                = files[$"Sprites/buttons/ip/ip{i}.png"] = files["Sprites/buttons/ip/more.png"];
        }
        // Must come after the loop, which would put the picture back.
        files.Remove("Sprites/buttons/ip/ip5.png");

        string file = Path.GetTempFileName();
        AssetPack.Write(file, files.Select(f => (f.Key, f.Value)));
        byte[] pack = File.ReadAllBytes(file);
        File.Delete(file);
        return pack;

        static string Page(string id, int i) => $"""<Page PageKey="{id}" PageXmlId="{id}" PackKey="pack{i}" CharacterFilter="ip{i}" />""";

        void Write(string path, string type, string list, IEnumerable<string> records) =>
            files[path] = Encoding.UTF8.GetBytes($"<{type}><{list}>{string.Concat(records)}</{list}></{type}>");
    }
}
