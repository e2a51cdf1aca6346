namespace Orvane.Playset.Kavuro;

/// <summary>
/// A pillar that rises under a sticker and then sings its layer of the garden's song. All layers play from the start, in step;
/// a sticker changes only how loud its own one is.
/// </summary>
public sealed class CemetaryMusicSlot : Component
{
    /// <summary>Whole ways up or down in a second.</summary>
    public float speed = 1;
    public float shakeMagnitude = .05f;
    public float activeLocalY, idleLocalY;
    public Transform pillarTransform = null!;
    public AudioClip pillarRiseAudio = null!, pillarFallAudio = null!;
    public AudioSource oneShotAudioSource = null!;

    AudioSource loopAudioSource = null!;
    SlotInteractable slotInteractable = null!;
    Vector3 pillarLocalPosition, idleLocalPosition, activeLocalPosition;

    /// <summary>0 lowered, 1 raised.</summary>
    float actionT;

    /// <summary>How much of the garden's music is heard where the camera is.</summary>
    public float PositionVolume { get; set; } = 1;

    public void Init()
    {
        pillarLocalPosition = pillarTransform.Position;
        idleLocalPosition = Transform.Position with { Y = idleLocalY };
        activeLocalPosition = Transform.Position with { Y = activeLocalY };
        Transform.Position = idleLocalPosition;
        slotInteractable = Object.Get<SlotInteractable>()!;
        loopAudioSource = Object.Get<AudioSource>()!;
        loopAudioSource.Volume = 0;
        slotInteractable.StickerLoadedInSlot.AddListener(StickerLoadedInSlot);
        slotInteractable.StickerPlaced.AddListener(StickerPlaced);
        slotInteractable.StickerRemoved.AddListener(StickerRemoved);
    }

    protected override void OnTick()
    {
        float before = actionT;
        actionT = Math.Clamp(actionT + (slotInteractable.IsOccupied ? speed : -speed) * App.Clock.Delta, 0, 1);
        loopAudioSource.Volume = PositionVolume * actionT;
        if (actionT == before)
        {
            return;
        }
        Transform.Position = Vector3.Lerp(idleLocalPosition, activeLocalPosition, Ease.SmoothStep(actionT));
        float shake = shakeMagnitude * (actionT < .5f ? 2 * actionT : 2 - 2 * actionT);
        pillarTransform.Position = pillarLocalPosition + shake * new Vector3(Utils.SignedRandomValue(), 0, Utils.SignedRandomValue());
    }

    /// <summary>It has stood there before: the pillar is up, without a sound, and the guest with it.</summary>
    void StickerLoadedInSlot(StickerController sticker)
    {
        actionT = 1;
        Transform.Position = activeLocalPosition;
    }

    void StickerPlaced(StickerController sticker) => oneShotAudioSource.PlayOneShot(pillarRiseAudio);

    void StickerRemoved() => oneShotAudioSource.PlayOneShot(pillarFallAudio);
}
