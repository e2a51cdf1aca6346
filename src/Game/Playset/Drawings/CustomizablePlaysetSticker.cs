using System.Reactive.Linq;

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
        LoadStickerTexture();
    }

    public void OnTapped() => CallLater(DelayedCustomize, Delay);

    void DelayedCustomize()
    {
        SystemSFX.UI_Select_Item.Play();
        GetService<PlaysetService>()?.OpenColouring(stickerData.StickerID, UIMenuStates.MenuState.PlaysetMenu);
    }

    /// <summary>It shows this one face whichever way it looks, without what was painted beside the figure.</summary>
    async void LoadStickerTexture()
    {
        var painting =
            await OrvaneDataService.Instance.TryLoadSticker(stickerData.StickerID, StickerImageType.UserComposite);
        if (IsAlive && Object.Get<StickerController>() is { } sticker)
        {
            var face = sticker.MeshRenderer.Materials[StickerController.FaceSlot];
            face.MainTexture = painting ?? stickerData.Load<Texture>(stickerData.EmbeddedUIPath);
            sticker.FlipController.OverrideMirroredMaterial(face);
        }
    }
}
