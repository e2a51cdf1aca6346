using System.Xml.Linq;

namespace Orvane.Data;

/// <summary>The playset table that earlier versions kept as a file. It is read and merged into the catalogue, and never written.</summary>
public sealed class PlaysetManifest
{
    public List<PlaysetData> playsets = [];

    /// <summary>The table that came with the program.</summary>
    public static PlaysetManifest LoadEmbedded() => ManifestFile.LoadEmbedded("Data/PlaysetManifest", nameof(PlaysetManifest), Parse);
    public static PlaysetManifest LoadUser() =>
        ManifestFile.LoadUser(OrvaneDataService.UserPlaysetManifestPath, nameof(PlaysetManifest), nameof(PlaysetManifest), Parse);
    public static PlaysetManifest LoadFromStream(Stream stream) => ManifestFile.Load(stream, nameof(PlaysetManifest), Parse);

    static PlaysetManifest Parse(Stream stream) => new()
    {
        playsets = [.. XmlFile.Read(stream, "PlaysetManifest").Elements("Playsets").Elements("PlaysetData").Select(PlaysetData.Read)],
    };
}
