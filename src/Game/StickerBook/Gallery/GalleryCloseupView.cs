namespace StickerBook;

/// <summary>One picture of the gallery, large, with the ways to its neighbours.</summary>
public sealed class GalleryCloseupView : Component
{
    public Button m_nextButton = null!;
    public Button m_previousButton = null!;
    public Image m_roomImage = null!;

    public void Show(Texture? texture, bool hasNext, bool hasPrevious)
    {
        Object.ActiveSelf = true;
        (m_roomImage.Texture, m_roomImage.Alpha) = (texture, texture == null ? 0 : 1);
        (m_nextButton.Interactable, m_previousButton.Interactable) = (hasNext, hasPrevious);
    }

    public void Hide() => Object.ActiveSelf = false;
}
