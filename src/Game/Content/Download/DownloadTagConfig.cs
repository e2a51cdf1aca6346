namespace Orvane;

/// <summary>Short names for folders of content that are wanted as a whole.</summary>
public static class DownloadTagConfig
{
    public static IReadOnlyDictionary<string, string> Tags { get; } = new Dictionary<string, string> { ["global_thumbnails"] = "Thumbnails" };
}
