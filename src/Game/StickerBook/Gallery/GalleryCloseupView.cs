namespace StickerBook;

/// <summary>One picture of the gallery, large, with the ways to its neighbours.</summary>
public sealed class GalleryCloseupView : Component
{
    public Button m_nextButton = null!;
    public Button m_previousButton = null!;
    public Image m_roomImage = null!;

    Texture? whole;

    /// <param name="small">What hangs on the wall. It stands in until a worker has unpacked the whole picture.</param>
    public void Show(string name, Texture? small, bool hasNext, bool hasPrevious)
    {
        Object.ActiveSelf = true;
        (m_nextButton.Interactable, m_previousButton.Interactable) = (hasNext, hasPrevious);
        StopRoutines();
        SetTexture(small);
        StartRoutine(ShowWhole(name));
    }

    public void SetTexture(Texture? texture) => (m_roomImage.Texture, m_roomImage.Alpha) = (texture, texture == null ? 0 : 1);

    public void Hide() => Object.ActiveSelf = false;

    protected override void OnDeactivate() => whole?.Dispose();

    IEnumerator ShowWhole(string name)
    {
        var loading = StickerBookCommonFunc.LoadTextureFromFile(StickerBookCommonFunc.GetTexturePathByFileName(name));
        yield return loading;
        if (loading.Result is { } picture)
        {
            yield return picture.Unpack();
            SetTexture(picture);
            whole?.Dispose();
            whole = picture;
        }
    }
}
