/*
 * Leads in the first screen and takes the player on from it. ShowMenu settles news and cross
 * promotion and starts AnimateObjects, while OnActivate starts the nudging of the play button. The
 * screen is left through GoOn after a press, through AskGrownUp for the settings, or from OnTick
 * when content is waiting. _isPlayButtonPressed lets only the first press count and _isInitialized
 * holds OnTick back; OnActivate sets both anew. HideMenu withdraws the news, also from an entrance
 * that is still running.
 */
using static Orvane.LocalisedTerms.LocalizationKey;
using static Orvane.Menus.MenuServices;

namespace Orvane.Menus;

/// <summary>The first screen: the name of the program on its stage, and one big button.</summary>
public sealed class IntroPlayCanvas : MenuController
{
    const float PLAY_BUTTON_DELAY = .25f, NudgeSeconds = 8;

    public UIController _canvasController = null!;
    public Transform _playButton = null!;
    public Transform _logo = null!;
    public CanvasGroup _appIcons = null!;
    public SceneObject _privacyPolicyLink = null!;
    public SceneObject _crossPromoButton = null!;
    public SceneObject _announcementsLandingCanvas = null!;

    Routine? IncentiveCR;
    bool _isPlayButtonPressed, _shouldPresentAnnouncements;

    /// <summary>It may go on by itself to what a link or an announcement asks for.</summary>
    bool _isInitialized;

    Animator Pieces => Object.Get<Animator>()!;
    ILandingCanvas News => _announcementsLandingCanvas.Get<ILandingCanvas>()!;

    static bool IsContentWanted => MessagingManager.Instance.HasQueueItems(ContentRequestBroadcast.channel);

    public override void ShowMenu(float transitionTime)
    {
        base.ShowMenu(transitionTime);
        _crossPromoButton.ActiveSelf = ShowsOtherPrograms;
        // Kept in a field because AnimateObjects asks again after the entrance, and HideMenu may
        // have cleared it by then.
        _shouldPresentAnnouncements = App.Settings.GetInt(SettingsStoreKeys.CommercialAnnouncementDisplay, 1) != 0;
        if (_shouldPresentAnnouncements)
        {
            News.Reset();
        }
        else
        {
            News.Hide();
        }
        StartRoutine(AnimateObjects());
        PlayMainMenuAudio();
    }

    /// <summary>The theatre opens to the hub: its wings leave to the sides, what hangs goes up, and whoever stands on the stage sinks.</summary>
    public override void HideMenu(float transitionTime)
    {
        StopRoutine(IncentiveCR);
        _shouldPresentAnnouncements = false;
        News.Hide();
        _crossPromoButton.ActiveSelf = false;
        if (transitionTime > 0)
        {
            Pieces.Play("Leaves");
        }
        base.HideMenu(transitionTime);
    }

    /// <summary>Once play is pressed the hub is on its way, and a question about leaving would stand over it.</summary>
    public override bool CanGoBack => !_isPlayButtonPressed && base.CanGoBack;

    public override void BackButton() => _canvasController.OnBack();

    public void OnPlayButton() => GoOn(UIMenuStates.MenuState.MainMenu, AudioVO.intro_lets_color);

    /// <summary>The small lamp with the theatre keeps its promise: the hub opens with the worlds.</summary>
    public void OnTheatreLamp() => GoOn(UIMenuStates.MenuState.MainPlaysetSelectMenu, AudioVO.intro_lets_play);

    public void OnSettingsButton() => AskGrownUp("_to_parent_center", () => _canvasController.ShowMenu(UIMenuStates.MenuState.SettingsMenuScreen));
    public void OnPrivacyPolicyLink() => AskGrownUp("_to_privacy_policy", () => OpenUrlWrapper.OpenURL(Addresses.PrivacyPolicyURL));

    protected override void OnActivate()
    {
        _privacyPolicyLink.ActiveSelf = Addresses.PrivacyPolicyURL != "";
        _isPlayButtonPressed = false;
        // Content already waiting lets the entrance play first: the flag stays false until
        // AnimateObjects sets it, some .925 seconds on. With nothing waiting it is true at once,
        // so OnTick may follow content that arrives later, even during the entrance.
        _isInitialized = !IsContentWanted;
        IncentiveCR = StartRoutine(IncentiveUserToDoSomething());
    }

