/*
 * Keeps the hub's tabs in step with the screen on show. A tap goes through Open to
 * MainMenuCanvas.ShowSubmenuMenu, which calls back into ShowPanel; only there does the chosen tab
 * change, so screens opened by links or the back button move the tabs too. While active, it also
 * has the tabs nudge the child after inactivity.
 */
using static Orvane.UI.UIMenuStates;

namespace Orvane.Menus;

/// <summary>The tabs of the hub: one for each thing there is to do.</summary>
public sealed class SidePanelController : Component
{
    const float TransitionTime = .5f;

    public MainMenuCanvas _canvasController = null!;
    public Image _panelImg = null!;
    public SideTab _coloringButton = null!;
    public SideTab _dressUpButton = null!;
    public SideTab _playButton = null!;

    PanelState _currentState = PanelState.Invalid;

    /// <summary>Until then taps only sound: a child who drums on the tabs doesn't make the screens flicker.</summary>
    double transitionEnd;

    SideTab[] Tabs => [_coloringButton, _dressUpButton, _playButton];

    public void ShowPanel(PanelState state)
    {
        // Moving between screens of the same tab ends here, and doesn't lock the tabs again.
        if (state == _currentState)
        {
            return;
        }
        _currentState = state;
        transitionEnd = App.Clock.Time + TransitionTime;
        var chosen = state switch { PanelState.PlayPanel => _playButton, PanelState.DressUpPanel => _dressUpButton, _ => _coloringButton };
        _panelImg.Texture = chosen.strip;
        foreach (var tab in Tabs)
        {
            tab.Choose(tab == chosen);
        }
    }

    /// <summary>The tabs come out one by one, when the hub has rolled in.</summary>
    public void Appear()
    {
        for (int i = 0; i < Tabs.Length; i++)
        {
            // The tabs start at 1, 1.25 and 1.5 seconds and slide for .25, so the last one rests
            // at 1.75, when the inactivity timer is reset below.
            Tabs[i].AppearAfter(1 + i * .25f);
        }
        CallLater(Inactivity.Instance.ResetInactivityTimer, 1.75f);
    }

    public void OnColoringButton() =>
        Open(PanelState.ColorPanel, MenuState.MainMenu, SystemSFX.Tab_Color_Press, "AudioVO/intro_lets_color");

    public void OnDressUpButton() =>
        Open(PanelState.DressUpPanel, MenuState.MainDressUpSelectMenu, SystemSFX.Dressup_Selection_Tab_Open, "AudioVO/dressup_character_menu");

    public void OnPlayButton() =>
        Open(PanelState.PlayPanel, MenuState.MainPlaysetSelectMenu, SystemSFX.UI_Button_Press_V2, "AudioVO/intro_lets_play");

    public void AnimateButtonsInactivity()
    {
        for (int i = 0; i < Tabs.Length; i++)
        {
            // Starts at .25, .75 and 1.25 seconds. Each nudge lasts .5, out and back, so one ends
            // as the next begins.
            Tabs[i].NudgeAfter(.25f + i * .5f);
        }
    }

    protected override void OnActivate() => Inactivity.Instance.AddInactivityEvent(AnimateButtonsInactivity, Inactivity.InactivityType.CTA);
    protected override void OnDeactivate() => Inactivity.Instance.RemoveInactivityEvent(AnimateButtonsInactivity, Inactivity.InactivityType.CTA);

    void Open(PanelState tab, MenuState screen, SystemSFX sound, string line)
    {
        sound.Play();
        // The chosen tab does nothing more than sound, even when another screen of its group, such
        // as the gallery, is showing.
        if (tab != _currentState && App.Clock.Time >= transitionEnd)
        {
            MenuServices.AudioService?.PlaySystemVO(line);
            _canvasController.ShowSubmenuMenu(screen);
        }
    }
}
