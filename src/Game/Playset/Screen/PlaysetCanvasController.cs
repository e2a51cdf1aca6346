/*
 * Decides which menu state a playset screen starts in, gates changes between states and routes the
 * back key. Initialize reads the messages left by the previous screen and ends in ShowMenu, which
 * sets the current and target state and restarts the timer that OnTick counts. After a return from
 * the stickers, the panel is made deaf first, then the reward is shown, and hiding the reward
 * wakes the panel again. Add-on rooms share in this through one list, which OnBack, IsOnTheWay and
 * the reward all consult.
 */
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
    public float stickerSelectShowMenuAnimationTime = .3f;

    readonly List<IPlaysetAddonController> _addons = [];
    float currentTransitionTime, totalTransitionTime;

    /// <summary>
    /// Asked anew at each use; without a PlaysetService the way home leads to the playset
    /// selection.
    /// </summary>
    static MenuState HomeState => GetService<PlaysetService>()?.HomeState ?? MenuState.MainPlaysetSelectMenu;

    public override bool IsOnTheWay => base.IsOnTheWay || _addons.Exists(room => room.IsMoving);

    /// <summary>For the host, once the playset stands.</summary>
    public void Initialize()
    {
        // Both messages are taken before either is judged, so one that arrives without its partner
        // is used up too.
        var state = MessagingManagerHelper.TryGetMessageAndClear<MenuStateBroadcast>(MenuStateBroadcast.channel);
        var bar = MessagingManagerHelper.TryGetMessageAndClear<PlaysetStickerMenuBroadcast>(PlaysetStickerMenuBroadcast.channel);
        playsetPlayMenu.ShowMenu(0);
        if (state is { targetMenuState: MenuState.PlaysetStickerSelectMenu } && bar != null)
        {
            ShowMenu(MenuState.PlaysetStickerSelectMenu, immediate: true);
            stickerSelectMenu.SetMenuPosition(bar.ipFilter, bar.stickerIndex, bar.ipMenuPosition);
            // Input stops now, not when the reward appears, so nothing on the panel can be pressed
            // during the 0.3 seconds between.
            SetInteractive(false);
            CallLater(() => ShowReward(bar), RewardDelay);
        }
        else
        {
            ShowMenu(HomeState == MenuState.FreeContentMenu ? HomeState : MenuState.PlaysetMenu, immediate: true);
            stickerSelectMenu.SetMenuPosition("", 0, 0);
        }
    }

    public override void ShowMenu(MenuState newTargetState, bool immediate)
    {
        // A request made during a transition is dropped, not queued.
        if (currentState == MenuState.Transitioning)
        {
            return;
        }
        if ((newTargetState, currentState) is (MenuState.PlaysetMenu, MenuState.PlaysetStickerSelectMenu)
            or (MenuState.FreeContentMenu, MenuState.FreeContentMenu or MenuState.PlaysetStickerSelectMenu))
        {
            stickerSelectMenu.ManualStickerbookState(false);
        }
        targetState = newTargetState;
        currentState = immediate ? newTargetState : MenuState.Transitioning;
        currentTransitionTime = 0;
        // Set for an immediate change as well: with 0.3 the state switches at once, yet the base
        // tick waits 0.3 seconds. A negative setting counts as 0, which lets the next tick
        // through.
        totalTransitionTime = newTargetState == MenuState.PlaysetStickerSelectMenu ? MathF.Max(stickerSelectShowMenuAnimationTime, 0) : 0;
    }

    /// <summary>For each add-on room, when it begins: the way back leads out of it first.</summary>
    public void RegisterAddon(IPlaysetAddonController addon) => _addons.Add(addon);

    public override void OnBack()
    {
        switch (currentState)
        {
            // Must stand before the plain case for the same states, or a room in focus would be
            // skipped and the child sent straight home.
            case MenuState.PlaysetMenu or MenuState.FreeContentMenu or MenuState.PlaysetStickerSelectMenu
                when _addons.Find(addon => addon.IsInFocus) is { } room:
                room.OnChangeFocus();
                break;
            case MenuState.PlaysetMenu or MenuState.FreeContentMenu or MenuState.PlaysetStickerSelectMenu:
                WayHome.Open(HomeState);
                break;
            case MenuState.Transitioning:
                break;
            default:
                Log.Error($"OnBack() called in Playset from an invalid state ({currentState})");
                break;
        }
    }

    public void OnColoringMenuSelect() => WayHome.Open(MenuState.MainMenu);

    public void ShowStickerbookWindow() => stickerSelectMenu.ManualStickerbookState(true);

    protected override void OnTick()
    {
        currentTransitionTime += App.Clock.Delta;
        if (totalTransitionTime <= currentTransitionTime)
        {
            base.OnTick();
        }
    }

    void ShowReward(PlaysetStickerMenuBroadcast bar)
    {
        // Set before the overlay is shown, since this callback is what gives the panel its input
        // back.
        _stickerUnlockedOverlay.onAfterHide = () =>
        {
            SetInteractive(true);
            if (bar.isOpen || !_addons.Exists(room => room.IsInFocus))      // a room can't be moved out from under it
            {
                ShowStickerbookWindow();
            }
        };
        _stickerUnlockedOverlay.ShowMenu(0);
        _stickerUnlockedOverlay.SetMesh(bar.stickerId, colored: true);
    }

    void SetInteractive(bool on)
    {
        // A fade still running would pull against the new one. Input switches at once, while the
        // fade takes 0.2 seconds.
        App.Tweens.Kill(_panelGroup);
        _panelGroup.FadeTo(on ? 1 : 0, FadeSeconds);
        _panelGroup.Interactable = _panelGroup.BlocksPointers = on;
    }
}
