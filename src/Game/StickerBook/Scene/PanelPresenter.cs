namespace StickerBook;

/// <summary>One of the panels between which the sticker book changes.</summary>
public abstract class PanelPresenter : Component
{
    public CanvasGroup panelGroup = null!;

    public StickerBookCanvasController stickerBookCanvasController { get; set; } = null!;
    protected StickerBookModel stickerBookModel { get; private set; } = null!;

    public void SetModel(StickerBookModel model) => stickerBookModel = model;

    /// <summary>Gets it ready while the panel before is still to be seen.</summary>
    public abstract IEnumerator Initialise(IPanelInfo? panelInfo);

    /// <summary>Runs once the next panel is ready.</summary>
    public virtual IEnumerator Release()
    {
        yield break;
    }

    public abstract Panel GetPanelEnum();

    public virtual bool CanGoBack => true;

    /// <summary>The back key, or the button in the corner.</summary>
    public abstract void OnBackButtonAction();

    /// <summary>Keeps the room as a draft. When the scene has just come no room is open yet, and all panels are switched on.</summary>
    protected Task<bool> KeepForNow(Func<Task<Texture>> takePicture) => stickerBookModel?.GetSelectedRoomData() is { } room
        ? stickerBookCanvasController.RoomPicture.KeepForNow(room.roomName, takePicture) : Task.FromResult(true);
}
