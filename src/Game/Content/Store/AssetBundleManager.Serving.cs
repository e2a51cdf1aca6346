/*
 * Carries one queued request from its start to its end. OnTick takes the first of the queue, sets
 * the current request and the operation, and starts one of the two routines here: the one with a
 * host checks connection, size and room first, the other loads at once. Success ends in Complete
 * and trouble with this file alone in Fail, after which OnTick goes on with the next. A lack of
 * network, permission or room ends in Abort, which empties this queue and that of Assets.
 */
using System.Globalization;

namespace AssetBundles;

/// <summary>How a request is served.</summary>
public sealed partial class AssetBundleManager
{
    /// <summary>A download writes a draft first, and other things want room too.</summary>
    const float spaceNeeded = 1.1f;

    /// <summary>Asks how large the file is and whether there is room for it, then fetches it.</summary>
    IEnumerator DownloadCurrentAssetBundle(AssetBundleDownloadRequest request)
    {
        if (Assets.ConnectionState == ConnectionState.UserOptedOut)
        {
            yield return Assets.RequestUserDownloadPermission();
        }
        // Read afresh, as the answer to the question above may have changed it.
        if (Assets.ConnectionState is not ConnectionState.Ready and var state)
        {
            if (state == ConnectionState.NoConnection)
            {
                ShowError(request, DialogString.ErrorNoInternetConnection);
            }
            Abort(state switch { ConnectionState.NoConnection => "Wifi unavailable", ConnectionState.UserOptedOut => "User opted out", _ => "Unknown" });
            yield break;
        }
        // Kept from before the transfer, since the info may get a newer version while this one is
        // still coming.
        int version = request.Info.version;
        string address = Utility.GetAssetBundleServerURL() + request.Info.FileName;
        Engine.Log.Info($"AssetBundleManager::DownloadCurrentAssetBundle - Beginning Download: [{request.Info}] from {address}");
        using var head = WebRequest.Head(address);
        for (float waited = 0; !head.IsDone; waited += App.Clock.Delta)
        {
            // Adds up the clock's deltas from frame to frame, so it bounds the wait for the header
            // only, not the transfer.
            if (waited > AssetBundleDownloadOperation.timeOut)
            {
                ShowError(request, DialogString.ErrorNoInternetConnection);
                Abort("Connection timed out");
                yield break;
            }
            yield return null;
        }
        if (head.Error != null)
        {
            ShowError(request, DialogString.ErrorGenericDownload);
            Abort(AssetBundleDownloadOperation.FailureOf(head));
        }
        else if (head.Header("Content-Length") is not { } header)
        {
            // Only this bundle fails here; the others stay in the queue.
            Log(LogType.Error, "Malformed head request: No [Content-Length] header");
            Fail(request, "Invalid Header Response");
        }
        else if (!long.TryParse(header, NumberStyles.None, CultureInfo.InvariantCulture, out long length))
        {
            // NumberStyles.None takes digits alone, so "-1", "1,024" and numbers too big for a
            // long end here.
            Log(LogType.Error, "Malformed head request: invalid [Content-Length] header");
            Fail(request, "invalid [Content-Length] header");
        }
        else if (length * spaceNeeded > (float)FileSystemUtils.GetFreeDiskSpaceBytes())
        {
            // A file of 100 MB needs 110 MB free; exactly that much is enough.
            ShowError(request, DialogString.ErrorInsufficientDiskSpace_Download);
            Abort("Insufficient Space");
        }
        else
        {
            yield return _assetBundleDownloadOperation!.DownloadData(_ =>
            {
                request.Info.version = version;         // a newer one that was published meanwhile comes next
                Complete(request);
            }, error => Fail(request, error), Utility.GetLocalFolderPathSaveAssetBundle, length);
        }
    }

    /// <summary>Fetches it from the folder beside the program, where there is no host.</summary>
    IEnumerator LoadCurrentAssetBundle(AssetBundleDownloadRequest request)
    {
        // Being no iterator, this runs as soon as OnTick calls it, so the operation must be set by
        // then.
        Engine.Log.Detail($"AssetBundleManager::LoadCurrentAssetBundle - Beginning Load: [{request.Info}] from {Utility.GetAssetBundleServerURL()}{request.Info.FileName}");
        return _assetBundleDownloadOperation!.DownloadData(_ => Complete(request),
            error => Fail(request, error), Utility.GetLocalFolderPathSaveAssetBundle);
    }

    void Complete(AssetBundleDownloadRequest request)
    {
        (request.Info.state, request.Info.downloadProgress) = (AssetBundleState.Available, 1);
        // Goes before the callback, which could otherwise not ask for the same bundle again: it
        // would still be found in the queue.
        EndCurrentRequest();
        request.OnComplete?.Invoke(request.Info.ToString());
        SaveVersionDataBase();      // a program that is killed must not fetch it again, perhaps without a network
    }

    void Fail(AssetBundleDownloadRequest request, string error)
    {
        // Goes before OnFail too, or it would overwrite the DownloadPending of a bundle that the
        // callback asks for anew.
        Lose(request.Info);
        EndCurrentRequest();
        request.OnFail?.Invoke(request.Info.ToString(), error);
        bool timedOut = error.Contains("Connection timed out");
        ShowError(request, timedOut ? DialogString.ErrorConnectionTimeout : DialogString.ErrorGenericDownload);
        if (timedOut && request.ShowPopupErrors)
        {
            // The current request is null by now, so this cancels the whole queue, with whatever
            // OnFail has just added.
            ClearDownloadQueue();
        }
    }

    /// <summary>What stands in the way of this one stands in the way of all.</summary>
    void Abort(string failMessage)
    {
        // Stops the routine that called Abort, whose caller alone hears the message; those that
        // wait hear "Cancelled".
        ClearCurrentRequest(failMessage);
        ClearDownloadQueue();
        Assets.ClearCurrentRequest();
        Assets.ClearDownloadQueue();
    }
}
