namespace Orvane.UI;

/// <summary>A coloured page of the gallery, large: as a swaying sticker or in a frame. It can be coloured again, or kept as a picture.</summary>
public sealed class GalleryStickerPopup : StickerMenu
{
    public SceneObject pictureParent { get; set; } = null!;
    public Image picture { get; set; } = null!;

    /// <summary>What is seen only with a sticker.</summary>
    public SceneObject meshContainerParent { get; set; } = null!;
    public StickerUnlockedMeshController meshContainer { get; set; } = null!;
    public SceneObject loadingIcon { get; set; } = null!;
    public ColouringSaveController saveController { get; set; } = null!;

    /// <summary>The page; the gallery sets it before it shows the popup.</summary>
    public IRuntimeStickerData? stickerData { get; set; }

    public override void ShowMenu(float transitionTime)
    {
        base.ShowMenu(transitionTime);
        SystemSFX.new_sticker_unlock.Play();
    }

    public override void HideMenu(float transitionTime)
    {
        base.HideMenu(transitionTime);
        SetPicture(null);
        pictureParent.ActiveSelf = meshContainerParent.ActiveSelf = false;
        loadingIcon.ActiveSelf = true;
    }

    /// <summary>A picture that comes after the popup was closed is dropped.</summary>
    public void SetTexture(Texture? texture, bool showInFrame)
    {
        if (IsOpen)
        {
            SetPicture(texture);
            pictureParent.ActiveSelf = showInFrame;
            loadingIcon.ActiveSelf = false;
        }
    }

    /// <param name="colored">In the child's colours instead of the page's own.</param>
    public void SetMesh(string stickerID, bool colored)
    {
        if (IsOpen)
        {
            ShowSticker(stickerID, colored, meshContainer);
            meshContainerParent.ActiveSelf = true;
            loadingIcon.ActiveSelf = false;
        }
    }

    public override void BackButton() => OnBack();

    public void OnBack()
    {
        SystemSFX.UI_Select_Item.Play();
        HideMenu(0);
    }

    public void EditColouringPageButton()
    {
        if (stickerData is { } page)
        {
            HideMenu(0);
            WayToColouring.OpenColoringPage(page, UIMenuStates.MenuState.MainGalleryMenu);
        }
    }

    public void SaveToDevice() => saveController.OnSave();

    void SetPicture(Texture? texture)
    {
        picture.Texture = texture;
        saveController.SetPicture(texture, stickerData?.StickerID ?? "");
    }
}
