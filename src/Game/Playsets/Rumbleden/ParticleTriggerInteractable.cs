namespace Orvane.Playset.Rumbleden;

/// <summary>A patch of mud or dust: a sticker that is driven through it throws some of it up behind.</summary>
public sealed class ParticleTriggerInteractable : TriggerableInteractable
{
    const string SFXPlacementId = "placement_sound";

    /// <summary>What one sticker throws up.</summary>
    public Template particlesTemplate = null!;

    /// <summary>Particles a second while it moves.</summary>
    public float defaultEmissionRate = 50;

    /// <summary>Height of the trail in this object's space.</summary>
    public float defaultYPosition;

    readonly Dictionary<Transform, StickerData> stickers = [];

    sealed class StickerData(Particles particles, Vector3 previousPosition)
    {
        public readonly Particles Particles = particles;
        public Vector3 PreviousPosition = previousPosition;
    }

    public override void OnStickerTriggerBegin(StickerController sticker)
    {
        base.OnStickerTriggerBegin(sticker);
        if (stickers.ContainsKey(sticker.Transform))
        {
            return;
        }
        Object.Sounds?.Play(SFXPlacementId);
        var trail = particlesTemplate.Instantiate(Object).Get<Particles>()!;
        trail.RateMultiplier = 0;
        trail.Play();
        var place = sticker.Transform.WorldPosition;
        stickers[sticker.Transform] = new StickerData(trail, place with { Y = defaultYPosition });
    }

    public override void OnStickerTriggerEnd(StickerController sticker)
    {
        base.OnStickerTriggerEnd(sticker);
        LeaveBehind(sticker.Transform);
    }

    protected override void OnTick()
    {
        foreach (var (sticker, data) in stickers)
        {
            if (!sticker.Object.IsAlive)
            {
                LeaveBehind(sticker);       // binned in the mud; the others follow with the next step
                return;
            }
            var place = Transform.ToLocal(sticker.WorldPosition) with { Y = defaultYPosition };
            data.Particles.Transform.Position = place;
            var way = data.PreviousPosition - place;
            bool moves = way.Length() > 1e-5f;
            data.Particles.Rate = defaultEmissionRate;
            data.Particles.RateMultiplier = moves ? 1 : 0;
            if (moves)
            {
                data.Particles.Transform.LookAt(data.Particles.Transform.WorldPosition + way);
                data.PreviousPosition = place;
            }
        }
    }

    /// <summary>The last particles fade where they are.</summary>
    void LeaveBehind(Transform sticker)
    {
        if (stickers.Remove(sticker, out var data))
        {
            data.Particles.Stop();
            data.Particles.CallLater(data.Particles.Object.Destroy, data.Particles.Duration);
        }
    }
}
