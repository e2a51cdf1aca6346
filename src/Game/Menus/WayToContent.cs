using static Orvane.Menus.MenuServices;

namespace Orvane.Menus;

/// <summary>Opens what may still have to be fetched.</summary>
static class WayToContent
{
    /// <summary>Fetches the content's bundles behind a closed curtain, if they aren't on this machine, and then opens it.</summary>
    /// <param name="hasAddonScene">A second bundle belongs to it, named like the first with "_scene".</param>
    /// <param name="failed">Brings back what the child saw before, if that is gone already.</param>
    public static void Open(string bundle, Action open, bool hasAddonScene = false, Action? failed = null)
    {
        var bundles = new BundleSet(bundle, hasAddonScene);
        if (bundles.IsOnDevice)
        {
            open();
            return;
        }
        SystemSFX.UI_Select_Item.Play();
        AudioService?.SetAudioState(AudioState.Silent, .25f);
        AssetBundleDownloadScreen.Open(bundles, _ =>
        {
            open();
            if (!IsLeaving)
            {
                PlayMainMenuAudio();        // it opened here, not in another scene
            }
        }, _ =>
        {
            PlayMainMenuAudio();
            failed?.Invoke();
        });
    }

    /// <summary>The child will want more of this: it comes while the child is busy, without a question and without a word when it fails.</summary>
    public static void FetchMeanwhile(string bundle)
    {
        var assets = AssetManager.Instance;
        if (assets.ConnectionState == ConnectionState.Ready && !assets.IsOnMobileNetwork
            && new BundleSet(bundle, hasAddonScene: false) is { IsOnDevice: false, CanCome: true })
        {
            assets.DownloadAssetBundleAsync(bundle, showPopupErrors: false);
        }
    }
}
