/*
 * The slot's events drive it: a placed sticker is remembered, the four sparks light up and a sound
 * begins, and removal takes all that back. While a sticker is held, each tick sets its offset
 * along a sine wave.
 */
namespace Orvane.Playset.MorvathsLair;

/// <summary>A toaster for guests: who is put into it floats between four sparks.</summary>
public sealed class HoldingDevice : Component
{
    const string AudioId = "HoldingDevice";

    public DefaultSlotInteractable slot = null!;
    public LightningLineRenderer lightningUpperLeft = null!, lightningUpperRight = null!, lightningLowerLeft = null!, lightningLowerRight = null!;

    /// <summary>Radians a step.</summary>
    public float speed = .25f;

    /// <summary>How far it floats up and down.</summary>
    public float offset = .25f;

    /// <summary>
    /// Null while nobody is held; the tick and the first state of the sparks go by this.
    /// </summary>
    StickerTransformController? transformController;
    float centerY, time;
    string loopId = "";

    protected override void OnCreate()
    {
        slot.StickerPlaced.AddListener(OnStickerPlaced);
        slot.StickerRemoved.AddListener(OnStickerRemoved);
    }

    /// <summary>
    /// A sticker may have been placed before this runs, so the sparks follow the slot's state
    /// instead of simply going dark.
    /// </summary>
    protected override void OnBegin() => SetLightniningEnabled(transformController != null);

    protected override void OnTick()
    {
        if (transformController != null)
        {
            transformController.SetInteractableOffset(new Vector3(0, centerY + MathF.Sin(time) * offset, 0));
            // Advances per tick, not per second: at .25 a full swing takes about 25 ticks.
            time += speed;
        }
    }

    void SetLightniningEnabled(bool enabled)
    {
        foreach (var lightning in (ReadOnlySpan<LightningLineRenderer>)[lightningUpperLeft,
            lightningUpperRight, lightningLowerLeft, lightningLowerRight])
        {
            lightning.Object.ActiveSelf = enabled;
        }
    }

    void OnStickerPlaced(SceneObject sticker)
    {
        if (sticker.Get<StickerController>()?.TransformController is not { } controller)
        {
            return;
        }
        (transformController, time) = (controller, 0);
        // Cancels the slot's own height and lowers the sticker by half of its height: slot at 1
        // and half height .5 give -1.5.
        centerY = -slot.Transform.Position.Y - controller.halfHeight;
        SetLightniningEnabled(true);
        // An empty id means no sound is running, so a second placement without a removal does not
        // start another.
        if (loopId == "")
        {
            loopId = Object.Sounds?.Play(AudioId) ?? "";
        }
    }

    void OnStickerRemoved()
    {
        Object.Sounds?.Stop(loopId);
        (loopId, transformController) = ("", null);
        SetLightniningEnabled(false);
    }
}
