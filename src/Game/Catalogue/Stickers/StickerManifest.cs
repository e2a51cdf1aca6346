using System.Xml.Linq;

namespace Orvane.Data;

/// <summary>The sticker table that earlier versions kept as a file. It is read and merged into the catalogue, and never written there.</summary>
public sealed class StickerManifest : StickerTable
{
    /// <summary>The table that came with the program.</summary>
    public static StickerManifest LoadEmbedded() => ManifestFile.LoadEmbedded("Data/StickerManifest", nameof(StickerManifest), Parse);
    public static StickerManifest LoadUser() =>
        ManifestFile.LoadUser(OrvaneDataService.UserStickerManifestPath, nameof(StickerManifest), "Sticker Manifest", Parse);
    public static StickerManifest LoadFromStream(Stream stream) => ManifestFile.Load(stream, nameof(StickerManifest), Parse);

    public void Save(string path) => AtomicFile.Write(path, XmlFile.Write(
        new XElement("StickerManifest", new XElement("Stickers", stickers.Values.OfType<StickerData>().Select(s => s.Write()))), XmlFile.Utf8));

    internal static StickerManifest Parse(Stream stream)
    {
        var manifest = new StickerManifest();
        foreach (var element in XmlFile.Read(stream, "StickerManifest").Elements("Stickers").Elements("StickerData"))
        {
            var sticker = StickerData.Read(element);
            manifest.stickers.Add(sticker.StickerID, sticker);
        }
        return manifest;
    }
}
