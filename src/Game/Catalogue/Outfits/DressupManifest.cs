using System.Xml.Linq;

namespace Orvane.Data;

/// <summary>All outfits that the child kept, by body and number. The same key names an outfit's images and its place in playsets.</summary>
public sealed class DressupManifest
{
    public OrderedDictionary<string, DressupData> stickers = [];

    public static string getManifestKey(DressupData outfit) => getManifestKeyByString(outfit.StickerID, outfit.StickerIdx);
    public static string getManifestKeyByString(string stickerID, int stickeIndex) => $"{stickerID}_{stickeIndex}";

    public static DressupManifest LoadUser() =>
        ManifestFile.LoadUser(OrvaneDataService.DressupManifestPath, nameof(StickerManifest), "Sticker Manifest", Parse);
    public static DressupManifest LoadFromStream(Stream stream) => ManifestFile.Load(stream, nameof(StickerManifest), Parse);

    public Task<bool> SaveUser() => Save(OrvaneDataService.DressupManifestPath);

    public Task<bool> Save(string path) => App.Current.Files.Write(path, Encoder());

    /// <summary>Makes a file of the outfits as they are now, whenever it is called.</summary>
    internal Func<byte[]> Encoder()
    {
        var outfits = stickers.Values.ToArray();
        return () => XmlFile.Write(new XElement("DressupManifest", new XElement("Stickers", outfits.Select(o => o.Write()))), XmlFile.Utf8);
    }

    public static void DeleteUserData()
    {
        if (File.Exists(OrvaneDataService.DressupManifestPath))
        {
            File.Delete(OrvaneDataService.DressupManifestPath);
        }
    }

    static DressupManifest Parse(Stream stream)
    {
        var manifest = new DressupManifest();
        var list = XmlFile.Read(stream, "DressupManifest").Element("Stickers") ?? throw new InvalidDataException("there is no list of outfits");
        foreach (var outfit in list.Elements("DressupData").ReadEach(DressupData.Read))
        {
            manifest.stickers[getManifestKey(outfit)] = outfit;
        }
        return manifest;
    }
}
