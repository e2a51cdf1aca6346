/*
 * Answers a sticker in the slot by running one routine that widens a circle in the shader
 * properties of the tagged renderers, then fades it out at its last radius. OnCreate finds the
 * slot and listens to it, and OnBegin gathers the renderers and sets them to rest. OnStickerPlaced
 * starts Frost, which reaches the renderers through SetMaterialProps.
 */
namespace Orvane.Playset.OvalineIcePalace;

/// <summary>Who steps on its slot knits frost over the room, in a circle that grows and then fades.</summary>
public sealed class IcyTextureSwap : Component
{
    const float MaxRadius = 60;
    const string SoundId = "ice_effect";

    public string roomTag = "";
    public float animationTime = 4;

    /// <summary>Share of the greatest radius over that time.</summary>
    public Curve curve = Curve.Straight((0, 0), (1, 1));
    public float fadeOutTime = 2;
    public Particles floorParticles = null!, snowParticles = null!;

    readonly List<Renderer> room = [];
    Routine? frost;
    DefaultSlotInteractable slot = null!;

    protected override void OnCreate()
    {
        slot = Object.Get<DefaultSlotInteractable>()!;
        slot.StickerPlaced.AddListener(OnStickerPlaced);
    }

    protected override void OnBegin()
    {
        room.AddRange(ColorLightBase.TaggedRenderers(this, roomTag));
        SetMaterialProps(1, 0);
    }

    void OnStickerPlaced(SceneObject sticker)
    {
        // A slot that is restoring its sticker starts nothing, and a sticker placed during a run
        // is ignored, so two routines never write the same properties.
        if (slot.IsRestoring || frost is { IsRunning: true })
        {
            return;
        }
        Object.Sounds?.Play(SoundId);
        floorParticles.Play();
        snowParticles.Play();
        frost = StartRoutine(Frost());
    }

    IEnumerator Frost()
    {
        // Shared by both steps, so that the fade holds the radius at which the growth ended: 1 *
        // 60 = 60 with the default curve.
        float radius = 0;
        yield return Utils.DoActionForDuration(animationTime, share =>
        {
            radius = curve.Evaluate(share) * MaxRadius;
            SetMaterialProps(1, radius);
        });
        yield return Utils.DoActionForDuration(fadeOutTime, share => SetMaterialProps(1 - share, radius));
        // Back to the state set by OnBegin: full percentage, but a circle of radius 0.
        SetMaterialProps(1, 0);
    }

    void SetMaterialProps(float percentage, float radius)
    {
        var position = new Vector4(Object.Parent!.Transform.WorldPosition, 0);
        foreach (var renderer in room)
        {
            renderer.Overrides.Set("_Position", position);
            renderer.Overrides.Set("_Percentage", percentage);
            renderer.Overrides.Set("_Radius", radius);
        }
    }
}
