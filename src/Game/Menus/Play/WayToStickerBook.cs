namespace Orvane.Menus;

/// <summary>From a menu to a theme of the sticker book.</summary>
public static class WayToStickerBook
{
    /// <param name="returnState">The screen to which the child comes back.</param>
    public static void Open(string themeName, UIMenuStates.MenuState returnState)
    {
        if (OrvaneDataService.Instance.GetStickerBookData(themeName) == null)
        {
            Log.Error("Sticker Book [" + themeName + "] is unrecognized!");
            return;
        }
        MenuServices.AudioService?.PlaySystemVO("AudioVO/intro_lets_decorate");
        App.Current.Settings.Set(SettingsStoreKeys.LastPlayset, themeName);
        MessagingManager.Instance.QueueMessage(MenuStateBroadcast.channel, new MenuStateBroadcast { targetMenuState = returnState });
        WayOut.LeaveFor(Queue(themeName), music: "", fadeSeconds: returnState == UIMenuStates.MenuState.MainPlaysetSelectMenu ? .25f : 1);
    }

    /// <returns>The scene to show.</returns>
    public static string Queue(string themeName)
    {
        MessagingManager.Instance.ClearChannel(StickerBookNavigationBroadcast.channel);
        MessagingManager.Instance.QueueMessage(StickerBookNavigationBroadcast.channel, new StickerBookNavigationBroadcast { templateId = themeName });
        return SceneNames.StickerBook;
    }
}
