using Orvane.Audio;
using Orvane.Data;
using Orvane.UI;

namespace Orvane.Painting;

/// <summary>
/// The two ways out of the colouring menu: "done" saves the page and asks the screen for a reward, "back" saves what was changed and leaves.
/// A page that could not be saved stays open and says so; the next "back" then leaves without it, or the child would be shut in.
/// </summary>
/// <param name="canvasController">The colouring screen.</param>
/// <param name="saveButton">Can't be pressed while a save runs.</param>
public sealed class PageSaver(CanvasController canvasController, PaintingManager manager, PaintingSceneInputData page, Button saveButton)
{
    bool showCelebrateOnSave = true, hasFailed;

    /// <summary>What is on the page is on the disk: the reward is showing, or the screen is on its way out.</summary>
    bool isSaved;

    /// <summary>The page that the last save has opened; empty when there is none.</summary>
    public string UnlockedColoringPageId { get; private set; } = "";

    /// <summary>Meanwhile "done" and "back" do nothing.</summary>
    public bool IsSaving { get; private set; }

    bool HasUnsavedPaint => (manager.CanUndo || manager.CanRedo) && !isSaved;

    static IOrvaneDataService? Data => ServiceContainer.GetService<IOrvaneDataService>();
    static IDialogService? Dialogs => ServiceContainer.GetService<IDialogService>();

    public void OnConfirmButton() => SaveProcess(showCelebrate: true);

    public void OnBackButton()
    {
        SystemSFX.UI_Button_Press.Play();
        GoBack();
    }

    public void GoBack()
    {
        if (IsSaving)
        {
            return;
        }
        if (HasUnsavedPaint && !hasFailed)
        {
            SaveProcess(showCelebrate: false);
        }
        else
        {
            canvasController.OnBack();
        }
    }

    /// <summary>A window that is closed over a painting must not take it along.</summary>
    public void OnClosing()
    {
        if (HasUnsavedPaint)
        {
            PaintingSaveUtility.SaveAtOnce(manager.CanvasTexture, page);
        }
    }

    void SaveProcess(bool showCelebrate)
    {
        if (IsSaving || isSaved)
        {
            return;
        }
        showCelebrateOnSave = showCelebrate;
        string? obstacle = page.stickerID == "" ? "Sticker ID is not set."
            : Data == null ? "Could not resolve the data service"
            : manager.CanvasTexture is not { IsAlive: true } ? "Final Art Render Texture is null" : null;
        if (obstacle != null)
        {
            Log.Error("PaintingController::SaveUsersImage - " + obstacle);
            hasFailed = true;
            return;
        }
        SetSaving(true);
        PaintingSaveUtility.Save(manager.CanvasTexture, page.lineArtTexture, page.stickerID, page.isDressUp, page.dressIndex, OnImageSaveComplete);
    }

    void OnImageSaveComplete(bool isSaveOk)
    {
        Dialogs?.HideLoadingOverlay();
        (isSaved, hasFailed) = (isSaveOk, !isSaveOk);
        SetSaving(false);
        if (!isSaveOk)
        {
            Log.Error("Could not save user image!");
            Dialogs?.ShowError(LocalisedTexts.Messages.ms_error_insufficient_disk_space_save);
        }
        if (page.isDressUp)
        {
            canvasController.OnBack();
            return;
        }
        UnlockedColoringPageId = "";
        if (!isSaveOk)
        {
            return;
        }
        Log.Info($"PageSaver::OnImageSaveComplete - the images of {page.stickerID} are on the disk");
        var sticker = ApplyProgress(Data!, page.stickerID);
        if (showCelebrateOnSave && sticker.StickerType != StickerType.PlaysetDrawing)
        {
            canvasController.ShowMenu(IsStylized(sticker) ? UIMenuStates.MenuState.ColorStylizedPageMenu : UIMenuStates.MenuState.ColorStickerMenu, false);
        }
        else
        {
            canvasController.OnBack();
        }
    }

    /// <summary>Paint that came after the images were taken would be seen, and then be gone: so none comes.</summary>
    void SetSaving(bool saving)
    {
        IsSaving = saving;
        saveButton.Interactable = !saving;
        manager.AcceptsGestures = !saving && !isSaved;
    }

    IRuntimeStickerData ApplyProgress(IOrvaneDataService data, string stickerId)
    {
        var sticker = data.GetStickerData(stickerId)!;
        data.UpdateLastColouredPage(stickerId);
        sticker.WasColored = true;
        sticker.LastUsedDate = App.Current.Clock.UtcNow;
        if (data.UnlockSticker(stickerId) && data.ShouldUnlockColoringPageForSticker(stickerId))
        {
            UnlockedColoringPageId = data.UnlockNextColoringPageForSticker(stickerId)?.StickerID ?? "";
        }
        return sticker;
    }

    static bool IsStylized(IRuntimeStickerData sticker) => sticker.StickerType == StickerType.StylizedPage
        || PurchasablesContentCount.Load().IsStylizedPage(sticker.Ip);
}
