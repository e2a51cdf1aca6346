/*
 * Opens and closes the sheet, and turns clicks on its buttons into a brush for the ledger or a
 * call to the controller. OnCreate connects the listeners, and OnBegin picks the draw tool and the
 * first instrument. Take and OnInstrumentButtonPressed set the ledger's brush, which decides what
 * the next press on the paper does. In the other direction, the controller's events drive the play
 * button's picture, the bouncing prints and the icons and colours of the page. isShown holds the
 * wanted state while a fade is still running.
 */
namespace Orvane.Playset.Glimmerholt.MusicRoom;

/// <summary>The sheet with its tools. It lies over the room after a tap on the music book, and has the back key meanwhile.</summary>
public sealed class MusicUI : Component, IHardwareButtonListener
{
    const string Icons = "Textures/InstrumentIcons/";

    public MusicController musicController = null!;
    public CanvasGroup panelGroup = null!;
    public TappableInteractable musicBook = null!;

    /// <summary>Splashes of paint; one of them lies behind the chosen instrument.</summary>
    public Texture[] splatters = [];
    public Image bg = null!;
    public MusicUIButton drawButton = null!, eraseButton = null!, eraseAllButton = null!, magicButton = null!, playPauseButton = null!;
    public Button previousButton = null!, nextButton = null!, closeButton = null!;
    public PageIndicator pageIndicator = null!;
    public float fadeDuration = .25f;

    List<MusicUIButton> instrumentButtons = [];
    MusicUIButton[] toolButtons = [];
    /// <summary>
    /// Slot plus one, kept while an eraser is in hand so that the draw tool can return to it; 0
    /// until an instrument has been chosen.
    /// </summary>
    int lastInstrumentBrush;
    bool drawMode = true, isShown;
    SideBarPanel? sideBar;

    MusicLedgerController Ledger => musicController.ledgerController;

    public void Show()
    {
        // A second call while the sheet is open must not take the back key again or rebuild the
        // prints.
        if (isShown)
        {
            return;
        }
        isShown = true;
        Object.ActiveSelf = true;
        Log.Detail("SHOW ");
        sideBar = App.Scenes.Find<SideBarPanel>();
        BackKey.Take(this);
        FadeCanvas(1);
        Ledger.ClearThumbprints();
        Ledger.GenerateAllThumbprints();
    }

    public void Hide()
    {
        // OnCreate also calls this before the sheet was ever shown, when there is no back key to
        // release.
        if (isShown)
        {
            BackKey.Release(this);
        }
        isShown = false;
        // isShown is read when the fade ends, not when it starts, so a sheet reopened in the
        // meantime stays active.
        FadeCanvas(0).Then(() => Object.ActiveSelf = isShown);
    }

    public void BackButton() => Hide();

    public void OnDrawButtonPressed(MusicUIButton button) => Take(button, lastInstrumentBrush, draws: true);
    public void OnEraseButtonPressed(MusicUIButton button) => Take(button, MusicLedgerController.EraseBrush, draws: false);
    public void OnEraseAllButtonPressed(MusicUIButton button) => Take(button, MusicLedgerController.EraseAllBrush, draws: false);

    public void OnInstrumentButtonPressed(MusicUIButton button)
    {
        // With an eraser in hand, the draw tool is taken first, which restores the tool pictures
        // and the earlier instrument; the lines below then replace that instrument with the new
        // one.
        if (!drawMode)
        {
            OnDrawButtonPressed(drawButton);
        }
        // Brush 0 paints nothing, so button 0 gives brush 1, and the ledger subtracts the one
        // again to get the slot.
        Ledger.currentBrush = lastInstrumentBrush = button.buttonIndex + 1;
        DeselectAllButtons(deselectEdit: false);
        button.SelectInstrument(splatters[App.Random.Next(splatters.Length)]);
    }

    /// <summary>While the notes are shuffled the paper has another tint each time.</summary>
    public void OnMagicButtonPressed() => bg.Color = musicController.SetMagicMode() > 0 ? Pale(App.Random.NextSingle()) : Color.White;

    public void OnPageButtonPressed(int direction)
    {
        if (direction > 0)
        {
            musicController.NextPage();
        }
        else
        {
            musicController.PreviousPage();
        }
    }

    /// <summary>
    /// A button with this index has to exist among those collected in OnCreate.
    /// </summary>
    public void SelectInstrument(int idx) => OnInstrumentButtonPressed(instrumentButtons.Find(button => button.buttonIndex == idx)!);

    public void DeselectAllButtons(bool deselectEdit)
    {
        instrumentButtons.ForEach(button => button.DeselectInstrument());
        if (deselectEdit)
        {
            Array.ForEach(toolButtons, button => button.picture.Texture = button.normal);
        }
    }

