/*
 * Scales the dishes at one place up from nothing when a sticker takes the slot, and down again
 * when it leaves. OnAwake notes the full sizes before it sets them to zero, and OnStart subscribes
 * to the slot. The slot's events go through Animate, which keeps one scale routine alive at a
 * time, so Grow and Shrink do not fight over the same scales.
 */
namespace Orvane.Playset.QuellinCastle;

/// <summary>One place at the long table. Its golden dishes grow for whoever sits down, and shrink away behind who leaves.</summary>
public sealed class DiningTableSlotController : Component, IInteractable
{
    const string sfxSparklesKey = "sfx_FoodSparkles", sfxPropsSpawnKey = "sfx_PropsSpawn";
    const float GrowSeconds = 1, ShrinkSeconds = .5f, Overshoot = 2;

    public SlotInteractable slot = null!;
    public Transform[] dinningElements = [];
    public Particles[] sparklesParticles = [];
    public Curve scaleDownCurve = Curve.Smooth((0, 0), (1, 1));

    /// <summary>The widest guest who keeps his size.</summary>
    public float maxWidth = 2;

    Vector3[] objOriginalScales = [];
    ISlotInteractableHighlight? slotInteractableHighlight;
    Routine? animateScaleCR;

    public SlotInteractable DiningTableSlotInteractable => slot;

    public void OnAwake()
    {
        objOriginalScales = [.. dinningElements.Select(element => element.Scale)];
        SetScales(_ => Vector3.Zero);
    }

    public void OnStart()
    {
        slotInteractableHighlight = Object.GetBelow<ISlotInteractableHighlight>(inactive: true);
        slot.StickerPlaced.AddListener(OnStickerPlaced);
        slot.StickerLoadedInSlot.AddListener(OnStickerLoadedInSlot);
        slot.StickerRemoved.AddListener(OnStickerRemoved);
    }

    void OnStickerPlaced(StickerController sticker)
    {
        sticker.TransformController.SetInteractableScale(new Vector3(GetWidthModifier(sticker.GetWidth())));
        Animate(Grow());
    }

    void OnStickerLoadedInSlot(StickerController sticker) => Animate(Grow());
    void OnStickerRemoved() => Animate(Shrink());

    /// <summary>
    /// Scales too wide a guest down to the limit: with maxWidth at 2, a width of 4 gives .5, while
    /// 1.5 gives 1. A width of 0 also gives 1 and is not divided by.
    /// </summary>
    float GetWidthModifier(float stickerWidth) => maxWidth < stickerWidth ? maxWidth / stickerWidth : 1;

    /// <summary>Who comes back at once finds the table laid: what still shrinks ends there.</summary>
    void Animate(IEnumerator steps)
    {
        StopRoutine(animateScaleCR);
        animateScaleCR = StartRoutine(steps);
    }

    IEnumerator Grow()
    {
        Object.Sounds?.Play(sfxSparklesKey);
        Array.ForEach(sparklesParticles, sparkles => sparkles.Play());
        Object.Sounds?.Play(sfxPropsSpawnKey);
        Show(true);
        yield return Utils.DoActionForDuration(GrowSeconds, time =>
        {
            // An ease that overshoots: share is 0 at time 0, about 1.1 at .7 and 1 at the end.
            // Vector3.Lerp does not clamp, so the dishes swell past full size before they settle.
            float x = time - 1, share = x * x * ((Overshoot + 1) * x + Overshoot) + 1;
            SetScales(i => share * Vector3.Lerp(dinningElements[i].Scale, objOriginalScales[i], share));
        });
    }

    IEnumerator Shrink()
    {
        yield return Utils.DoActionForDuration(ShrinkSeconds, time =>
        {
            float share = Math.Clamp(scaleDownCurve.Evaluate(time), 0, 1);
            // Starts from the current scale, so a half-grown dish shrinks on without a jump. The
            // clamp above keeps a curve that overshoots from turning scales negative.
            SetScales(i => Vector3.Lerp(dinningElements[i].Scale, Vector3.Zero, share));
        });
        Show(false);
        slotInteractableHighlight?.ResetSlotTrigger();
    }

    void SetScales(Func<int, Vector3> scaleOf)
    {
        for (int i = 0; i < dinningElements.Length; i++)
        {
            dinningElements[i].Scale = scaleOf(i);
        }
    }

    void Show(bool on) => Array.ForEach(dinningElements, element => element.Object.ActiveSelf = on);
}