    protected override void OnTick()
    {
        // Waits while a question is open or a menu state is queued, so as not to change the screen
        // under either.
        if (_isInitialized && IsContentWanted && !ModalView.AwaitsAnswer && !MessagingManager.Instance.HasQueueItems(MenuStateBroadcast.channel))
        {
            _canvasController.ShowMenu(UIMenuStates.MenuState.MainMenu);
        }
    }

    protected override void OnDeactivate()
    {
        App.Tweens.Kill(_playButton);
        Pieces.Rebind();
    }

    void AskGrownUp(string way, Action onPass)
    {
        if (_isPlayButtonPressed)
        {
            return;         // the question would stand over the hub
        }
        SystemSFX.UI_Button_Press_V2.Play();
        // Settled before asking, so that pass, fail and close are reported from the same place
        // even if the current screen changes meanwhile.
        string location = CurrentScreenViewClass + way;
        GrownUpsOnly.Ask(AudioVO.error_1_tryagain, AudioVO.error_7_something_wrong,
            () => { Analytics?.LogAgeGate(AgeGateResult.Pass, location); onPass(); },
            () => Analytics?.LogAgeGate(AgeGateResult.Fail, location),
            () => Analytics?.LogAgeGate(AgeGateResult.Close, location));
    }

    void GoOn(UIMenuStates.MenuState screen, string line)
    {
        if (_isPlayButtonPressed)
        {
            return;
        }
        _isPlayButtonPressed = true;
        // The nudge punches the same scale as the press below, so it is stopped first.
        StopRoutine(IncentiveCR);
        _playButton.PunchScale(new Vector3(-.4f), .3f, 1, .5f);
        AudioService?.PlaySystemVO(line);
        StartRoutine(OnPlayButtonRoutine(screen));
    }

    IEnumerator AnimateObjects()
    {
        _logo.Scale = _playButton.Scale = Vector3.Zero;
        _appIcons.Alpha = 0;
        // Logo .5, icons .15, pause .1 and button .2 make .95 seconds. The button starts at .75,
        // its sound at .625, and the welcome comes at .925, just before the button has its full
        // size.
        new TweenSequence(this)
            .Append(_logo.ScaleTo(1, .5f).With(Ease.InOutCubic))
            .Append(_appIcons.FadeTo(1, .15f).With(Ease.InOutSine))
            .Wait(.1f)
            .Append(_playButton.ScaleTo(1, .2f).With(Ease.OutBack));
        SystemSFX.Intro_Logo.Play();
        yield return Wait.RealSeconds(.625f);
        SystemSFX.Intro_Play_Button_Popup.Play();
        yield return Wait.RealSeconds(.3f);
        // A press during the entrance has already started a line of its own, so the welcome is
        // left out.
        if (!_isPlayButtonPressed)
        {
            AudioService?.PlaySystemVO(AudioVO.intro_welcome);
        }
        _isInitialized = true;
        if (_shouldPresentAnnouncements)
        {
            News.EnableSidePanelDisplay();
        }
    }

    IEnumerator IncentiveUserToDoSomething()
    {
        yield return Wait.Seconds(.5f);
        while (true)
        {
            yield return Wait.Seconds(NudgeSeconds);
            // First after 8.5 seconds, then every 8, as the punch itself isn't waited for.
            _playButton.PunchScale(new Vector3(.1f), .5f, 1, .5f);
        }
    }

    IEnumerator OnPlayButtonRoutine(UIMenuStates.MenuState screen)
    {
        SystemSFX.Intro_Play_Button_Press.Play();
        // Gives the press a quarter of a second to be seen and heard before the screen changes;
        // GoOn turns further presses away meanwhile.
        yield return Wait.Seconds(PLAY_BUTTON_DELAY);
        _canvasController.ShowMenu(screen);
    }
}
