using static Orvane.LocalisedTerms.LocalizationKey;
using static Orvane.Menus.MenuServices;
using static Orvane.UI.UIMenuStates;

namespace Orvane.Menus;

/// <summary>The older home's first panel: a picture for each thing to do. A child who does nothing is told what there is.</summary>
public sealed class MainMenuController : MenuController, IPointerDown
{
    const float SecondsBeforeLine = 25, SecondsOfLine = 20;

    public MainMenuCanvasController canvasController = null!;
    public CarouselController carousel = null!;
    public SceneObject privacyPolicyLink = null!;
    public SceneObject moreAppsButton = null!;

    /// <summary>Lead the guided first visit to the pages, as long as it isn't over.</summary>
    public SceneObject? TutorialHandIndicator, TutorialMask;

    public void OnColoringButton()
    {
        Go("AudioVO/intro_lets_color", MenuState.MainColoringPageSelectMenu);
        Analytics?.LogScreenView("coloring_menu_screen", screenViewClass);
    }

    public void OnPlaysetsButton() => Go("AudioVO/intro_lets_play", MenuState.MainPlaysetSelectMenu);
    public void OnDressUpButton() => Go("AudioVO/intro_lets_dressup", MenuState.MainDressUpSelectMenu);

    /// <summary>To the first theme; the others stand in the playset menu.</summary>
    public void OnStickerBookButton()
    {
        SystemSFX.UI_Button_Press.Play();
        WayToStickerBook.Open(OrvaneDataService.Instance.GetAllStickerBookData()[0].themeName, MenuState.MainPlaysetSelectMenu);
    }

    public void OnHelpButton()
    {
        SystemSFX.UI_Button_Press.Play();
        canvasController.ShowMenu(MenuState.TutorialScreen, immediate: false);
    }

    /// <summary>Asks for the place where a page that was coloured on paper is scanned.</summary>
    public void OnPageScannerButton()
    {
        SystemSFX.UI_Button_Press.Play();
        canvasController.ShowMenu(MenuState.ScanningMenu, immediate: false);
    }

    public void OnSettingsButton() => AskGrownUp(() =>
    {
        Analytics?.LogScreenView("settings_screen", screenViewClass);
        canvasController.ShowMenu(MenuState.SettingsMenuScreen, immediate: false);
    });

    public void OnPrivacyPolicyLink() => AskGrownUp(() => OpenUrlWrapper.OpenURL(Addresses.PrivacyPolicyURL));

    public void EnableTutorialMenuControls()
    {
        bool isGuided = !UI.Tutorial.Instance.IsFinished();
        TutorialHandIndicator?.ActiveSelf = isGuided;
        TutorialMask?.ActiveSelf = isGuided;
    }

    /// <summary>What a banner promises: something in the program, or a page on the web, past the gate.</summary>
    public void OnOpenURL(string url, string advertName)
    {
        ReportTap(advertName);
        var content = ContentRequestBroadcast.FromContentId(url, ContentRequestOrigin.Other);
        if (content.ContentId != "")
        {
            content.Queue();
            WayHome.Open(MenuState.MainMenu);
            return;
        }
        GrownUpsOnly.Ask(AudioVO.error_agegate_1, AudioVO.error_agegate_2, () => OpenUrlWrapper.OpenURL(url));
    }

    /// <summary>A touch beside the banners sends them away.</summary>
    public void OnPointerDown(PointerEvent pointer)
    {
        if (carousel.IsVisible)
        {
            carousel.AnimateCarousel();
        }
    }

    public override void BackButton() => canvasController.OnBack();

    protected override void OnCreate() => carousel.onOpenURL = OnOpenURL;

    protected override void OnActivate()
    {
        privacyPolicyLink.ActiveSelf = Addresses.PrivacyPolicyURL != "";
        moreAppsButton.ActiveSelf = ShowsOtherPrograms;
        EnableTutorialMenuControls();
        StartRoutine(IncentiveUserToDoSomething());
    }

    static void AskGrownUp(Action onPass)
    {
        SystemSFX.UI_Button_Press.Play();
        GrownUpsOnly.Ask(AudioVO.error_1_tryagain, AudioVO.error_7_something_wrong, onPass);
    }

    void Go(string line, MenuState state)
    {
        SystemSFX.UI_Button_Press.Play();
        AudioService?.PlaySystemVO(line);
        canvasController.ShowMenu(state, immediate: false);
    }

    IEnumerator IncentiveUserToDoSomething()
    {
        while (true)
        {
            yield return Wait.Seconds(SecondsBeforeLine);
            AudioService?.PlaySystemVO(WhatToDo());
            yield return Wait.Seconds(SecondsOfLine);
        }
    }

    /// <summary>Now and then the clothes or the sticker book; otherwise where something new waits.</summary>
    string WhatToDo()
    {
        bool newPage = App.Settings.GetInt(SettingsStoreKeys.NewColouringUnlocked) == 1,
            newSticker = App.Settings.GetInt(SettingsStoreKeys.NewStickerUnlocked) == 1;
        return App.Random.Next(1, 101) switch
        {
            <= 15 => "AudioVO/intro_go_dressup",
            <= 30 => "AudioVO/intro_go_decorate",
            _ when newPage && newSticker => $"AudioVO/intro_go_play_{App.Random.Next(1, 3)}",
            _ when newPage => "AudioVO/intro_go_play_2",
            _ when newSticker => "AudioVO/intro_go_play_1",
            _ => "AudioVO/intro_go_color",
        };
    }
}
