using System.Globalization;
using System.Xml.Linq;

namespace Orvane;

/// <summary>All videos that there are.</summary>
public sealed record VideoManifest(IReadOnlyList<VideoManifestEntry> entries)
{
    /// <summary>Throws when it is none. Entries whose files would lie elsewhere are left out.</summary>
    public static VideoManifest Parse(byte[] file) =>
        new([.. XmlFile.Read(new MemoryStream(file), nameof(VideoManifest)).Elements("Videos").Elements("Video")
        .Select(video => new VideoManifestEntry((string?)video.Attribute("Key") ?? "",
            (string?)video.Attribute("Type") ?? "", (string?)video.Attribute("Extension") ?? "",
            int.Parse((string?)video.Attribute("Version") ?? "0", CultureInfo.InvariantCulture)))
        .Where(entry => Utility.IsPlainName(entry.FileName))]);

    public VideoManifestEntry? Find(string title) => entries.FirstOrDefault(entry => entry.Key.Equals(title, StringComparison.OrdinalIgnoreCase));
}
