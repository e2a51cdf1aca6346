namespace Orvane.Playset.ZarimaCastle;

/// <summary>A mirror that is delighted by everybody who steps before it.</summary>
public sealed class BedroomMirror : Component
{
    const string AudioId = "magic_mirror";

    /// <summary>Stands in the glass and looks out of it.</summary>
    public Camera mirrorCamera = null!;

    /// <summary>The space before the glass.</summary>
    public TriggerableInteractable trigger = null!;
    public Particles sparkleSystem = null!;

    protected override void OnBegin()
    {
        mirrorCamera.Mirrored = true;
        trigger.onStickerTriggerBegin.AddListener(OnStickerEnter);
        trigger.onStickerTriggerEnd.AddListener(OnStickerExit);
    }

    void OnStickerEnter(StickerController sticker)
    {
        sticker.onRemoved += OnStickerRemoved;
        sparkleSystem.Play();
        Object.Sounds?.Play(AudioId);
    }

    void OnStickerExit(StickerController sticker) => sticker.onRemoved -= OnStickerRemoved;
    void OnStickerRemoved(string stickerId, SceneObject sticker) => OnStickerExit(sticker.Get<StickerController>()!);
}
