/*
 * Shows one sticker with its favourite toggle in a cell that is used again for other stickers.
 * ResetItem binds the cell anew, and the toggle's listener reads index only when it fires, so it
 * reports the sticker shown at that moment.
 */
namespace StickerBook;

/// <summary>A sticker in a list. The heart in its corner marks a favourite.</summary>
public class StickerRecyclingItem : RecyclingItem
{
    public Image m_image = null!;
    public Toggle m_starToggle = null!;

    protected StickerItemData stickerData { get; private set; }

    public void ResetItem(int index, StickerItemData sticker, Texture? sprite)
    {
        (this.index, stickerData, m_image.Texture) = (index, sticker, sprite);
        Object.Name = sticker.stickerPair.name;
        // Set silently, so that binding a cell is not taken for the child marking a favourite.
        m_starToggle.SetSilently(sticker.stickerPair.isFavourite);
    }

    /// <param name="action">Hears which sticker the child has marked or unmarked.</param>
    public void SetStarToggleValueChangedAction(Action<int, bool> action) => m_starToggle.Changed.Add(isOn => action(index, isOn));

    /// <summary>
    /// Paired with OnDeactivate: an inactive card does not hear the switch.
    /// </summary>
    protected override void OnActivate() =>
        MessagingManager.Instance.RegisterEvent(StickerBookEvents.ChannelName, StickerBookEvents.SwitchStar, SwitchStar);
    protected override void OnDeactivate() =>
        MessagingManager.Instance.UnregisterEvent(StickerBookEvents.ChannelName, StickerBookEvents.SwitchStar, SwitchStar);

    /// <summary>
    /// A null payload, or one of another type, hides the heart just as false does.
    /// </summary>
    protected virtual void SwitchStar(SimpleEvent? payload) => m_starToggle.Object.ActiveSelf = payload is StickerBookEvents { boolValue: true };
}
