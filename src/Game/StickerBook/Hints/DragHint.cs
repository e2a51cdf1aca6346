namespace StickerBook;

/// <summary>
/// A hand that takes one of the bar's stickers into the room. While the bar is closed there is none to take: the hand taps on the pile that opens it.
/// </summary>
public sealed class DragHint : Component
{
    /// <summary>Lies on the card, or on the pile.</summary>
    public Transform start = null!;
    public Image sticker = null!;

    StickerBookSelectMenuController bar = null!;
    StickerRecyclingItem? card;

    protected override void OnCreate() => bar = Object.GetAbove<RoomPanelPresenter>()!.m_stickerBar;

    protected override void OnTick()
    {
        if (card is not { IsActive: true })
        {
            float middle = App.Screen.Size.Y / 2;
            card = bar.m_freeStickerScrollRect.Object.GetAllBelow<StickerRecyclingItem>()
                .MinBy(c => MathF.Abs(App.Screen.PlaceOf(c.Object).Y - middle));
            sticker.Texture = card?.m_image.Texture;
        }
        bool isOpen = bar.panel.IsOpen && card != null;
        Object.Get<Animator>()!.SetBool("HasStickers", isOpen);
        start.WorldPosition = (isOpen ? card!.Object : bar.panel._sidePanelButton).Transform.WorldPosition;
    }
}