    protected override void OnCreate()
    {
        // Starting from zero keeps the sheet invisible during the fade of the Hide call at the
        // end, which then deactivates the object.
        panelGroup.Alpha = 0;
        musicBook.Tapped.AddListener(Show);
        instrumentButtons = [.. Object.GetAllBelow<MusicUIButton>(inactive: true).Where(button => button.buttonType == ButtonType.instrument)];
        toolButtons = [eraseButton, eraseAllButton, drawButton];
        foreach (var button in instrumentButtons)
        {
            button.Clicked.Add(() => OnInstrumentButtonPressed(button));
            button.Clicked.Add(() => musicController.PreviewInstrument(button.buttonIndex));
        }
        foreach (var button in new[] { drawButton, eraseButton, eraseAllButton, playPauseButton, previousButton, nextButton, closeButton })
        {
            button.Clicked.Add(() => SystemSFX.UI_Button_Press.Play());
        }
        drawButton.Clicked.Add(() => OnDrawButtonPressed(drawButton));
        eraseButton.Clicked.Add(() => OnEraseButtonPressed(eraseButton));
        eraseAllButton.Clicked.Add(() => OnEraseAllButtonPressed(eraseAllButton));
        playPauseButton.Clicked.Add(musicController.PlayOrStop);
        magicButton.Clicked.Add(OnMagicButtonPressed);
        previousButton.Clicked.Add(() => OnPageButtonPressed(-1));
        nextButton.Clicked.Add(() => OnPageButtonPressed(1));
        closeButton.Clicked.Add(Hide);
        musicController.BeatHit.AddListener(HandleStepAnim);
        musicController.ChangedPage.AddListener(UpdatePageDisplay);
        musicController.StartedPlaying.AddListener(() => playPauseButton.picture.Texture = playPauseButton.pause);
        musicController.StoppedPlaying.AddListener(() => playPauseButton.picture.Texture = playPauseButton.normal);
        Hide();
    }

    protected override void OnBegin()
    {
        // drawMode is true from the start, so SelectInstrument does not go through Take, and the
        // draw button's picture has to be set here.
        drawButton.picture.Texture = drawButton.selected;
        SelectInstrument(0);
    }

    /// <summary>The side bar behind the sheet must not rustle into the tune.</summary>
    protected override void OnTick()
    {
        if (isShown)
        {
            sideBar?.PostponeNudge();
        }
    }

    void Take(MusicUIButton tool, int brush, bool draws)
    {
        (drawMode, Ledger.currentBrush) = (draws, brush);
        DeselectAllButtons(deselectEdit: true);
        tool.picture.Texture = tool.selected;
        if (draws)
        {
            // Turns the brush back into a button index; brush 0 looks for index -1, finds no
            // button and selects nothing.
            instrumentButtons.Find(button => button.buttonIndex == brush - 1)?.SelectInstrument(splatters[App.Random.Next(splatters.Length)]);
        }
        else
        {
            Ledger.thumbprints.ForEach(print => print.Bounce());        // these can be taken away now
        }
    }

    Tween FadeCanvas(float alpha)
    {
        // An older fade would otherwise go on pulling the alpha towards its own target. Callers
        // set isShown beforehand, since the next line takes from it whether the panel reacts to
        // touches, so a closing sheet stops reacting at once.
        App.Tweens.Kill(panelGroup);
        panelGroup.Interactable = panelGroup.BlocksPointers = isShown;
        return panelGroup.FadeTo(alpha, fadeDuration).With(Ease.Linear);
    }

    void HandleStepAnim(int step)
    {
        if (!Object.IsActive)
        {
            return;
        }
        // The beat that ends the bar, step 16, finds no prints, as the columns run from 0 to 15.
        foreach (var print in Ledger.AllPrintsAtStep(step))
        {
            print.Bounce();
            instrumentButtons.Find(button => button.buttonIndex == print.instrumentSlot)?.OnNotePlayed();
        }
    }

    void UpdatePageDisplay(int page)
    {
        var menu = musicController.musicMenu;
        foreach (var button in instrumentButtons)
        {
            var instrument = musicController.sequencer.instruments[button.buttonIndex];
            // The ledger colours new prints from this field; prints already on the paper are
            // recoloured at the end of the loop. The page needs a colour for each button index.
            instrument.color = menu.GetPage(page)!.instrumentColors[button.buttonIndex];
            (button.picture.Texture, button.outline!.Texture) = GetInstrumentIcons(instrument.type);
            button.InitializeInstrument(instrument.color);
            Ledger.PrintsOfInstrument(instrument).ForEach(print => print.img.Color = instrument.color);
        }
        pageIndicator.InitializePages(page, menu.pages.Length);
        // A page number without a page gives null, which greys out the arrow at either end.
        previousButton.Interactable = menu.GetPage(page - 1) != null;
        nextButton.Interactable = menu.GetPage(page + 1) != null;
    }

    static (Texture? Icon, Texture? Outline) GetInstrumentIcons(InstrumentType kind) =>
        (MusicRoomAssets.Load<Texture>(Icons + kind), MusicRoomAssets.Load<Texture>($"{Icons}Outlines/{kind}"));

    /// <summary>A tenth of a pure colour on white.</summary>
    static Color Pale(float hue)
    {
        // Red, green and blue come from the same curve, shifted. Hue 0 gives 1, .9 and .9, a pale
        // red; hue 1/3 gives .9, 1 and .9, a pale green.
        return new Color(Channel(0), Channel(4), Channel(2));

        // The clamped part is the pure colour's channel from 0 to 1, so the result stays between
        // .9 and 1.
        float Channel(float shift) => 1 - .1f * (1 - Math.Clamp(MathF.Abs((hue * 6 + shift) % 6 - 3) - 1, 0, 1));
    }
}
