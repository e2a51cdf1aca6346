/*
 * Sends the log as a compressed archive to a server, one upload at a time. A subscription to
 * UploadBugReport starts the Upload routine, which checks the conditions, waits for the remote
 * configuration, compresses the log and hands over to PrepareFile, which posts the archive and
 * answers the subscriber. The two routines share fileObserver, which is set while an upload runs,
 * and filename and destpath, which must be filled before PrepareFile begins. SetUpData decides
 * whether sending is on, at the start and again after each configuration update.
 */
using System.Reactive.Disposables;
using System.Reactive.Linq;

namespace Wrenfield.Logs;

/// <summary>
/// Packs the log and posts it to support's server, under the identifier that the family has got from support. Without an address in the
/// build's configuration, without an identifier or with the maker's switch off, nothing is sent.
/// </summary>
public sealed class FileSystemService : Singleton<FileSystemService>, IFileSystemService
{
    const string _sKey_FileSystemLogEnabled = "Common.Support.FileSystemLog.Enabled";
    /// <summary>
    /// 2 &lt;&lt; 20 is 2,097,152 bytes; a log of exactly that size still passes.
    /// </summary>
    const int LargestLog = 2 << 20;

    string mUUID = "", filename = "", savepath = "", destpath = "";
    bool mEnabled, remoteConfigReady;
    IObserver<bool>? fileObserver;
    FileSystemLog fileSystemLog = null!;

    /// <summary>
    /// Asks for the identifier on first use and keeps the first answer that is not empty.
    /// </summary>
    public string Uuid => mUUID = mUUID == "" ? SupportIdentifierService.GetUUID() : mUUID;
    public bool IsEnabled { get => mEnabled; set => mEnabled = value; }
    public bool IsSandbox { get; set; }

    /// <summary>The server's name. Only one on this machine may be given with "http://".</summary>
    public string baseUri { get; set; } = "";

    /// <summary>
    /// Each subscription starts its own routine. Unsubscribing does not stop it: the upload runs on
    /// to its end.
    /// </summary>
    public IObservable<bool> UploadBugReport() => Observable.Create<bool>(observer =>
    {
        StartRoutine(Upload(observer));
        return Disposable.Empty;
    });

    protected override void OnInitialize()
    {
        baseUri = Addresses.SupportLog;
        fileSystemLog = FileSystemLog.Instance;
        base.OnInitialize();
    }

    protected override void OnBegin()
    {
        if (ServiceContainer.HasService<IRemoteConfig>())
        {
            GetService<IRemoteConfig>()!.RemoteConfigUpdatedEvent += RemoteConfigSvc_RemoteConfigUpdatedEvent;
        }
        SetUpData();
    }

    protected override void OnTeardown()
    {
        if (ServiceContainer.HasService<IRemoteConfig>())
        {
            GetService<IRemoteConfig>()!.RemoteConfigUpdatedEvent -= RemoteConfigSvc_RemoteConfigUpdatedEvent;
        }
        base.OnTeardown();
    }

    void RemoteConfigSvc_RemoteConfigUpdatedEvent(IRemoteConfig config)
    {
        remoteConfigReady = true;
        SetUpData();
    }

    /// <summary>
    /// An update overwrites whatever was set through IsEnabled. Before the first one the method
    /// stops early, so GetService below is reached only once the service has raised its event.
    /// </summary>
    void SetUpData()
    {
        if (!remoteConfigReady)
        {
            Log.Warning("Unable to read FileSystemService config. Invalid Remote service.");
            return;
        }
        // A missing key counts as on; only a value of false that was found turns sending off.
        mEnabled = !GetService<IRemoteConfig>()!.TryGetValue(_sKey_FileSystemLogEnabled, out bool on) || on;
        if (mEnabled && HasIdentifier)
        {
            Log.Info($"FileSystemService::OnInitialize - initializing with UUID: {mUUID}.");
        }
    }

    bool HasIdentifier => Uuid is not ("" or "unknown");

