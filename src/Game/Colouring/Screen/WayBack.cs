using Orvane.UI;
using Orvane.UI.Common;
using Wrenfield.Messaging;

namespace Orvane.Painting;

/// <summary>Who opened the colouring screen and how things stood there. Takes the opener's records, and hands them back on leaving.</summary>
sealed class WayBack
{
    static readonly string[] playsetScenes = [SceneNames.Playset, "scn_mw_Mistwold", "scn_cv_CarnivalPlayset", "scn_qlv_QuellinCastle", "scn_kvr_Kavuro"];

    readonly MenuStateBroadcast? menuStateMessage;
    readonly PlaysetStickerMenuBroadcast? playsetMenuMessage;

    public WayBack()
    {
        // without an opener there is no list of pages to go back to
        FromScene = Take<SceneNavigationBroadcast>(SceneNavigationBroadcast.channel)?.fromScene ?? SceneNavigationBroadcast.ExitToPlaysetMenu;
        if (FromScene == SceneNames.MainMenu)
        {
            menuStateMessage = Take<MenuStateBroadcast>(MenuStateBroadcast.channel);
            MainMenuMessage = Take<MainColoringPageMenuBroadcast>(MainColoringPageMenuBroadcast.channel);
        }
        else
        {
            // a playset's own way home waits behind this one
            menuStateMessage = Messages.HasQueueItems(MenuStateBroadcast.channel) ? MessagingManagerHelper.DequeueMessage<MenuStateBroadcast>(MenuStateBroadcast.channel) : null;
            playsetMenuMessage = Take<PlaysetStickerMenuBroadcast>(PlaysetStickerMenuBroadcast.channel);
        }
    }

    /// <summary>A scene, or <see cref="SceneNavigationBroadcast.ExitToPlaysetMenu"/>.</summary>
    public string FromScene { get; }

    /// <summary>How the grid of pages stood, when the page came from there.</summary>
    public MainColoringPageMenuBroadcast? MainMenuMessage { get; }

    public bool IsPlayset => playsetScenes.Contains(FromScene);

    static MessagingManager Messages => MessagingManager.Instance;

    public void Go()
    {
        bool toPlaysetMenu = FromScene == SceneNavigationBroadcast.ExitToPlaysetMenu;
        if (toPlaysetMenu)
        {
            Queue(MenuStateBroadcast.channel, new MenuStateBroadcast { targetMenuState = UIMenuStates.MenuState.MainPlaysetSelectMenu });
        }
        Queue(MenuStateBroadcast.channel, menuStateMessage);
        Queue(MainColoringPageMenuBroadcast.channel, MainMenuMessage);
        Queue(PlaysetStickerMenuBroadcast.channel, toPlaysetMenu ? null : playsetMenuMessage);
        ServiceContainer.GetService<UIManagerService>()?.Show(toPlaysetMenu ? SceneNames.MainMenu : FromScene, UITransition.DefaultCrossFade);
    }

    static T? Take<T>(string channel) where T : SimpleBroadcast => MessagingManagerHelper.TryGetMessageAndClear<T>(channel);

    static void Queue(string channel, SimpleBroadcast? record)
    {
        if (record != null)
        {
            Messages.QueueMessage(channel, record);
        }
    }
}
