namespace Orvane.UI;

/// <summary>From a list of pages to the colouring scene.</summary>
public static class WayToColouring
{
    public const string Music = "coloring_generic";

    /// <param name="returnState">The screen to which the child comes back.</param>
    /// <param name="grid">How the page grid stands, when that is the screen.</param>
    public static void Open(IRuntimeStickerData page, UIMenuStates.MenuState returnState, MainColoringPageMenuBroadcast? grid = null)
    {
        var app = App.Current;
        page.IsColoringPageNewlyUnlocked = false;
        if (app.Settings.GetText(SettingsStoreKeys.NewColouringUnlockedId) == page.StickerID)
        {
            app.Settings.Set(SettingsStoreKeys.NewColouringUnlockedId, "");
        }
        string scene = Queue(page);
        var messages = MessagingManager.Instance;
        messages.QueueMessage(SceneNavigationBroadcast.channel, new SceneNavigationBroadcast { fromScene = app.Scenes.Active.Name });
        messages.QueueMessage(MenuStateBroadcast.channel, new MenuStateBroadcast { targetMenuState = returnState });
        if (grid != null)
        {
            messages.QueueMessage(MainColoringPageMenuBroadcast.channel, grid);
        }
        WayOut.LeaveFor(scene, Music, fadeSeconds: 1);
    }

    /// <returns>The scene to show.</returns>
    public static string Queue(IRuntimeStickerData page)
    {
        MessagingManager.Instance.QueueMessage(ColoringNavigationBroadcast.channel,
            new ColoringNavigationBroadcast { packID = page.Ip, stickerID = page.StickerID, stickerColoringVO = page.ColoringVOPath });
        return SceneNames.Painting;
    }
}
