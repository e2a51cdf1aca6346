namespace Orvane.Menus;

/// <summary>What every menu asks of the services.</summary>
static class MenuServices
{
    public static IAudioManagementService? AudioService => GetService<IAudioManagementService>();
    public static AnalyticsService? Analytics => GetService<AnalyticsService>();

    /// <summary>Families can do without the maker's other programs.</summary>
    public static bool ShowsOtherPrograms => App.Current.Settings.GetInt(SettingsStoreKeys.CommercialCrossPromoDisplay, 1) != 0;

    /// <summary>
    /// Another scene is on its way, after a link say. What a tap began before that comes too late, and would take what the next home opens with.
    /// </summary>
    public static bool IsLeaving => GetService<UIManagerService>() is { IsLeaving: true };

    public static void PlayMainMenuAudio()
    {
        AudioService?.SetAudioState(AudioState.On, 1);
        AudioService?.PlayMusic(UIController.MainMenuMusic);
    }

    /// <summary>Leaves the program, if that is what the child wants.</summary>
    public static void ExitWithPrompt() =>
        GetService<IDialogService>()?.ShowUserDialog(LocalisedTexts.Messages.ms_prompt_before_quit,
            DialogButtonOptions.NoYes, answer =>
        {
            if (answer == DialogResult.Yes)
            {
                App.Current.Quit();
            }
        });

    /// <summary>Announces a playset that colouring has opened, once.</summary>
    public static void SayNewPlayset()
    {
        var app = App.Current;
        if (app.Settings.GetInt(SettingsStoreKeys.NewPlaysetUnlocked) == 1)
        {
            AudioService?.PlaySystemVO($"AudioVO/info_new_playset_{app.Random.Next(1, 4)}");
            app.Settings.Set(SettingsStoreKeys.NewPlaysetUnlocked, 0);
            app.Settings.Save();
        }
    }

    public static void ReportTap(string item) => Analytics?.Send("homescreen_item_tap", "item", item);
}
