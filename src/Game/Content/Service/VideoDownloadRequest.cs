namespace Orvane;

/// <summary>A video that somebody waits for.</summary>
sealed record VideoDownloadRequest(VideoManifestEntry Entry, Action<string> OnComplete, Action<string, string> OnFail, bool ShowPopupErrors)
{
    /// <summary>None before it begins.</summary>
    public WebRequest? www { get; set; }
    public float Progress => www?.Progress ?? 0;

    public bool IsFor(string title) => Entry.Key.Equals(title, StringComparison.OrdinalIgnoreCase);
}
