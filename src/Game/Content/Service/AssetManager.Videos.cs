/*
 * Keeps a manifest of videos and downloads those asked for, one at a time. DownloadVideoAsync
 * answers at once for a title that is unknown or already there, and otherwise queues a request
 * once the prompts are passed. ServeVideos moves the first of the queue into _currentRequest and
 * starts DownloadVideo, which checks connection, length and disk space before Transfer fetches the
 * file. EndVideo empties _currentRequest and hands back the failure callback, so the place is free
 * before the caller hears of the end.
 */
using System.Globalization;
using System.Xml;

namespace Orvane;

/// <summary>Videos, fetched one after the other. This program has none: the switch is off, and every title is unknown.</summary>
public sealed partial class AssetManager
{
    const string videoManifestFileName = "VideoManifest.xml";
    const float secondsBetweenRefreshes = 3600;

    readonly List<VideoDownloadRequest> _downloadRequests = [];
    VideoDownloadRequest? _currentRequest;
    Routine? download;
    VideoManifest? _videoManifest;

    public bool SupportRawVideoFiles { get; set; } = true;

    static string LocalManifest => $"{Utility.GetLocalFolderPathSaveVideo}/{videoManifestFileName}";

    public bool IsVideoAvailable(string videoTitle) => Find(videoTitle) is { } entry && (entry.IsEmbedded || File.Exists(entry.GetPath()));

    public float GetVideoDownloadProgress(string videoTitle)
    {
        if (RequestFor(videoTitle) is { } request)
        {
            return request.Progress;
        }
        Log.Warning($"[AssetManager] no download request found for video [{videoTitle}]");
        return 0;
    }

    /// <summary>
    /// An unknown title gives an empty string. A known one gives its path whether or not the file
    /// has come yet.
    /// </summary>
    public string GetVideoPath(string videoTitle) => Find(videoTitle) is not { } entry ? ""
        : entry.IsEmbedded ? $"{Utility.BuiltInContentFolder}/{videoTitle}.{entry.Extension}" : entry.GetPath();

    /// <summary>
    /// Asks the manifest directly instead of through Find, so an unknown title is Invalid without a
    /// warning in the log. Requests are looked at before the disk: a title still queued is
    /// DownloadPending even if its file exists.
    /// </summary>
    public VideoDownloadState GetVideoState(string videoTitle) => _videoManifest?.Find(videoTitle) is not { } entry ? VideoDownloadState.Invalid
        : _currentRequest?.IsFor(videoTitle) == true ? VideoDownloadState.Downloading
        : RequestFor(videoTitle) != null ? VideoDownloadState.DownloadPending
        : entry.IsEmbedded || File.Exists(entry.GetPath()) ? VideoDownloadState.Available : VideoDownloadState.NotDownloaded;

    public void DownloadVideoAsync(string videoTitle, Action<string> onComplete, Action<string, string> onFail, bool showPopupErrors = true)
    {
        if (Find(videoTitle) is not { } entry)
        {
            onFail(videoTitle, "No such video in manifest");
        }
        else if (entry.IsEmbedded || File.Exists(entry.GetPath()))
        {
            onComplete(videoTitle);
        }
        else if (_currentRequest?.IsFor(videoTitle) != true)
        {
            // The request is added only when the prompts are passed, perhaps after a dialog, so
            // the queue follows the order of the answers and not of the calls.
            CanDownloadWithPrompt(largeFile: true,
                onYes: () => _downloadRequests.Add(new VideoDownloadRequest(entry, onComplete, onFail, showPopupErrors)),
                onNo: () => onFail(videoTitle, "No Wifi"));
        }
    }

    /// <param name="failMessage">What its caller hears.</param>
    public void ClearCurrentRequest(string? failMessage = null)
    {
        // The routine is stopped before its transfer is disposed, so that it doesn't go on working
        // with it.
        download?.Stop();
        _currentRequest?.www?.Dispose();
        // EndVideo returns null when nothing is running, and then nobody is called.
        EndVideo()?.Invoke(failMessage ?? "Cancelled");
    }

    public void ClearDownloadQueue()
    {
        // The callbacks run over a copy with the queue already empty, so a request that one of
        // them adds stays queued and isn't cancelled with the others.
        var waiting = _downloadRequests.ToArray();
        _downloadRequests.Clear();
        Array.ForEach(waiting, request => request.OnFail(request.Entry.Key, "Cancelled"));
    }

