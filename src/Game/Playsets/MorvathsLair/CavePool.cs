/*
 * A sticker that enters the pool borrows a ripple effect, which hangs on it as a child until it
 * leaves or is removed. Both ways out end in Leave, which hands the effect back to the
 * ParticleSystemPool. The pool hides it and queues it again only after a delay. OnBegin hides the
 * effects' layer from the main camera and has the ripple camera draw into a texture that the
 * water's shader reads.
 */
namespace Orvane.Playset.MorvathsLair;

/// <summary>
/// A pool in which everybody has rings round the feet. A camera above it draws them into a picture that only the water shows.
/// </summary>
public sealed class CavePool : TriggerableInteractable
{
    const string ParticleName = "RippleParticles", AudioId = "PoolSplash";
    const int EffectTextureSize = 256, FirstEffects = 30;

    public Template ParticlesTemplate = null!;
    public Camera orthographicRippleCam = null!;

    /// <summary>The water.</summary>
    public Renderer poolRenderer = null!;

    /// <summary>
    /// Stays null when there is no window, so teardown has to allow for that.
    /// </summary>
    RenderTexture? rippleTex;
    ParticleSystemPool pool = null!;

    public override void OnStickerTriggerBegin(StickerController sticker)
    {
        base.OnStickerTriggerBegin(sticker);
        // A sticker can be removed while it is still in the water; Leave takes this handler off
        // again.
        sticker.onRemoved += OnStickerRemoved;
        var effect = pool.Get();
        // As a child the effect follows the sticker, and Leave can find it there by its name.
        effect.Object.SetParent(sticker.Object);
        effect.Transform.Position = Vector3.Zero;
        Object.Sounds?.Play(AudioId);       // still mute when those who were saved in the water are back
    }

    public override void OnStickerTriggerEnd(StickerController sticker)
    {
        base.OnStickerTriggerEnd(sticker);
        Leave(sticker);
    }

    protected override void OnCreate() => pool = new ParticleSystemPool(ParticlesTemplate, FirstEffects, Transform, this, ParticleName);

    protected override void OnBegin()
    {
        // Clears just this one bit of the mask and leaves the other layers as they are. It happens
        // with or without a window.
        Camera.Main?.Mask &= ~(int)LayerMaskIds.LayerMask.HIDDEN_EFFECTS;
        if (!App.HasWindow)
        {
            return;
        }
        rippleTex = new RenderTexture(App.Gpu, EffectTextureSize, EffectTextureSize);
        orthographicRippleCam.Target = rippleTex;
        poolRenderer.Overrides.Set("_RippleTex", rippleTex);
        orthographicRippleCam.Object.ActiveSelf = true;
    }

    protected override void OnTeardown()
    {
        rippleTex?.Dispose();
        pool.Dispose();
    }

    void OnStickerRemoved(string stickerId, SceneObject sticker) => Leave(sticker.Get<StickerController>()!);

    void Leave(StickerController sticker)
    {
        // Taking off a handler that is no longer there does nothing, so Leave may run twice for
        // one sticker.
        sticker.onRemoved -= OnStickerRemoved;
        // Release moves the effect to another parent, so a second call finds none and cannot queue
        // it twice.
        if (sticker.Object.Find(ParticleName)?.Get<Particles>() is { } effect)
        {
            pool.Release(effect);
        }
    }

    /// <summary>Lends out effects, and takes them back once their last ring is gone.</summary>
    internal sealed class ParticleSystemPool : IDisposable
    {
        /// <summary>
        /// Holds only effects that are hidden and ready; those lent out or still fading are not in
        /// it.
        /// </summary>
        readonly Queue<Particles> idle = [];
        readonly Template template;
        readonly Transform parent;
        /// <summary>
        /// The pool is no component itself and needs one to run its delayed returns.
        /// </summary>
        readonly Component routineRunner;
        readonly string particleName;

        public ParticleSystemPool(Template template, int count, Transform parent, Component routineRunner, string particleName)
        {
            (this.template, this.parent, this.routineRunner, this.particleName) = (template, parent, routineRunner, particleName);
            for (int i = 0; i < count; i++)
            {
                CreateFromTemplate();
            }
        }

        public Particles Get()
        {
            // With 30 effects lent or fading, the next request makes one more. CreateFromTemplate
            // queues it, so Dequeue finds it, and it stays in the pool afterwards.
            if (idle.Count == 0)
            {
                Log.Warning("[CavePool::ParticleSystemPool] Creating additional particle system for pool");
                CreateFromTemplate();
            }
            var effect = idle.Dequeue();
            effect.Object.ActiveSelf = true;
            effect.Play();
            return effect;
        }

        public void Release(Particles effect)
        {
            // Moved off the sticker first, so that the last rings do not depend on an object that
            // may be going away.
            effect.Object.SetParent(parent.Object);
            effect.Stop();
            // Queued only after its duration has passed, so Get cannot hand it out while its rings
            // still fade.
            routineRunner.StartRoutine(ReturnToPoolAfter(effect.Duration, effect));
        }

        public void Dispose()
        {
            foreach (var effect in idle)
            {
                effect.Object.Destroy();
            }
            idle.Clear();
        }

        IEnumerator ReturnToPoolAfter(float time, Particles effect)
        {
            yield return Wait.Seconds(time);
            ReturnToPool(effect);
        }

        void ReturnToPool(Particles effect)
        {
            effect.Object.ActiveSelf = false;
            idle.Enqueue(effect);
        }

        void CreateFromTemplate()
        {
            var effect = template.Instantiate(parent.Object);
            // Leave searches for this very name, so the two must agree.
            effect.Name = particleName;
            // New effects take the same way as returned ones: hidden, then queued.
            ReturnToPool(effect.Get<Particles>()!);
        }
    }
}