    IEnumerator Upload(IObserver<bool> observer)
    {
        string host = baseUri.Contains("://") ? baseUri : $"https://{baseUri}";
        // The first test that fails names the problem. && binds tighter than ||, so a scheme other
        // than https passes only for a loopback host. HasIdentifier also fills mUUID, which the
        // upload address needs later.
        string? problem = fileObserver != null ? "Upload in progress"
            : Network.ReachabilityOf(host) == Reachability.None ? "Internet Error"
            : baseUri == "" || !Uri.TryCreate(host, UriKind.Absolute, out var address)
            || address.Scheme != Uri.UriSchemeHttps && !address.IsLoopback ? "Invalid URL"
            : !mEnabled || !HasIdentifier ? "Invalid UUID"
            : null;
        savepath = fileSystemLog.Path;
        if (problem == null)
        {
            // A missing log counts as 0 bytes and passes the size check.
            long size = File.Exists(savepath) ? new FileInfo(savepath).Length : 0;
            Log.Info($"FileSystemService::PrepareFile - GetFile from location {savepath} and Size {SizeText(size)}");
            problem = size > LargestLog ? "File Size too big" : null;
        }
        if (problem != null)
        {
            observer.OnError(new InvalidOperationException(problem));
            yield break;
        }
        fileObserver = observer;
        // IsEnabled can be set from outside before the configuration has come, so the checks above
        // may pass too early. As fileObserver is already set, another subscriber is refused during
        // this wait.
        yield return Wait.Until(() => remoteConfigReady);
        filename = $"file-{App.Product.Identifier}{Archiver.Archiver.Extension}";
        destpath = Path.Combine(App.DataFolder, filename);
        try
        {
            // The log lets go of its file before it is compressed; the next line that is logged
            // opens it again.
            fileSystemLog.DisposeFileStream();
            Archiver.Archiver.Compress(savepath, destpath, replaceExisting: true);
        }
        catch (Exception error)
        {
            Log.Error($"FileSystemService::PrepareFile - An unhandled exception of type '{error.GetType().Name}' occured trying to compress log file. Message: '{error.Message}'.");
            Log.Error($"FileSystemService::PrepareFile - Stacktrace: {error.StackTrace}");
            // Cleared before the subscriber hears of the error, so that a new try from its error
            // handler is not refused as in progress.
            fileObserver = null;
            observer.OnError(error);
            yield break;
        }
        Log.Info($"FileSystemService::PrepareFile - Saved Compress File to location {destpath}");
        yield return PrepareFile($"{host}/filesys/{mUUID}{(IsSandbox ? "&Sandbox" : "&PROD")}");
    }

    IEnumerator PrepareFile(string url)
    {
        Log.Info($"FileSystemService::PrepareFile sending verify data to {url}");
        yield return null;
        var reading = File.ReadAllBytesAsync(destpath);
        yield return reading;
        // A faulted task wraps its cause in an AggregateException, so the message comes from the
        // inner one. Null means that the bytes are there.
        string? problem = reading.Exception?.InnerException?.Message;
        if (problem == null)
        {
            Log.Info("Loaded file successfully");
            using var sending = WebRequest.Post(url, "file", filename, "application/zip", reading.Result);
            yield return sending;
            problem = sending.Error;
        }
        var observer = fileObserver!;
        fileObserver = null;
        // The post worked from bytes in memory, so the archive goes after success and failure
        // alike.
        File.Delete(destpath);
        if (problem != null)
        {
            Log.Error($"FileSystemService::PrepareFile Network Error - {problem}");
            observer.OnError(new InvalidOperationException("Internet Error"));
            yield break;
        }
        Log.Info("FileSystemService::PrepareFile - Uploaded log file Successfully");
        observer.OnNext(true);
        observer.OnCompleted();
    }

    /// <summary>
    /// The shifts round down: 1023 gives 1023B, 1536 gives 1KB and 2097152 gives 2MB.
    /// </summary>
    internal static string SizeText(long bytes) => bytes < 1 << 10 ? $"{bytes}B" : bytes < 1 << 20 ? $"{bytes >> 10}KB" : $"{bytes >> 20}MB";
}
