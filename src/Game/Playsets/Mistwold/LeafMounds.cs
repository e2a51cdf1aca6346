/*
 * Links one slot to its heaps, whirl and sounds. A placed sticker and one loaded with the slot
 * both go through SetSticker, but only the placed one gets the magic sound. While stickerTransform
 * is set, OnTick floats and spins the sticker; OnStickerRemoved clears it and lets the heaps grow
 * back.
 */
namespace Orvane.Playset.Mistwold;

/// <summary>Heaps of leaves round a slot. Whoever steps in floats and spins in a whirl while the heaps sink; they grow back afterwards.</summary>
public sealed class LeafMounds : Component, IInteractable
{
    const string SFX_Wind = "wind", SFX_Magic = "magic";
    const float GrowSeconds = 3, SunkenScale = .05f;

    public SlotInteractable slot = null!;
    public Transform[] mounds = [];
    public Particles leafParticles = null!;
    public AudioSourceAsset audioAsset = null!;
    public float floatingOffset = .5f;

    /// <summary>Radians a step.</summary>
    public float floatingSpeed = .02f;

    /// <summary>Degrees a step.</summary>
    public float spinSpeed = 5;

    /// <summary>
    /// Measured in OnAwake, before a heap can sink, as the height to grow back to.
    /// </summary>
    float[] originalYScales = [];
    StickerTransformController? stickerTransform;
    float centerY, time;
    Vector3 rotation;
    string windLoopId = "";
    Routine? growth;

    public void OnAwake() => originalYScales = [.. mounds.Select(mound => mound.Scale.Y)];

    public void OnStart()
    {
        slot.StickerLoadedInSlot.AddListener(SetSticker);
        slot.StickerPlaced.AddListener(OnStickerPlaced);
        slot.StickerRemoved.AddListener(OnStickerRemoved);
    }

    protected override void OnTick()
    {
        if (stickerTransform != null)
        {
            stickerTransform.SetInteractableOffset(new Vector3(0, centerY + MathF.Sin(time) * floatingOffset, 0));
            // Counted in ticks, not seconds: at .02 a full rise and fall takes about 314 ticks.
            time += floatingSpeed;
            rotation.Y = (rotation.Y + spinSpeed) % 360;
            stickerTransform.SetInteractableRotation(rotation);
        }
    }

    void OnStickerPlaced(StickerController sticker)
    {
        audioAsset.Play(SFX_Magic);
        SetSticker(sticker);
    }

    void SetSticker(StickerController sticker)
    {
        // With time back at 0 the sine is 0 too, so the floating starts from centerY.
        stickerTransform = sticker.TransformController;
        (time, rotation) = (0, Vector3.Zero);
        centerY = sticker.Transform.Position.Y + stickerTransform.halfHeight;
        leafParticles.Play();
        // Kept so that OnStickerRemoved can stop this very loop.
        windLoopId = audioAsset.Play(SFX_Wind);
        GrowMounds(down: true);
    }

    void OnStickerRemoved()
    {
        stickerTransform = null;
        leafParticles.Stop();
        audioAsset.Stop(windLoopId);
        GrowMounds(down: false);
    }

    void GrowMounds(bool down)
    {
        // Two growths at once would both write the same scales.
        growth?.Stop();
        // Starting from the present scales avoids a jump when the direction changes midway: a heap
        // sunk from 1 to .4 grows from .4, again over the full 3 seconds.
        float[] starts = [.. mounds.Select(mound => mound.Scale.Y)];
        growth = StartRoutine(Utils.DoActionForDuration(GrowSeconds, share =>
        {
            for (int i = 0; i < mounds.Length; i++)
            {
                mounds[i].Scale = mounds[i].Scale with { Y = float.Lerp(starts[i], down ? SunkenScale : originalYScales[i], share) };
            }
        }));
    }
}
