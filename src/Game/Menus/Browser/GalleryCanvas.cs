namespace Orvane.Menus;

/// <summary>What the child has coloured, the latest first, on washing lines. A tap shows a page large.</summary>
public sealed class GalleryCanvas : HubScreen
{
    public RectTransform _itemsContainer = null!;
    public PageList coloringPageList = null!;
    public GalleryStickerPopup pageTappedPopup = null!;

    /// <summary>They fill the room below the first few pictures.</summary>
    public SceneObject friends = null!;

    readonly UserPicture popupPicture = new();
    int count;

    public override void ShowMenu(float transitionTime)
    {
        base.ShowMenu(transitionTime);
        var pages = OrvaneDataService.Instance.GetRecentColorStickerData();
        coloringPageList.Show(pages, OpenGalleryPagePopup);
        count = pages.Count;
        ShowFriends();
        SystemSFX.UI_Panel_Items_Appear.Play();
        SlideIn(_itemsContainer, FromBelow, .5f);
    }

    public void OpenGalleryPagePopup(IRuntimeStickerData page, ColoringPageSelectButton button)
    {
        if (page.StickerID == OrvaneDataService.Instance.GetLastColouredPageID())
        {
            OrvaneDataService.Instance.UpdateLastColouredPage("");
        }
        button.EnableShine(false);
        pageTappedPopup.stickerData = page;
        pageTappedPopup.ShowMenu(0);
        popupPicture.Load(page, StickerImageType.UserComposite, picture =>
        {
            pageTappedPopup.SetTexture(picture, showInFrame: page.StickerType == StickerType.StylizedPage);
            if (page.StickerType == StickerType.Sticker)
            {
                pageTappedPopup.SetMesh(page.StickerID, colored: true);
            }
        });
    }

    /// <summary>By the next step the list has as many columns as the window allows.</summary>
    protected override void OnRectChanged() => CallLater(ShowFriends, Clock.StepSeconds);

    protected override void OnTeardown() => popupPicture.Dispose();

    /// <summary>Only while all pictures hang on the first line.</summary>
    void ShowFriends() => friends.ActiveSelf = count <= coloringPageList.Grid.ConstraintCount;
}
