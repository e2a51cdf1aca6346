namespace Orvane.Painting;

/// <summary>Who opened the colouring screen and how things stood there. Takes the opener's records, and hands them back on leaving.</summary>
sealed class WayBack
{
    MenuStateBroadcast? menuStateMessage;
    readonly PlaysetStickerMenuBroadcast? playsetMenuMessage;
    DressupMenuBroadcast? dressupMenuMessage;

    /// <summary>Behind the dressing room: whence the child came there.</summary>
    readonly List<SceneNavigationBroadcast> furtherWays = [];

    public WayBack()
    {
        // without an opener there is no list of pages to go back to
        FromScene = Next<SceneNavigationBroadcast>(SceneNavigationBroadcast.channel)?.fromScene ?? SceneNavigationBroadcast.ExitToPlaysetMenu;
        while (IsDressUp && Next<SceneNavigationBroadcast>(SceneNavigationBroadcast.channel) is { } way)
        {
            furtherWays.Add(way);
        }
        Messages.ClearChannel(SceneNavigationBroadcast.channel);
        if (IsHome)
        {
            menuStateMessage = Take<MenuStateBroadcast>(MenuStateBroadcast.channel);
            MainMenuMessage = Take<MainColoringPageMenuBroadcast>(MainColoringPageMenuBroadcast.channel);
        }
        else if (IsDressUp)
        {
            menuStateMessage = Next<MenuStateBroadcast>(MenuStateBroadcast.channel);
            dressupMenuMessage = Take<DressupMenuBroadcast>(DressupMenuBroadcast.channel);
        }
        else
        {
            // a playset's own way home waits behind this one
            menuStateMessage = Next<MenuStateBroadcast>(MenuStateBroadcast.channel);
            playsetMenuMessage = Take<PlaysetStickerMenuBroadcast>(PlaysetStickerMenuBroadcast.channel);
        }
    }

    /// <summary>
    /// A scene, <see cref="SceneNavigationBroadcast.ExitToPlaysetMenu"/> or <see cref="SceneNavigationBroadcast.ExitToDressupMenu"/>.
    /// </summary>
    public string FromScene { get; private set; }

    /// <summary>How the grid of pages stood, when the page came from there.</summary>
    public MainColoringPageMenuBroadcast? MainMenuMessage { get; private set; }

    public bool IsHome => FromScene is SceneNames.MainMenu or SceneNames.OlderHome;
    public bool IsPlayset => FromScene == SceneNames.Playset
        || OrvaneDataService.Instance.GetAllPlaysetData().Exists(playset => playset.sceneName == FromScene);
    public bool IsDressUp => FromScene == SceneNavigationBroadcast.ExitToDressupMenu;

    static MessagingManager Messages => MessagingManager.Instance;

    /// <summary>The child wants to play instead of going back: what was meant for the way back would lead astray later.</summary>
    public void LeadToPlaysets()
    {
        FromScene = SceneNavigationBroadcast.ExitToPlaysetMenu;
        (menuStateMessage, MainMenuMessage, dressupMenuMessage) = (null, null, null);
        furtherWays.Clear();
        Messages.ClearChannel(MenuStateBroadcast.channel);
    }

    public void Go()
    {
        // in place of a scene, a screen of the home scene may have opened this one
        UIMenuStates.MenuState? home = FromScene switch
        {
            SceneNavigationBroadcast.ExitToPlaysetMenu => UIMenuStates.MenuState.MainPlaysetSelectMenu,
            SceneNavigationBroadcast.ExitToDressupMenu => UIMenuStates.MenuState.MainDressUpClothesSelectMenu,
            _ => null,
        };
        furtherWays.ForEach(way => Queue(SceneNavigationBroadcast.channel, way));
        Queue(MenuStateBroadcast.channel, home is { } state ? new MenuStateBroadcast { targetMenuState = state } : null);
        Queue(MenuStateBroadcast.channel, menuStateMessage);
        Queue(MainColoringPageMenuBroadcast.channel, MainMenuMessage);
        Queue(PlaysetStickerMenuBroadcast.channel, home == null ? playsetMenuMessage : null);
        Queue(DressupMenuBroadcast.channel, dressupMenuMessage);
        GetService<UIManagerService>()?.Show(home == null ? FromScene : SceneNames.MainMenu, UITransition.DefaultCrossFade);
    }

    /// <summary>The oldest record; newer ones are for others.</summary>
    static T? Next<T>(string channel) where T : SimpleBroadcast =>
        Messages.HasQueueItems(channel) ? MessagingManagerHelper.DequeueMessage<T>(channel) : null;

    static T? Take<T>(string channel) where T : SimpleBroadcast => MessagingManagerHelper.TryGetMessageAndClear<T>(channel);

    static void Queue(string channel, SimpleBroadcast? record)
    {
        if (record != null)
        {
            Messages.QueueMessage(channel, record);
        }
    }
}
