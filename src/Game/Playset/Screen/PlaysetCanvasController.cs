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

    MenuState currentState = MenuState.Invalid;

    /// <summary>For the host, once the playset stands.</summary>
    public void Initialize()
    {
        var messages = MessagingManager.Instance;
        var state = messages.HasQueueItems(MenuStateBroadcast.channel) ? MessagingManagerHelper.DequeueMessage<MenuStateBroadcast>(MenuStateBroadcast.channel) : null;
        var bar = MessagingManagerHelper.TryGetMessageAndClear<PlaysetStickerMenuBroadcast>(PlaysetStickerMenuBroadcast.channel);
        playsetPlayMenu.ShowMenu(0);

        if (state is { targetMenuState: MenuState.PlaysetStickerSelectMenu } && bar != null)
        {
            ShowMenu(MenuState.PlaysetStickerSelectMenu, immediate: true);
            stickerSelectMenu.SetMenuPosition(bar.ipFilter, bar.stickerIndex, bar.ipMenuPosition);
            SetInteractive(false);
            CallLater(() => ShowReward(bar.stickerId), RewardDelay);
            return;
        }
        if (state is { targetMenuState: MenuState.FreeContentMenu })
        {
            messages.QueueMessage(MenuStateBroadcast.channel, state);       // it is the way back, and meant for the home scene
        }
        ShowMenu(state is { targetMenuState: MenuState.FreeContentMenu } ? MenuState.FreeContentMenu : MenuState.PlaysetMenu, immediate: true);
        stickerSelectMenu.SetMenuPosition("", 0, 0);
    }

    /// <summary>All panels are always there: the state only decides where back leads.</summary>
    public override void ShowMenu(MenuState newTargetState, bool immediate) => currentState = newTargetState;

    public override void OnBack()
    {
        switch (currentState)
        {
            case MenuState.PlaysetMenu or MenuState.PlaysetStickerSelectMenu:
                GoHome(MenuState.MainPlaysetSelectMenu);
                break;
            case MenuState.FreeContentMenu:
                GoHome();
                break;
            default:
                Log.Error($"OnBack() called in Playset from an invalid state ({currentState})");
                break;
        }
    }

    public void OnColoringMenuSelect() => GoHome(MenuState.MainMenu);

    public void ShowStickerbookWindow() => stickerSelectMenu.ManualStickerbookState(true);

    static void GoHome(MenuState state)
    {
        MessagingManager.Instance.ClearChannel(MenuStateBroadcast.channel);     // an older way back would be read first
        MessagingManager.Instance.QueueMessage(MenuStateBroadcast.channel, new MenuStateBroadcast { targetMenuState = state });
        GoHome();
    }

    static void GoHome() => ServiceContainer.GetService<UIManagerService>()?.Show("SCN_MainMenu", UITransition.DefaultCrossFade);

    void ShowReward(string stickerId)
    {
        _stickerUnlockedOverlay.onAfterHide = () =>
        {
            SetInteractive(true);
            ShowStickerbookWindow();
        };
        _stickerUnlockedOverlay.SetMesh(stickerId, colored: true);
        _stickerUnlockedOverlay.ShowMenu(0);
    }

    void SetInteractive(bool on)
    {
        App.Motions.Kill(_panelGroup);
        _panelGroup.FadeTo(on ? 1 : 0, FadeSeconds);
        _panelGroup.Interactable = _panelGroup.BlocksPointers = on;
    }
}
