using Orvane.UI;
using Orvane.UI.Common;
using Wrenfield.Messaging;
using static Orvane.UI.UIMenuStates;

namespace Orvane.Playset;

/// <summary>The screen over a playset: how it opens, depending on where the child comes from, and the ways home.</summary>
public sealed class PlaysetCanvasController : CanvasController
{
    const float FadeSeconds = .2f, RewardDelay = .3f;

    /// <summary>Lies outside <see cref="_panelGroup"/>, which hears no finger while the reward is up.</summary>
    public StickerUnlockedMenuController _stickerUnlockedOverlay = null!;
    public CanvasGroup _panelGroup = null!;
    public StickerSelectMenuController stickerSelectMenu = null!;
    public PlaysetMenuController playsetPlayMenu = null!;

    /// <summary>For the host, once the playset stands.</summary>
    public void Initialize()
    {
        var state = MessagingManagerHelper.TryGetMessageAndClear<MenuStateBroadcast>(MenuStateBroadcast.channel);
        var bar = MessagingManagerHelper.TryGetMessageAndClear<PlaysetStickerMenuBroadcast>(PlaysetStickerMenuBroadcast.channel);
        playsetPlayMenu.ShowMenu(0);
        if (state is { targetMenuState: MenuState.PlaysetStickerSelectMenu } && bar != null)
        {
            stickerSelectMenu.SetMenuPosition(bar.ipFilter, bar.stickerIndex, bar.ipMenuPosition);
            SetInteractive(false);
            CallLater(() => ShowReward(bar.stickerId), RewardDelay);
        }
        else
        {
            stickerSelectMenu.SetMenuPosition("", 0, 0);
        }
    }

    public override void OnBack() => GoHome(ServiceContainer.GetService<PlaysetService>()?.HomeState ?? MenuState.MainPlaysetSelectMenu);
    public void OnColoringMenuSelect() => GoHome(MenuState.MainMenu);

    public void ShowStickerbookWindow() => stickerSelectMenu.ManualStickerbookState(true);

    static void GoHome(MenuState state)
    {
        ServiceContainer.GetService<PlaysetService>()?.CanOpenColoring = false;     // another finger may be tapping a sticker in this very step
        MessagingManager.Instance.QueueMessage(MenuStateBroadcast.channel, new MenuStateBroadcast { targetMenuState = state });
        ServiceContainer.GetService<UIManagerService>()?.Show(SceneNames.MainMenu, UITransition.DefaultCrossFade);
    }

    void ShowReward(string stickerId)
    {
        _stickerUnlockedOverlay.onAfterHide = () =>
        {
            SetInteractive(true);
            ShowStickerbookWindow();
        };
        _stickerUnlockedOverlay.ShowMenu(0);
        _stickerUnlockedOverlay.SetMesh(stickerId, colored: true);
    }

    void SetInteractive(bool on)
    {
        App.Tweens.Kill(_panelGroup);
        _panelGroup.FadeTo(on ? 1 : 0, FadeSeconds);
        _panelGroup.Interactable = _panelGroup.BlocksPointers = on;
    }
}