    public void PrintDownloadQueue()
    {
        Log.Warning("---- Video Download Queue ----");
        _downloadRequests.ForEach(request => Log.Warning($"-> [{request.Entry.Key}]"));
        Log.Warning("------------------------------");
    }

    VideoManifestEntry? Find(string title)
    {
        var entry = _videoManifest?.Find(title);
        if (entry == null)
        {
            Log.Warning($"[AssetManager] no manifest entry found for video [{title}]");
        }
        return entry;
    }

    /// <summary>
    /// The running request has left the queue, so both places have to be searched.
    /// </summary>
    VideoDownloadRequest? RequestFor(string title) =>
        _currentRequest?.IsFor(title) == true ? _currentRequest : _downloadRequests.Find(request => request.IsFor(title));

    void LoadVideoManifest()
    {
        // A manifest saved by an earlier refresh goes before the built-in one.
        _videoManifest = ReadManifest(File.Exists(LocalManifest) ? LocalManifest : $"{Utility.BuiltInContentFolder}/{videoManifestFileName}");
        StartRoutine(RefreshVideoManifest());
    }

    static VideoManifest ReadManifest(string path)
    {
        try
        {
            return VideoManifest.Parse(AtomicFile.Read(path));
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException or XmlException
            or InvalidDataException or FormatException or OverflowException)
        {
            Log.Error("Error deserializing VideoManifest with error " + error.Message);
            // With an empty manifest every title is unknown until a refresh brings a readable one.
            return new VideoManifest([]);
        }
    }

    IEnumerator RefreshVideoManifest()
    {
        while (!Utility.IsBuiltInFolderLoad)
        {
            if (ConnectionState == ConnectionState.Ready)
            {
                using var request = WebRequest.Download(Utility.GetAssetBundleServerURL(rawfile: true) + videoManifestFileName, LocalManifest,
                    draft => VideoManifest.Parse(File.ReadAllBytes(draft)));
                yield return request;
                if (request.Error == null)
                {
                    ValidateVideoManifest(ReadManifest(LocalManifest));
                }
                else
                {
                    Log.Error("Failed to download video manifest: " + AssetBundleDownloadOperation.FailureOf(request));
                }
            }
            // The wait also follows a failed attempt or one skipped for lack of a connection, so
            // the next try comes 3600 seconds later in those cases too.
            yield return Wait.Seconds(secondsBetweenRefreshes);
        }
    }

    /// <summary>Files of earlier versions go.</summary>
    void ValidateVideoManifest(VideoManifest manifest)
    {
        // Version 2 before and 3 now deletes the file; 3 and 3 keeps it. A title the old manifest
        // lacks compares with null, which is false, so its file stays.
        foreach (var entry in manifest.entries.Where(entry => _videoManifest?.Find(entry.Key)?.Version < entry.Version
            && File.Exists(entry.GetPath())))
        {
            File.Delete(entry.GetPath());
        }
        // Replaced only after the loop, because the filter reads the old versions from this field
        // while the loop runs.
        _videoManifest = manifest;
    }

    /// <summary>
    /// Each call starts one download at most and does nothing while one is running, so it has to be
    /// called again for the queue to move on.
    /// </summary>
    void ServeVideos()
    {
        if (_currentRequest != null || _downloadRequests is not [var next, ..])
        {
            return;
        }
        _downloadRequests.RemoveAt(0);
        // A title can be queued twice, as DownloadVideoAsync compares it only with the running
        // request. The second then finds the file of the first and completes without a transfer.
        if (File.Exists(next.Entry.GetPath()))
        {
            next.OnComplete(next.Entry.Key);
            return;
        }
        _currentRequest = next;
        download = StartRoutine(DownloadVideo(next));
    }

    /// <returns>What tells its caller that it has failed.</returns>
    Action<string>? EndVideo()
    {
        // Kept in a local, since the callback needs the request after the field is cleared. The
        // caller of this method chooses when to report, and with which message.
        var request = _currentRequest;
        (_currentRequest, download) = (null, null);
        return request == null ? null : message => request.OnFail(request.Entry.Key, message);
    }

