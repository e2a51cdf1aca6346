/*
 * Shows the kept pictures of one theme as a scrolling wall, with a closeup to leaf through them.
 * Initialise reads the names and lays out the wall with blank items, then LoadPictures measures an
 * item and fetches small copies one by one. The list of names gives the order, and an item's index
 * points into it; the dictionary holds the copies by name for both wall and closeup. Deleting
 * changes the stored files, the names and the dictionary, then builds the wall again.
 */
namespace StickerBook;

/// <summary>The pictures of this theme that the child has kept.</summary>
public sealed class GalleryPanelPresenter : PanelPresenter
{
    public Image backgroundImage = null!;
    public RecyclingItemScrollRect m_recyclingItemScrollRect = null!;
    public GalleryCloseupView m_galleryCloseupView = null!;

    /// <summary>Hangs there when the last picture has gone.</summary>
    public SceneObject emptyFrame = null!;

    /// <summary>
    /// Holds null for a picture that couldn't be read; a name that is missing hasn't been loaded
    /// yet. Both show as an empty image.
    /// </summary>
    readonly Dictionary<string, Texture?> m_textureDic = [];
    List<string> m_textureNames = [];
    /// <summary>
    /// The width is the one that the small copies were last loaded for, with 0 for none yet.
    /// </summary>
    int m_currentCloseupIndex, pictureWidth;
    Routine? loading;

    public override Panel GetPanelEnum() => Panel.Gallery;

    public override IEnumerator Initialise(IPanelInfo? panelInfo)
    {
        backgroundImage.Texture = stickerBookModel.galleryBackgroundImage;
        GetService<AnalyticsService>()?.LogScreenView("activity_decorate_gallery_" + stickerBookModel.ShortName,
            MenuController.CurrentScreenViewClass);
        m_textureNames = StickerBookCommonFunc.GetTextureNamesFromUserDataText(stickerBookModel.themeName);
        ShowList();
        yield return null;
        yield return App.Ui.Prepare(Object);
        LoadPictures();
    }

    public override IEnumerator Release()
    {
        // Loading stops first, so that LoadEach can't put a picture into the dictionary while it
        // is emptied.
        StopRoutines();
        m_recyclingItemScrollRect.CleanContent();
        m_galleryCloseupView.Hide();
        m_textureNames = [];
        m_textureDic.Values.ToList().ForEach(picture => picture?.Dispose());
        m_textureDic.Clear();
        // Back to 0, or the next visit would find its items no wider than before and load nothing.
        pictureWidth = 0;
        yield break;
    }

    /// <summary>From a picture back to all of them first.</summary>
    public override void OnBackButtonAction()
    {
        if (m_galleryCloseupView.Object.ActiveSelf)
        {
            CloseCloseup();
        }
        else
        {
            stickerBookCanvasController.SwitchPanel(Panel.Castle);
        }
    }

    public void GoNextTexture() => Turn(1);
    public void GoPreviousTexture() => Turn(-1);

    public void OnBackgroundButtonClick()
    {
        stickerBookModel.PlaySFX(DecorateSFX.button_press);
        CloseCloseup();
    }

    void ShowList()
    {
        m_galleryCloseupView.Hide();
        m_recyclingItemScrollRect.Object.ActiveSelf = true;
        emptyFrame.ActiveSelf = m_textureNames.Count == 0;
        if (m_textureNames.Count > 0)
        {
            m_recyclingItemScrollRect.Content!.Object.Get<FillingGrid>()!.Hold(m_textureNames.Count);
            m_recyclingItemScrollRect.Init<GalleryRecyclingItem>(m_textureNames.Count, Prepare, Bind);
        }
        else
        {
            m_recyclingItemScrollRect.CleanContent();
        }
    }

    void Prepare(GalleryRecyclingItem item)
    {
        item.Wire(stickerBookModel);
        item.m_closeupButtonAction = OnCloseupButtonClick;
        item.m_holdButtonAction = DeleteTexture;
    }

