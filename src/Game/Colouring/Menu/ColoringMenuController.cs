/*
 * Runs the menu from opening to hiding and passes its buttons on to the canvas and the painting
 * engine. OnCreate fetches the services; OnBegin then takes the choice left by the previous page
 * and restores colours first, tools second, magic last. OnTick keeps undo and redo up to date and
 * listens for shortcuts. HideMenu leaves the current choice as a message for the next OnBegin. The
 * colour and tool handlers share uiStatusData, paintingManager and scannedPictureLayout with the
 * code here.
 */
namespace Orvane.Painting;

/// <summary>All that lies round the page. Turns what is tapped in the two bags into what the painting engine paints with.</summary>
public sealed partial class ColoringMenuController : MenuController
{
    const string Painting_Panel_Open = "sfx_color_panel_open", Painting_Panel_Close = "sfx_color_panel_close";

    public PaintingUIController canvasController = null!;
    public ToolBag LandscapeToolBag = null!;
    public ColoringBag LandscapeColoringBag = null!;
    public Button saveButton = null!, undoButton = null!, redoButton = null!;
    public Toggle colorInTheLinesToggle = null!;
    public InTheLinesExplanation inTheLinesExplanation = null!;
    public Template brushViewTemplate = null!, colorSwatchTemplate = null!, stampSwatchTemplate = null!;

    readonly ColoringUIStatusData uiStatusData = new();
    PaintingManager paintingManager = null!;
    /// <summary>
    /// May be null: the sounds played through it are then left out, and painting goes on.
    /// </summary>
    IAudioManagementService? audio;
    bool scannedPictureLayout;

    /// <summary>The page in its own colours: what the magic colour paints.</summary>
    public Texture? BaseArtTexture { get; set; }

    /// <summary>The franchise of the open page.</summary>
    string PackName => canvasController.PaintingData.stickerID.Split('.')[0];

    /// <summary>A photographed page has no regions and no colours of its own: no bucket, no keeping within lines, no magic.</summary>
    public void SetupForScannedImage()
    {
        // Has to be set before OnBegin, which hands it to the colour bag and decides by it whether
        // fill tools and remembered magic are allowed. Set later, a bucket would already be on
        // offer.
        scannedPictureLayout = true;
        colorInTheLinesToggle.Object.ActiveSelf = false;
    }

    public override void LogScreenView() =>
        GetService<AnalyticsService>()?.LogScreenView(screenViewName + PackName, CurrentScreenViewClass);

    public override void HideMenu(float transitionTime)
    {
        base.HideMenu(transitionTime);
        // Resetting must come before recording. After a tool with swatches the next page starts
        // with Classic, crayon 0 and shade 4, though tool and size are still passed on.
        if (uiStatusData.HasSwatches)
        {
            uiStatusData.ResetColor();
        }
        uiStatusData.RecordLastSelectColor();
    }

    /// <summary>
    /// During the celebration the back key only cuts it short; otherwise it leaves the page like
    /// the button on screen.
    /// </summary>
    public override void BackButton()
    {
        if (canvasController.IsCelebrating)
        {
            canvasController.SkipCelebrateColouringComplete();
        }
        else
        {
            OnBackButton();
        }
    }

    public void OnBackButton()
    {
        SystemSFX.UI_Button_Press.Play();
        canvasController.Leave(celebrates: false);
    }

    public void OnConfirmButton()
    {
        SystemSFX.UI_Button_Press.Play();       // the fanfare waits until the page is kept
        canvasController.Leave(celebrates: true);
    }

    public void OnUndoButton()
    {
        SystemSFX.UI_Button_Press.Play();
        paintingManager.Undo();
    }

    public void OnRedoButton()
    {
        SystemSFX.UI_Button_Press.Play();
        paintingManager.Redo();
    }

    public void OnClearAllButton()
    {
        SystemSFX.UI_Button_Press.Play();
        // Untouched means that there is nothing to undo, nothing to redo and no earlier painting,
        // for which the shared white texture stands. If all strokes are undone but can be redone,
        // the page counts as touched and takes the ClearAll path.
        bool isUntouched = !paintingManager.CanUndo && !paintingManager.CanRedo && canvasController.PaintingData.userInputTexture == App.Gpu.White;
        if (isUntouched)
        {
            paintingManager.ClearAllIncomplete();
        }
        else
        {
            paintingManager.ClearAll();
        }
    }

    public void OnColorInLinesToggle()
    {
        SystemSFX.UI_Button_Press.Play();
        // The setting is applied before the tap is counted, because the third quick tap may open
        // the explanation, whose answers call SetColorInTheLines themselves.
        SetColorInTheLines(colorInTheLinesToggle.IsOn);
        inTheLinesExplanation.AfterTap();
    }

    protected override void OnCreate()
    {
        audio = GetService<IAudioManagementService>();
        paintingManager = GetService<PaintingManager>()!;
    }

    protected override void OnBegin()
    {
        // The message is removed as it is read, so a choice is used once. Without one, a new
        // broadcast supplies the defaults.
        var last = MessagingManagerHelper.TryGetMessageAndClear<ColroingColorSelectBroadcast>(ColroingColorSelectBroadcast.channel) ?? new();
        InitColors(last);
        InitTools(last);
        // Waits for InitTools, since SwitchBrushColor needs selectedBrush once the kind is Magic.
        // Magic is the one kind taken up again here; a remembered dropper is not.
        if (last.PaletteKind == SelectedPaletteKind.Magic && !scannedPictureLayout)
        {
            LandscapeColoringBag.MagicButtonTap();
        }
        LandscapeColoringBag.InitShowBagToggle(PlayPanelSound);
        LandscapeToolBag.InitShowBagToggle(PlayPanelSound);
        GetService<AnalyticsService>()?.Send("coloring_entered", "pack_name", PackName);
    }

    protected override void OnTick()
    {
        // Asked anew in each tick, so the buttons follow strokes, undo and clearing without being
        // told.
        undoButton.Interactable = paintingManager.CanUndo;
        redoButton.Interactable = paintingManager.CanRedo;
        if (App.Keys.Control)
        {
            HearShortcuts(App.Keys.WasPressed(Key.Z), App.Keys.WasPressed(Key.Y));
        }
    }

    /// <summary>
    /// The toggle, a change of tool and the explanation all come through here, so engine and toggle
    /// show the same value. A photographed page gets false whatever is asked. The toggle is set
    /// silently so that this doesn't count as a tap.
    /// </summary>
    internal void SetColorInTheLines(bool on)
    {
        paintingManager.ColorInTheLines = on && !scannedPictureLayout;
        colorInTheLinesToggle.SetSilently(paintingManager.ColorInTheLines);
    }

    /// <summary>For the grown-up at the keyboard. With Shift the first one means the second.</summary>
    void HearShortcuts(bool undo, bool redo)
    {
        // Ctrl+Shift+Z makes both flags true and redoes. If nothing can be redone, the "!redo"
        // below keeps it from undoing instead.
        redo |= undo && App.Keys.Shift;
        if (redo && paintingManager.CanRedo)
        {
            OnRedoButton();
        }
        else if (undo && !redo && paintingManager.CanUndo)
        {
            OnUndoButton();
        }
    }

    void PlayPanelSound(bool isShow) => audio?.PlaySFX(isShow ? Painting_Panel_Open : Painting_Panel_Close);

    /// <summary>A tool may have a sound of its own.</summary>
    void Play(string customSFX, SystemSFX usual)
    {
        if (customSFX != "")
        {
            audio?.PlaySFX(customSFX);
        }
        else
        {
            usual.Play();
        }
    }
}
