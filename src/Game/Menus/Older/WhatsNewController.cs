namespace Orvane.Menus;

/// <summary>A sheet that lies over the older home and leads to all that has come with this edition.</summary>
public sealed class WhatsNewController : MenuController
{
    /// <summary>Would stand in the sheet's way while it is open.</summary>
    public SceneObject? MenuNotchFitter;
    public MainMenuController mainMenuController = null!;
    public PlaysetSelectMenuController playsetSelectMenuController = null!;
    public ColoringSelectMenuController coloringSelectMenuController = null!;
    public bool whatsNewPlaysetPanelEnabled = true;

    /// <summary>Holds a button for each new playset.</summary>
    public SceneObject newPlaysetPanel = null!;

    /// <summary>How many pages are new, and the first of them.</summary>
    public Text newStickerCountLabel = null!;
    public Image newStickerPicture = null!;

    List<IRuntimeStickerData> stickerDatas = [];

    public void WhatsNewButton()
    {
        SystemSFX.UI_Button_Press.Play();
        MenuNotchFitter?.ActiveSelf = false;
        ShowMenu(0);
    }

    public override void BackButton()
    {
        MenuNotchFitter?.ActiveSelf = true;
        HideMenu(0);
    }

    public void OnCloseButton()
    {
        SystemSFX.UI_Button_Press.Play();
        BackButton();
    }

    /// <summary>To the first new page; without one to the pages as they are.</summary>
    public void NewStickersButton()
    {
        if (stickerDatas is [var first, ..])
        {
            LoadNewSticker(first);
        }
        else
        {
            BackButton();
            mainMenuController.OnColoringButton();
        }
    }

    public void LoadNewSticker(IRuntimeStickerData sticker)
    {
        BackButton();
        mainMenuController.OnColoringButton();
        coloringSelectMenuController.SetMenuPosition(sticker.StickerID);
    }

    public void LoadNewPlaySet(string playsetID)
    {
        BackButton();
        mainMenuController.OnPlaysetsButton();
        playsetSelectMenuController.SetNewPlaysetAlign(playsetID);
    }

    public void LoadDressup()
    {
        BackButton();
        mainMenuController.OnDressUpButton();
    }

    public void LoadDecorate()
    {
        BackButton();
        mainMenuController.OnStickerBookButton();
    }

    protected override void OnCreate()
    {
        stickerDatas = [.. StickerManifest.LoadEmbedded().GetEnumerable().Where(sticker => sticker.IsColoringPageNewlyUnlocked && !sticker.IsScan)];
        newStickerCountLabel.Value = $"{stickerDatas.Count}";
        newStickerPicture.Texture = stickerDatas is [var first, ..] ? App.Assets.Load<Texture>(first.EmbeddedLineThumbnailPath) : null;
        newStickerPicture.Enabled = newStickerPicture.Texture != null;
        newPlaysetPanel.ActiveSelf = whatsNewPlaysetPanelEnabled;
        foreach (var button in newPlaysetPanel.GetAllBelow<PlaysetButton>(inactive: true))
        {
            if (OrvaneDataService.Instance.GetPlaysetData(button.playsetID) is { } playset)
            {
                button.Show(playset);
                button.OnUnlockedTap = (id, _) => LoadNewPlaySet(id);
            }
        }
    }
}
