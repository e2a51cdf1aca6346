namespace StickerBook;

/// <summary>A kept picture on the wall of the gallery. A tap shows it large; its bin has to be held for a while.</summary>
public sealed class GalleryRecyclingItem : RecyclingItem
{
    public Image m_image = null!;
    public HoldButton m_holdButton = null!;

    string audioId = "";

    public Action<GalleryRecyclingItem>? m_closeupButtonAction { get; set; }
    public Action<GalleryRecyclingItem>? m_holdButtonAction { get; set; }

    /// <summary>The name of the picture's file.</summary>
    public string PictureName => Object.Name;

    /// <summary>In pixels of the screen.</summary>
    public int PictureWidth => (int)MathF.Ceiling(m_image.Rect.ScreenArea.Width);

    public void ResetItem(int index, string name) => (this.index, Object.Name, m_image.Texture, m_image.Alpha) = (index, name, null, 0);

    public void SetImage(Texture? texture) => (m_image.Texture, m_image.Alpha) = (texture, texture == null ? 0 : 1);

    public void OnCloseupButton() => m_closeupButtonAction?.Invoke(this);

    /// <param name="model">Has the sounds of the bin.</param>
    public void Wire(StickerBookModel model)
    {
        m_holdButton.OnStartHolding.Add(() =>
        {
            model.PlaySFX(DecorateSFX.button_save_press);
            audioId = model.PlaySFX(DecorateSFX.button_save_deleted_loading);
        });
        m_holdButton.OnIncompleteClick.Add(() => End(DecorateSFX.button_save_release));
        m_holdButton.Clicked.Add(() =>
        {
            End(DecorateSFX.button_save_deleted);
            m_holdButtonAction?.Invoke(this);
        });

        void End(DecorateSFX sound)
        {
            model.StopSFX(audioId);
            model.PlaySFX(sound);
        }
    }
}
