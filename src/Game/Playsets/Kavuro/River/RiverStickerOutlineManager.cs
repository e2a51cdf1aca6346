namespace Orvane.Playset.Kavuro;

/// <summary>Lays an outline and ripples on the water round every sticker that stands in it.</summary>
public sealed class RiverStickerOutlineManager : Component, IInteractable
{
    const int maxOutlineCount = 32;

    /// <summary>So far from a sticker's sides no ripple begins.</summary>
    const float particlePadding = .25f;

    public Template outlineTemplate = null!;

    /// <summary>The stretch of water, in the world.</summary>
    public Vector3 centre, halfExtents = Vector3.One;
    public Particles rippleParticles = null!;

    /// <summary>Of a ripple in one step, for a sticker two units wide.</summary>
    public float emmisisonProbability;

    /// <summary>Each sticker has two: its own and the larger shape by which fingers find it.</summary>
    readonly Collider[] colliders = new Collider[2 * maxOutlineCount];
    readonly RiverStickerOutline[] outlines = new RiverStickerOutline[maxOutlineCount];
    Transform rippleParticleTransform = null!;
    int shown;

    public void OnAwake()
    {
        for (int i = 0; i < outlines.Length; i++)
        {
            outlines[i] = outlineTemplate.Instantiate(Object).Get<RiverStickerOutline>()!;
            outlines[i].HideOutline();
        }
    }

    public void OnStart() => rippleParticleTransform = rippleParticles.Transform;

    protected override void OnTick()
    {
        int found = App.Physics.OverlapBox(centre, halfExtents, Quaternion.Identity, (int)LayerMaskIds.LayerMask.STICKER, colliders), wet = 0;
        foreach (var collider in colliders.AsSpan(0, found))
        {
            if (collider.Object.Get<StickerController>() == null || wet == maxOutlineCount)
            {
                continue;
            }
            var bounds = collider.Bounds;
            outlines[wet++].UpdateForBounds(bounds);
            rippleParticleTransform.WorldPosition = bounds.Center
                + Vector3.UnitX * Utils.SignedRandomValue() * MathF.Max(bounds.Extents.X - particlePadding, 0);
            if (App.Random.NextSingle() < bounds.Extents.X * emmisisonProbability)
            {
                rippleParticles.Emit(1);
            }
        }
        for (; shown > wet; shown--)
        {
            outlines[shown - 1].HideOutline();
        }
        shown = wet;
    }
}
