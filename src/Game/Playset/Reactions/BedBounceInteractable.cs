namespace Orvane.Playset;

/// <summary>
/// Lets the sticker on a bed bounce: flat and wide below, tall and narrow above. It stands beside the slot and its sound player.
/// The slot's own position is added to the bounce, so keep it at 0 below a parent that is put in place.
/// </summary>
public sealed class BedBounceInteractable : Component
{
    const string BounceSFXId = "bounce";

    public BedWobbler bouncingObject = null!;

    /// <summary>The sticker's height over one bounce.</summary>
    public Curve bounceCurve = Curve.Smooth((0, 0), (.5f, 1), (1, 0));

    /// <summary>Bounces a second.</summary>
    public float speed = 1;
    public float maxVerticalDistortion = .5f, minVerticalDistortion = .5f, maxHorizontalDistortion = .25f, minHorizontalDistotion = .25f;

    StickerController? stickerController;
    float time, minCurveValue, maxCurveValue;
    Vector3 basePosition, baseScale;
    DefaultSlotInteractable trigger = null!;

    protected override void OnCreate() => trigger = Object.Get<DefaultSlotInteractable>()!;

    protected override void OnBegin()
    {
        (minCurveValue, maxCurveValue) = (bounceCurve.Keys.Min(k => k.Value), bounceCurve.Keys.Max(k => k.Value));
        trigger.StickerPlaced.AddListener(OnStickerPlaced);
        trigger.StickerRemoved.AddListener(OnStickerRemoved);
    }

    protected override void OnTick()
    {
        if (stickerController is not { IsAlive: true, TransformController: var sticker })
        {
            return;
        }
        if (time == 0)
        {
            bouncingObject.Wobble();
            Object.Sounds?.Play(BounceSFXId);
        }
        float height = bounceCurve.Evaluate(time), share = (height - minCurveValue) / (maxCurveValue - minCurveValue);
        sticker.SetInteractableOffset(basePosition + Vector3.UnitY * height);
        sticker.SetInteractableScale(baseScale + new Vector3(
            float.Lerp(minHorizontalDistotion, -maxHorizontalDistortion, share),
            float.Lerp(-minVerticalDistortion, maxVerticalDistortion, share), 0));
        time += App.Clock.Delta * speed;
        if (time >= 1)
        {
            time = 0;
        }
    }

    void OnStickerPlaced(SceneObject sticker)
    {
        if (stickerController is not { IsAlive: true })
        {
            stickerController = sticker.Get<StickerController>();
            (time, basePosition, baseScale) = (0, Transform.Position, Transform.Scale);
        }
    }

    void OnStickerRemoved() => stickerController = null;
}
