/*
 * Switches between the older home's panels, which tell it where to go through ShowMenu and OnBack.
 * OnBegin puts all panels off, then picks the first from a queued state and waiting messages.
 * PanelOf maps a state to its panel, and currentState both names the panel to hide and blocks
 * requests during a change.
 */
using static Orvane.Menus.MenuServices;
using static Orvane.UI.UIMenuStates;

namespace Orvane.Menus;

/// <summary>Leads through the older home: one panel for each thing to do, and always one of them on show.</summary>
public sealed class MainMenuCanvasController : HomeController
{
    public MainMenuController mainMenu = null!;
    public PlaysetSelectMenuController playsetSelectMenu = null!;
    public ColoringSelectMenuController coloringSelectMenu = null!;
    public MenuController dressupSelectMenu = null!;
    public SettingsMenuController settingsMenu = null!;
    public TutorialMenuController tutorialMenu = null!;
    public CreditsMenuController creditsMenu = null!;

    /// <summary>A place that this home doesn't have leaves the child where it is.</summary>
    public override void ShowMenu(MenuState newTargetState, bool immediate)
    {
        // Requests that come during a change are dropped, not kept for later.
        if (currentState == MenuState.Transitioning || PanelOf(newTargetState) is not { } panel)
        {
            return;
        }
        PanelOf(currentState)?.HideMenu(0);
        panel.ShowMenu(0);
        (currentState, targetState) = (MenuState.Transitioning, newTargetState);
    }

    public override void OnBack()
    {
        // During a change neither case matches, so a back press does nothing.
        switch (currentState)
        {
            case MenuState.MainMenu:
                ExitWithPrompt();
                break;
            case MenuState.MainPlaysetSelectMenu or MenuState.MainColoringPageSelectMenu or MenuState.MainDressUpSelectMenu:
                ShowMenu(MenuState.MainMenu, immediate: false);
                break;
        }
    }

    protected override void OnBegin()
    {
        foreach (var panel in (MenuController[])[mainMenu, playsetSelectMenu,
            coloringSelectMenu, dressupSelectMenu, settingsMenu, tutorialMenu, creditsMenu])
        {
            // ShowMenu hides just the panel of currentState, so the rest must be off beforehand.
            panel.InstantDisable();
        }
        ShowStartNavigation();
    }

    void ShowStartNavigation()
    {
        AudioService?.PlayMusic(UIController.MainMenuMusic);
        var state = UIController.DequeueState() ?? MenuState.MainMenu;
        // Taken whatever the state, but used below only if the pages open.
        var grid = MessagingManagerHelper.TryGetMessageAndClear<MainColoringPageMenuBroadcast>(MainColoringPageMenuBroadcast.channel);
        if (state == MenuState.PlaysetStickerSelectMenu)
        {
            // meant for the playset that is opened next
            MessagingManager.Instance.QueueMessage(MenuStateBroadcast.channel, new MenuStateBroadcast { targetMenuState = state });
        }
        if (MessagingManager.Instance.HasQueueItems(DressupMenuBroadcast.channel))
        {
            state = MenuState.MainDressUpSelectMenu;        // it takes the message itself
        }
        // A state without a panel, such as PlaysetStickerSelectMenu, would make ShowMenu return
        // early and leave the screen empty after OnBegin.
        ShowMenu(PanelOf(state) == null ? MenuState.MainMenu : state, immediate: true);
        if (state == MenuState.MainColoringPageSelectMenu && grid != null)
        {
            // Must follow ShowMenu, which builds the pack buttons that this searches and sets both
            // scroll positions to 0.
            coloringSelectMenu.SetMenuPosition(grid.unlockedColoringPageId, grid.ipFilter, grid.coloringPageIndex, grid.ipMenuPosition);
        }
    }

    /// <summary>
    /// Null makes ShowMenu ignore the state, as with ScanningMenu. A new panel needs an arm here
    /// and a place in OnBegin's array.
    /// </summary>
    MenuController? PanelOf(MenuState state) => state switch
    {
        MenuState.MainMenu => mainMenu,
        MenuState.MainPlaysetSelectMenu => playsetSelectMenu,
        MenuState.MainColoringPageSelectMenu => coloringSelectMenu,
        MenuState.MainDressUpSelectMenu => dressupSelectMenu,
        MenuState.SettingsMenuScreen => settingsMenu,
        MenuState.TutorialScreen => tutorialMenu,
        MenuState.CreditsScreen => creditsMenu,
        _ => null,
    };
}
