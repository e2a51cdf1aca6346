namespace Orvane.Menus;

/// <summary>From a menu to a playset.</summary>
public static class WayToPlayset
{
    /// <param name="sceneName">Empty: the one that the playset's record names.</param>
    /// <param name="homeState">The screen to which the child comes back.</param>
    public static void Open(PlaysetAssetData playset, string sceneName = "",
        UIMenuStates.MenuState homeState = UIMenuStates.MenuState.MainPlaysetSelectMenu)
    {
        if (playset.IsAssetBundle)
        {
            WayToContent.Open(playset.AssetBundleName, Enter, playset.HasAddonScene);
        }
        else
        {
            Enter();
        }

        void Enter()
        {
            App.Current.Settings.Set(SettingsStoreKeys.LastPlayset, playset.playsetID);
            string scene = Queue(playset, homeState);
            WayOut.LeaveFor(sceneName == "" ? scene : sceneName, playset.musicChannel, fadeSeconds: .25f);
        }
    }

    /// <summary>What a playset's scene has to be told when it opens.</summary>
    /// <returns>The scene to show.</returns>
    public static string Queue(PlaysetAssetData playset, UIMenuStates.MenuState homeState = UIMenuStates.MenuState.MainPlaysetSelectMenu)
    {
        MessagingManager.Instance.ClearChannel(PlaysetNavigationBroadcast.channel);
        MessagingManager.Instance.QueueMessage(PlaysetNavigationBroadcast.channel,
            new PlaysetNavigationBroadcast { templateId = playset.playsetID, ipHighlightId = playset.ipHighlightId, homeState = homeState });
        return playset.sceneName == "" ? SceneNames.Playset : playset.sceneName;
    }

    /// <summary>Opens it without the menu, as its developers do.</summary>
    /// <param name="folder">Its folder in the content.</param>
    public static string? QueueDirectly(string folder)
    {
        if (App.Current.Assets.Load<PlaysetAssetData>($"Data/{folder}/playset") is not { } playset)
        {
            return null;
        }
        MenuServices.AudioService?.PlayMusic(playset.musicChannel);
        return Queue(playset);
    }
}