    /// <summary>
    /// Items are reused for other pictures, so the old image is cleared first. If the copy isn't
    /// loaded yet, LoadEach sets it later.
    /// </summary>
    void Bind(GalleryRecyclingItem item, int index)
    {
        string name = m_textureNames[index];
        item.ResetItem(index, name);
        item.SetImage(m_textureDic.GetValueOrDefault(name));
    }

    /// <summary>Fewer pictures hang larger, and a window can grow: what was loaded for less is loaded again.</summary>
    void LoadPictures()
    {
        int width = m_recyclingItemScrollRect.Object.GetBelow<GalleryRecyclingItem>(inactive: true)?.PictureWidth ?? 0;
        // Loaded for 200 pixels, an item of 300 starts all pictures again, while one of 150 keeps
        // what is there. Without any item the width is 0 and nothing starts.
        if (width > pictureWidth)
        {
            pictureWidth = width;
            StopRoutine(loading);
            loading = StartRoutine(LoadEach());
        }
    }

    /// <summary>One picture after the other, or the wall would stutter when it opens.</summary>
    IEnumerator LoadEach()
    {
        // Goes through a copy of the names, because DeleteTexture can change the list while this
        // routine waits.
        foreach (string name in m_textureNames.ToArray())
        {
            var small = StickerBookCommonFunc.LoadSmallTexture(StickerBookCommonFunc.GetTexturePathByFileName(name), pictureWidth);
            yield return small;
            m_textureDic[name] = small.Result;
            // Only an item that bears this name now is updated; one that gets the name later finds
            // the picture through Bind.
            m_recyclingItemScrollRect.Object.GetAllBelow<GalleryRecyclingItem>(inactive: true)
                .FirstOrDefault(item => item.PictureName == name)?.SetImage(small.Result);
        }
    }

    void OnCloseupButtonClick(GalleryRecyclingItem item)
    {
        m_currentCloseupIndex = item.index;
        m_recyclingItemScrollRect.Object.ActiveSelf = false;
        // Turning by no page shows the tapped picture with the same sound and neighbour buttons as
        // leafing does.
        Turn(0);
    }

    void Turn(int pages)
    {
        stickerBookModel.PlaySFX(DecorateSFX.button_press);
        int last = m_textureNames.Count - 1;
        // Leafing stops at the ends: with five pictures the last index is 4, and one more step
        // from there stays at 4.
        m_currentCloseupIndex = Math.Clamp(m_currentCloseupIndex + pages, 0, last);
        string name = m_textureNames[m_currentCloseupIndex];
        m_galleryCloseupView.Show(name, m_textureDic.GetValueOrDefault(name),
            hasNext: m_currentCloseupIndex < last, hasPrevious: m_currentCloseupIndex > 0);
    }

    void CloseCloseup()
    {
        m_galleryCloseupView.Hide();
        m_recyclingItemScrollRect.Object.ActiveSelf = true;
        // The wall returns to the picture seen last, which after leafing isn't the one that was
        // tapped.
        m_recyclingItemScrollRect.positionIndex = m_currentCloseupIndex;
    }

    void DeleteTexture(GalleryRecyclingItem item)
    {
        StickerBookCommonFunc.DeleteTextures(item.PictureName);
        // Relies on the index that Bind gave the item. All later pictures move up by one, so
        // ShowList has to bind the items anew before another is deleted.
        m_textureNames.RemoveAt(item.index);
        m_textureDic.Remove(item.PictureName);
        // Read before ShowList sets the wall up again, and put back afterwards, so that the child
        // stays at the same place.
        int at = m_recyclingItemScrollRect.positionIndex;
        ShowList();
        m_recyclingItemScrollRect.positionIndex = at;
        LoadPictures();
    }

    /// <summary>
    /// Listens for a new window size only while active, as wider items may need larger copies.
    /// </summary>
    protected override void OnActivate() => App.Screen.Resized += LoadPictures;
    protected override void OnDeactivate() => App.Screen.Resized -= LoadPictures;
}
