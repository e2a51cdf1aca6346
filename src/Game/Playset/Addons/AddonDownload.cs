namespace Orvane.Playset;

/// <summary>
/// Brings the bundle of an add-on room. Until it is here a padlock hangs on the door: a tap on that begins, and a bar shows how far it is.
/// </summary>
sealed class AddonDownload<T>(PlaysetAddonController<T> door) where T : Component
{
    const float PadlockSeconds = 1.9f;

    PlaysetAddonDownloadProgress? downloadingContent;
    bool downloading, unlocking;

    public bool IsAddonAvailable => Bundles.IsAssetBundleAvailable(door.bundleId);

    static IAssetManager Bundles => GetService<IAssetManager>()!;
    bool IsDownloading => Bundles.IsAssetBundleDownloadActiveOrPending(door.bundleId);

    /// <summary>The child may have left and come back while the bundle was on its way.</summary>
    AddonDownload<T>? Living => door.IsAlive ? this : App.Current.Scenes.Find<PlaysetAddonController<T>>()?.Download;

    public void Begin()
    {
        if (IsAddonAvailable)
        {
            Show(sign: true, padlock: false);
        }
        else if (IsDownloading)
        {
            Log.Detail("PlaysetAddonController::DownloadInProgress");
            Show(sign: false, padlock: false);
            ShowDownload(isOurs: false);
        }
        else
        {
            Show(sign: false, padlock: true);
        }
    }

    public void OnTriggered()
    {
        if (!downloading && !unlocking)
        {
            unlocking = true;
            door.unlockIndicator?.ActiveSelf = false;
            door.padlockAndKeyAnimator?.SetTrigger("Unlock");
            door.StartRoutine(Unlock());
        }
    }

    void Show(bool sign, bool padlock)
    {
        door.focusTrigger.Object.ActiveSelf = sign;
        door.unlockTrigger.Object.ActiveSelf = padlock;
        door.padlockAndKeyAnimator?.Object.ActiveSelf = padlock;
    }

    IEnumerator Unlock()
    {
        yield return Wait.Seconds(door.unlockAnimationDuration);
        DownloadAddon();
        yield return Wait.Seconds(PadlockSeconds);
        if (unlocking)      // else it has failed, and the room is locked again
        {
            door.padlockAndKeyAnimator?.Object.ActiveSelf = false;
        }
    }

    void DownloadAddon()
    {
        Log.Detail("KitchenRoomAddonController::OnDownloadStarted");
        ShowDownload(isOurs: true);
        if (IsAddonAvailable)
        {
            OnContentReady();
        }
        else
        {
            Bundles.DownloadAssetBundleAsync(door.bundleId, _ => Living?.OnContentReady(),
                (_, _) => Living?.OnDownloadFailed(), showPopupErrors: true);
        }
    }

    void ShowDownload(bool isOurs)
    {
        downloading = true;
        downloadingContent = door.downloadingContentTemplate?.Instantiate(door.downloadFeedbackPivot).Get<PlaysetAddonDownloadProgress>();
        door.StartRoutine(FollowDownload(isOurs));
    }

    /// <param name="isOurs">The door hears how it ends. It may not have begun: on a mobile network a parent is asked first.</param>
    IEnumerator FollowDownload(bool isOurs)
    {
        yield return null;
        while (downloadingContent != null && (isOurs || IsDownloading))
        {
            downloadingContent.SetProgress(Bundles.GetDownloadProgress(door.bundleId));
            yield return null;
        }
        if (downloadingContent != null)     // it was already running when the playset opened, so nobody else says how it ended
        {
            (IsAddonAvailable ? (Action)OnContentReady : OnDownloadFailed)();
        }
    }

    void OnContentReady()
    {
        EndDownload();
        door.focusTrigger.Object.ActiveSelf = true;
        door.unlockTrigger.Object.ActiveSelf = false;
    }

    void OnDownloadFailed()
    {
        if (downloading)
        {
            EndDownload();
            downloading = unlocking = false;
            Log.Error("PlaysetAddonController::OnDownloadFailed");
            Show(sign: false, padlock: true);
        }
    }

    void EndDownload()
    {
        downloadingContent?.Object.Destroy();
        downloadingContent = null;
    }
}
