/*
 * Squashes a pillow and lets the slot on it sink along. A placed sticker plays the squash over
 * half a second, with sound and feathers; one that is loaded gets the end state at once, and a
 * removal brings back the shape at rest. UpdatePillowSize works from the measures noted in
 * OnCreate, so repeated squashes don't add up.
 */
namespace Orvane.Playset.ZarimaCastle;

/// <summary>A pillow that gives way under its guest, the more the taller that one is, and lets feathers fly.</summary>
public sealed class Pillow : Component
{
    const float SquashSeconds = .5f;

    public PillowSharedProperties sharedProperties = null!;
    public AudioSource audioSource = null!;

    /// <summary>The part that is squashed.</summary>
    public Transform pillowTransform = null!;

    /// <summary>Only its height counts: there the pillow stays.</summary>
    public Vector3 pillowScalePoint;
    public float pillowSquashAmount = .5f;

    (Particles Feathers, float Rate)[] featherSources = [];
    SlotInteractable slot = null!;
    Vector3 initialSlotPosition, initialPillowScale;
    Routine? stickerPlacedRoutine;

    protected override void OnCreate()
    {
        slot = Object.GetBelow<SlotInteractable>()!;
        (initialSlotPosition, initialPillowScale) = (slot.Transform.Position, pillowTransform.Scale);
        // The first rates are kept, as Squash multiplies them anew each time; multiplying the
        // current rate would thin the feathers out from guest to guest.
        featherSources = [.. Object.GetAllBelow<Particles>().Select(feathers => (feathers, feathers.RateMultiplier))];
    }

    protected override void OnBegin()
    {
        slot.StickerLoadedInSlot.AddListener(OnStickerLoadedInSlot);
        slot.StickerPlaced.AddListener(OnStickerPlaced);
        slot.StickerRemoved.AddListener(OnStickerRemoved);
    }

    float GetEffectModifier(float stickerHeight)
    {
        var all = sharedProperties;
        // Held between 0 and 1, so heights beyond the bounds count as the bound: with bounds 1 and
        // 3 and a minimum of .2, height 2 gives .2 + .8 * .5 = .6.
        float share = Math.Clamp((stickerHeight - all.sizeLowerBound) / (all.sizeUpperBound - all.sizeLowerBound), 0, 1);
        return all.minEffectAmount + (1 - all.minEffectAmount) * share;
    }

    float SquashOf(float effect) => pillowSquashAmount * sharedProperties.sizeSquashRatio.Evaluate(effect);

    void UpdatePillowSize(float animationPhase, float sizeTarget)
    {
        // Scales around the height middle, which stays where it is: with middle 1 and high .75,
        // the pillow moves up by .25, and a slot at 3 comes down to 1 + .75 * 2 = 2.5.
        float high = 1 - sharedProperties.squashAnimation.Evaluate(animationPhase) * sizeTarget, middle = pillowScalePoint.Y;
        pillowTransform.Scale = initialPillowScale with { Y = high * initialPillowScale.Y };
        pillowTransform.Position = new Vector3(0, middle * (1 - high), 0);
        slot.Transform.Position = initialSlotPosition with { Y = middle + high * (initialSlotPosition.Y - middle) };
    }

    void OnStickerPlaced(StickerController sticker)
    {
        StopRoutine(stickerPlacedRoutine);
        stickerPlacedRoutine = StartRoutine(Squash(GetEffectModifier(sticker.GetHeight())));
    }

    void OnStickerLoadedInSlot(StickerController sticker) => UpdatePillowSize(1, SquashOf(GetEffectModifier(sticker.GetHeight())));

    void OnStickerRemoved()
    {
        StopRoutine(stickerPlacedRoutine);
        // A target of 0 makes high 1 whatever the curve says, which is the shape at rest.
        UpdatePillowSize(1, 0);
    }

    IEnumerator Squash(float effect)
    {
        audioSource.Play();
        foreach (var (feathers, rate) in featherSources)
        {
            feathers.RateMultiplier = effect * rate;
            feathers.Play();
        }
        // There is no yield in this method, so sound and feathers start in the call itself; only
        // the squash is left to the routine.
        return Utils.DoActionForDuration(SquashSeconds, share => UpdatePillowSize(share, SquashOf(effect)));
    }
}
