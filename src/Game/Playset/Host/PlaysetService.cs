using static Orvane.UI.UIMenuStates;

namespace Orvane.Playset;

/// <summary>
/// The ways from a playset into colouring and dress-up. It saves first, and
/// queues what brings the child back to the same view. Each visit has its own.
/// </summary>
public sealed class PlaysetService(string playsetTemplateID, string playsetIpHighlightID)
{
    /// <summary>The last part of the playset's id.</summary>
    public string Name => playsetTemplateID.Split('.')[^1];

    /// <summary>The screen of the menu to which the way home leads.</summary>
    public MenuState HomeState { get; init; } = MenuState.MainPlaysetSelectMenu;

    /// <summary>
    /// Until the playset is left, by whatever way: a second tap would queue the way back twice, and one just before a link lead away from its pages.
    /// </summary>
    public bool CanOpenColoring { get => field && GetService<UIManagerService>() is not { IsLeaving: true }; set; } = true;

    public void LockPlaysetService() => CanOpenColoring = false;
    public void UnlockPlaysetService() => CanOpenColoring = true;

    /// <param name="stickerMenuMessage">How the side bar stood, when the sticker was chosen there.</param>
    public void OpenColouring(string stickerID, MenuState returnMenuState, PlaysetStickerMenuBroadcast? stickerMenuMessage = null) =>
        Leave(SceneNames.Painting, ColoringNavigationBroadcast.channel,
            new ColoringNavigationBroadcast { stickerID = stickerID }, returnMenuState, stickerMenuMessage);

    /// <summary>
    /// To the clothes of a dressed character, if they are on this machine. They hang
    /// in the home scene, which has to be told so before it finds the way back.
    /// </summary>
    public void OpenDressUp(DressupData dressupData, MenuState returnMenuState, PlaysetStickerMenuBroadcast? stickerMenuMessage = null)
    {
        int variant = Math.Max(0, OrvaneDataService.Instance.GetAllDressUpMenuData()
            .FindIndex(entry => entry.dressUpCharacterVariant?.ColoringImagePath == dressupData.StickerID));
        if (CanOpenColoring && OrvaneDataService.Instance.GetStickerData(dressupData.StickerID) is { } body
            && StickerData.IsAssetBundleAvailable(body))
        {
            MessagingManager.Instance.QueueMessage(MenuStateBroadcast.channel,
                new MenuStateBroadcast { targetMenuState = MenuState.MainDressUpClothesSelectMenu });
            Leave(SceneNames.MainMenu, DressupMenuBroadcast.channel, DressupMenuBroadcast.Of(variant), returnMenuState, stickerMenuMessage);
        }
    }

    void Leave(string scene, string channel, SimpleBroadcast what, MenuState returnMenuState, PlaysetStickerMenuBroadcast? stickerMenuMessage)
    {
        if (!CanOpenColoring)
        {
            return;
        }
        LockPlaysetService();
        _ = PlaysetSaveManager.Instance.SaveCurrentPlayset();

        var messages = MessagingManager.Instance;
        messages.QueueMessage(SceneNavigationBroadcast.channel, new SceneNavigationBroadcast { fromScene = App.Current.Scenes.Active.Name });
        var view = PlaysetAddonService.Current?.GetCurrentAddonController()?.ViewOutside ?? Camera.Main?.Transform.Position;      // a room opens again by itself
        messages.QueueMessage(CameraPositionBroadcast.channel, new CameraPositionBroadcast { cameraPosition = view ?? default });
        messages.QueueMessage(channel, what);
        messages.QueueMessage(PlaysetNavigationBroadcast.channel,
            new PlaysetNavigationBroadcast { templateId = playsetTemplateID, ipHighlightId = playsetIpHighlightID, homeState = HomeState });
        messages.QueueMessage(MenuStateBroadcast.channel, new MenuStateBroadcast { targetMenuState = returnMenuState });
        if (stickerMenuMessage != null)
        {
            messages.QueueMessage(PlaysetStickerMenuBroadcast.channel, stickerMenuMessage);
        }
        if (string.IsNullOrEmpty(OrvaneDataService.Instance.GetPlaysetData(playsetTemplateID)?.musicChannel))
        {
            GetService<IAudioManagementService>()?.PlayMusic(WayToColouring.Music);
        }
        GetService<UIManagerService>()?.Show(scene, UITransition.DefaultCrossFade);
    }
}
