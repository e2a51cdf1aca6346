namespace Orvane.Playset;

/// <summary>Makes a placed sticker one that a single tap takes to colouring, after a moment in which its wobble is seen.</summary>
public sealed class CustomizablePlaysetSticker : Component
{
    const float Delay = .5f;

    IRuntimeStickerData stickerData = null!;

    public void Setup(IRuntimeStickerData stickerData)
    {
        this.stickerData = stickerData;
        var trigger = Object.Get<TappableInteractable>() ?? Object.Add<TappableInteractable>();
        trigger.Tapped.AddListener(OnTapped);
    }

    public void OnTapped() => CallLater(DelayedCustomize, Delay);

    void DelayedCustomize()
    {
        SystemSFX.UI_Select_Item.Play();
        GetService<PlaysetService>()?.OpenColouring(stickerData.StickerID, UIMenuStates.MenuState.PlaysetMenu);
    }
}
