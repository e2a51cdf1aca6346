namespace Orvane.UI;

/// <summary>From a list of pages or the dressing room to the colouring scene.</summary>
public static class WayToColouring
{
    public const string Music = "coloring_generic";

    /// <param name="returnState">The screen to which the child comes back.</param>
    /// <param name="grid">How the page grid stands, when that is the screen.</param>
    public static void OpenColoringPage(IRuntimeStickerData page, UIMenuStates.MenuState returnState, MainColoringPageMenuBroadcast? grid = null)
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

    /// <summary>Colouring comes back to the dressing room first, and finds the ways back of those before that one behind it.</summary>
    /// <param name="outfit">How the character stands there.</param>
    public static void OpenClothes(ColoringNavigationBroadcast page, DressupMenuBroadcast outfit)
    {
        var messages = MessagingManager.Instance;
        List<SceneNavigationBroadcast> waysBack = [new() { fromScene = SceneNavigationBroadcast.ExitToDressupMenu }];
        while (messages.HasQueueItems(SceneNavigationBroadcast.channel))
        {
            waysBack.Add(MessagingManagerHelper.DequeueMessage<SceneNavigationBroadcast>(SceneNavigationBroadcast.channel)!);
        }
        waysBack.ForEach(way => messages.QueueMessage(SceneNavigationBroadcast.channel, way));
        page.stickerColoringVO = OrvaneDataService.Instance.GetStickerData(page.stickerID)?.ColoringVOPath ?? "";
        messages.QueueMessage(DressupMenuBroadcast.channel, outfit);
        messages.QueueMessage(ColoringNavigationBroadcast.channel, page);
        GetService<IAudioManagementService>()?.PlayMusic(Music);
        GetService<UIManagerService>()?.Show(SceneNames.Painting, UITransition.DefaultCrossFade);
    }
}