    IEnumerator DownloadVideo(VideoDownloadRequest request)
    {
        if (ConnectionState is not ConnectionState.Ready and var state)
        {
            // The state is NoConnection or UserOptedOut here. Only the first shows an error;
            // opting out is reported to the caller alone.
            EndAllDownloads(request, state == ConnectionState.NoConnection ? DialogString.ErrorNoInternetConnection : null,
                state == ConnectionState.NoConnection ? "Wifi Unavailable" : "User Opted Out");
            yield break;
        }
        string address = Utility.GetAssetBundleServerURL(rawfile: true) + request.Entry.FileName;
        var head = WebRequest.Head(address);
        // Counts the frame time, so a server that doesn't answer holds the queue no longer than
        // timeOut. Leaving the loop with IsDone still false means that the time ran out.
        for (float waited = 0; !head.IsDone && waited <= AssetBundleDownloadOperation.timeOut; waited += App.Clock.Delta)
        {
            yield return null;
        }
        if (!head.IsDone || head.Error != null)
        {
            Log.Error("Failed to get head request: " + head.Error);
            EndAllDownloads(request, head.IsDone ? DialogString.ErrorGenericDownload : DialogString.ErrorNoInternetConnection,
                head.IsDone ? AssetBundleDownloadOperation.FailureOf(head) : "Connection timed out");
            head.Dispose();
            yield break;
        }
        // NumberStyles.None allows digits only: "1200" passes, while "+1200", "1,200" and a
        // missing header fail.
        if (!long.TryParse(head.Header("Content-Length"), NumberStyles.None, CultureInfo.InvariantCulture, out long length))
        {
            bool isThere = head.Header("Content-Length") != null;
            Log.Error($"Malformed head request: {(isThere ? "invalid [Content-Length] header" : "No [Content-Length] header")}");
            EndVideo()?.Invoke(isThere ? "Malformed head request: invalid [Content-Length] header" : "Invalid Header Response");
            ShowError(request, DialogString.ErrorGenericDownload);
            yield break;
        }
        // A tenth is kept in reserve: a video of 100 MB needs about 110 MB of free space.
        if (length * 1.1f > (float)FileSystemUtils.GetFreeDiskSpaceBytes())
        {
            EndAllDownloads(request, DialogString.ErrorInsufficientDiskSpace_Download, "Insufficient Space");
            yield break;
        }
        yield return Transfer(request, address, length);
    }

    IEnumerator Transfer(VideoDownloadRequest request, string address, long length)
    {
        var transfer = request.www = WebRequest.Download(address, request.Entry.GetPath(), _ => { }, length);
        float waited = 0, before = 0;
        while (!transfer.IsDone && waited <= AssetBundleDownloadOperation.timeOut)
        {
            // Progress that moves while the connection is Ready sets the wait back to 0, so
            // timeOut limits a standstill and not the whole transfer. Without a Ready connection
            // the time adds up even if the progress still moves.
            waited = transfer.Progress != before && ConnectionState == ConnectionState.Ready ? 0 : waited + App.Clock.Delta;
            before = transfer.Progress;
            yield return null;
        }
        bool timedOut = !transfer.IsDone;
        transfer.Dispose();
        // Ends the request before a callback runs, so that OnComplete can ask GetVideoState
        // without finding the title still Downloading.
        var fail = EndVideo();
        if (!timedOut && transfer.Error == null)
        {
            request.OnComplete(request.Entry.Key);
            yield break;
        }
        ShowError(request, timedOut ? DialogString.ErrorConnectionTimeout : DialogString.ErrorGenericDownload);
        if (timedOut && request.ShowPopupErrors)
        {
            // After a timeout that the user was shown, the waiting requests hear "Cancelled"
            // before this one hears its own reason. A request without popups leaves the queue as
            // it is.
            ClearDownloadQueue();
        }
        fail?.Invoke(!timedOut ? AssetBundleDownloadOperation.FailureOf(transfer)
            : request.ShowPopupErrors ? "Connection timed out" : "Unknown Error");
    }

    /// <summary>What stands in the way of this one stands in the way of all, bundles too.</summary>
    void EndAllDownloads(VideoDownloadRequest request, DialogString? dialog, string message)
    {
        if (dialog is { } text)
        {
            ShowError(request, text);
        }
        // Ended before the rest is cleared, so its caller hears the real reason and
        // _currentRequest is already empty when ClearAllDownloads runs.
        EndVideo()?.Invoke(message);
        ClearAllDownloads();
    }

    static void ShowError(VideoDownloadRequest request, DialogString text)
    {
        if (request.ShowPopupErrors)
        {
            Dialogs.ShowError(text.GetLocalisedString());
        }
    }
}
