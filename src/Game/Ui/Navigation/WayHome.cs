namespace Orvane.UI;

/// <summary>From any scene to the home.</summary>
public static class WayHome
{
    /// <param name="screen">What it shows first.</param>
    public static void Open(UIMenuStates.MenuState screen)
    {
        MessagingManager.Instance.QueueMessage(MenuStateBroadcast.channel, new MenuStateBroadcast { targetMenuState = screen });
        GetService<UIManagerService>()?.Show(SceneNames.MainMenu, UITransition.DefaultCrossFade);
    }
}
