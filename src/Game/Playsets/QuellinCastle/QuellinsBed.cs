/// <summary>Whoever is put into this bed sinks into the mattress, breathes deeply and snores. It stands beside its slot.</summary>
public sealed class QuellinsBed : Component
{
    const string BedAudioId = "bed_audio", SnoringAudioId = "snoring_audio";

    /// <summary>The mattress; its z points up.</summary>
    public Transform bedTransform = null!;
    public Particles featherParticles = null!, snoringParticles = null!;
    public AudioSourceAsset audioAsset = null!;

    /// <summary>What is left of the mattress and of the sleeper's height above the floor.</summary>
    public float squashAmount = .85f;
    public float squashTime = .2f;
    public Curve squashCurve = Curve.Smooth((0, 0), (1, 1));
    public float breathingSpeed = 1, breathingScaleRange = .05f;

    /// <summary>
    /// The first two are resting values, read before anything is squashed. Each squash is reckoned
    /// from them, so repeated ones do not add up.
    /// </summary>
    float originalBedScale, originalStickerY, breathingTime;
    string snoringLoopId = "";
    StickerController? sticker;
    SlotInteractable slot = null!;

    protected override void OnCreate()
    {
        (originalBedScale, originalStickerY) = (bedTransform.Scale.Z, Transform.Position.Y);
        slot = Object.Get<SlotInteractable>()!;
        slot.StickerPlaced.AddListener(OnStickerPlaced);
        slot.StickerLoadedInSlot.AddListener(OnStickerLoadedInSlot);
        slot.StickerRemoved.AddListener(OnStickerRemoved);
    }

    protected override void OnTick()
    {
        if (sticker is { IsAlive: true })
        {
            // With a range of .05 the size swings between .95 and 1.05, once in about 6.3 seconds
            // at speed 1. OnSticker sets the time to 0, so breathing begins at size 1.
            sticker.TransformController.SetInteractableScale(new Vector3(1 + MathF.Sin(breathingTime) * breathingScaleRange));
            breathingTime += App.Clock.Delta * breathingSpeed;
        }
    }

    void OnStickerPlaced(StickerController guest) => OnSticker(guest, playPlacementAudio: true);
    void OnStickerLoadedInSlot(StickerController guest) => OnSticker(guest, playPlacementAudio: false);

    /// <summary>
    /// Shared by both ways into bed: a loaded guest goes without the placement sound, but still
    /// squashes the bed and snores.
    /// </summary>
    void OnSticker(StickerController guest, bool playPlacementAudio)
    {
        (sticker, breathingTime) = (guest, 0);
        var snores = snoringParticles.Transform;
        // Puts the snores twice the guest's half height above the slot's resting height, not above
        // the sunken one.
        snores.Position = snores.Position with { Y = originalStickerY + 2 * guest.TransformController.halfHeight };
        SquashTo(squashAmount);
        if (playPlacementAudio)
        {
            audioAsset.Play(BedAudioId);
        }
        snoringLoopId = audioAsset.Play(SnoringAudioId);
        featherParticles.Play();
        snoringParticles.Play();
    }

    void OnStickerRemoved()
    {
        sticker = null;
        // A share of 1 leads back to the resting values.
        SquashTo(1);
        snoringParticles.Stop();
        audioAsset.Stop(snoringLoopId);
    }

    void SquashTo(float share)
    {
        // Ends a squash still under way, or two would write the same values. The call names no
        // single routine, so bear it in mind when adding another to this class.
        StopRoutines();
        StartRoutine(Squash(originalBedScale * share, originalStickerY * share));
    }

    IEnumerator Squash(float targetZScale, float targetYValue)
    {
        // Squash has no yield, so these are read at the moment of the call: a bed still sinking
        // turns back from where it is.
        Vector3 scale = bedTransform.Scale, place = Transform.Position;
        return Utils.DoActionForDuration(squashTime, progress =>
        {
            // Keeps a curve that overshoots from going past the target.
            float way = Math.Clamp(squashCurve.Evaluate(progress), 0, 1);
            bedTransform.Scale = Vector3.Lerp(scale, scale with { Z = targetZScale }, way);
            Transform.Position = Vector3.Lerp(place, place with { Y = targetYValue }, way);
        });
    }
}
