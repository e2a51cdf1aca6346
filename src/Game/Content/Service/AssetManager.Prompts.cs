/*
 * Takes a download request through two gates, the stored opt-in and then the network, and answers
 * through onYes or onNo. CanDownloadWithPrompt enters the first, which asks the user if the opt-in
 * is off; CanDownloadWithNoWifiPrompt is the second and may refuse, pass or warn. The answer can
 * come within the call or after a dialog, so callers must cope with both. While a warning is open,
 * gsmDialogDisplaying sends further requests into the two buffers, which SettleWarning empties.
 */
namespace Orvane;

/// <summary>Asks whether a download may begin.</summary>
public sealed partial class AssetManager
{
    const bool AreDownloadsOptedInByDefault = true;

    /// <summary>Requests that came while the warning about the mobile network was open share its answer.</summary>
    readonly List<Action> downloadConfirmBuffer = [], downloadDeclineBuffer = [];
    bool gsmDialogDisplaying;

    /// <summary>
    /// The opt-in is tested first, so a user who has opted out gets UserOptedOut even without a
    /// network.
    /// </summary>
    public ConnectionState ConnectionState => !AreDownloadsOptedIn ? ConnectionState.UserOptedOut
        : Reachability == Reachability.None ? ConnectionState.NoConnection : ConnectionState.Ready;

    public bool IsOffline => Reachability == Reachability.None;
    public bool IsOnMobileNetwork => Reachability == Reachability.MobileNetwork;
    public string ConnectionStateDebug => ConnectionState.ToString();

    /// <summary>Tests and developers simulate a network here.</summary>
    internal Func<Reachability> AskNetwork { get; set; } = static () => Network.ReachabilityOf(Utility.GetAssetBundleServerURL());

    /// <summary>
    /// Asks anew at each read, so two reads in one method can differ.
    /// </summary>
    Reachability Reachability => AskNetwork();

    bool AreDownloadsOptedIn
    {
        get => App.Settings.GetInt(SettingsStoreKeys.ArePellimorDownloadsOptedIn, AreDownloadsOptedInByDefault ? 1 : 0) == 1;
        set => App.Settings.Set(SettingsStoreKeys.ArePellimorDownloadsOptedIn, value ? 1 : 0);
    }

    static IDialogService Dialogs => GetService<IDialogService>()!;

    public void CanDownloadWithPrompt(bool largeFile, Action onYes, Action onNo) =>
        IsDownloadOptedInWithPrompt(() => CanDownloadWithNoWifiPrompt(largeFile, onYes, onNo), onNo);

    /// <summary>Asks whether to download at all, and waits for the answer.</summary>
    public IEnumerator RequestUserDownloadPermission()
    {
        bool answered = false;
        AskForOptIn(() => answered = true);
        while (!answered)
        {
            yield return null;
        }
    }

    void AskForOptIn(Action onAnswer) =>
        Dialogs.ShowUserDialog(DialogString.RequestUserDownloadPermission.GetLocalisedString(), DialogButtonOptions.YesNo, answer =>
    {
        // Stored before onAnswer runs, because IsDownloadOptedInWithPrompt reads the answer back
        // from this property.
        AreDownloadsOptedIn = answer == DialogResult.Yes;
        onAnswer();
    });

    void IsDownloadOptedInWithPrompt(Action onPass, Action onFail)
    {
        if (AreDownloadsOptedIn)
        {
            onPass();
        }
        else
        {
            AskForOptIn(() => (AreDownloadsOptedIn ? onPass : onFail)());
        }
    }

    void CanDownloadWithNoWifiPrompt(bool largeFile, Action onYes, Action onNo)
    {
        if (Reachability == Reachability.None)
        {
            Dialogs.ShowError(DialogString.ErrorNoInternetConnection.GetLocalisedString());
            onNo();
        }
        else if (!largeFile || Reachability == Reachability.LocalNetwork)
        {
            onYes();
        }
        else if (App.Settings.GetInt(SettingsStoreKeys.WifiDownloadsEnabled, 1) == 0)
        {
            if (!Dialogs.ShowError(DialogString.ErrorNoWifi.GetLocalisedString(), onClosed: onNo))
            {
                onNo();     // the same text was there a moment ago, so nobody will close it
            }
        }
        else if (gsmDialogDisplaying)
        {
            // The lists grow together: a waiting request has an entry in both, and the answer
            // decides which of the two is called.
            downloadConfirmBuffer.Add(onYes);
            downloadDeclineBuffer.Add(onNo);
            Log.Info($"User dialog is enabled, storing callbacks in list: {downloadConfirmBuffer.Count}");
        }
        else
        {
            gsmDialogDisplaying = true;
            Dialogs.ShowUserDialog(DialogString.WifiWarning.GetLocalisedString(), DialogButtonOptions.YesNo,
                answer => SettleWarning(answer == DialogResult.Yes, onYes, onNo));
        }
    }

    void SettleWarning(bool yes, Action onYes, Action onNo)
    {
        // The flag and the buffers are reset before the callbacks run, so a callback that asks
        // again opens a new warning instead of joining lists already dealt with.
        gsmDialogDisplaying = false;
        // With two requests waiting, a yes calls three onYes, that of the request which opened the
        // warning first, and drops the two stored onNo.
        Action[] waiting = yes ? [onYes, .. downloadConfirmBuffer] : [onNo, .. downloadDeclineBuffer];
        downloadConfirmBuffer.Clear();
        downloadDeclineBuffer.Clear();
        Array.ForEach(waiting, call => call());
    }
}
