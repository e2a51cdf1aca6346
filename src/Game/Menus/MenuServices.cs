using Orvane.Audio;

namespace Orvane.Menus;

/// <summary>What every menu asks of the services.</summary>
static class MenuServices
{
    public static IAudioManagementService? AudioService => ServiceContainer.GetService<IAudioManagementService>();
    public static AnalyticsService? Analytics => ServiceContainer.GetService<AnalyticsService>();

    public static void PlayMenuAudio()
    {
        AudioService?.SetAudioState(AudioState.On, 1);
        AudioService?.PlayMusic(UIController.MainMenuMusic);
    }

    public static void ReportTap(string item) => Analytics?.Send("homescreen_item_tap", "item", item);
}
