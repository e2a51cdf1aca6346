using Orvane.Audio;
using Orvane.UI;

namespace Orvane.Menus;

/// <summary>What every menu asks of the services.</summary>
static class MenuServices
{
    public static IAudioManagementService? AudioService => ServiceContainer.GetService<IAudioManagementService>();
    public static AnalyticsService? Analytics => ServiceContainer.GetService<AnalyticsService>();

    public static void ReportTap(string item) => Analytics?.Send("homescreen_item_tap", "item", item);

    public static bool IsOnThisMachine(string bundle) => ServiceContainer.GetService<IAssetManager>()?.IsAssetBundleAvailable(bundle) != false;

    /// <summary>Opens another scene. The menu stays as it is until the curtain has closed over it.</summary>
    /// <param name="music">What plays there; empty for none.</param>
    public static void LeaveFor(string scene, string music, float fadeSeconds)
    {
        SystemSFX.UI_Select_Item.Play();
        AudioService?.SetAudioState(AudioState.Silent, fadeSeconds);
        if (music == "")
        {
            AudioService?.StopMusic();
        }
        else
        {
            AudioService?.PlayMusic(music);
        }
        ServiceContainer.GetService<UIManagerService>()?.Show(scene, UITransition.DefaultCrossFade);
    }
}
