/*
 * Passes each particle hit on through Collided, which WateringCan listens to and turns into its
 * own WaterHit.
 */
namespace Orvane.Playset.Glimmerholt;

/// <summary>The water, which says what it falls on.</summary>
public sealed class WateringCanParticles : Component
{
    readonly EventSlot<SceneObject> collided = new();
    Particles? water;

    public IEventRegister<SceneObject> Collided => collided;

    public void Play() => water?.Play();
    public void Stop() => water?.Stop();

    /// <summary>
    /// Until this has run, Play and Stop do nothing.
    /// </summary>
    protected override void OnCreate() => water = Object.Get<Particles>();
    protected override void OnParticleHit(SceneObject other) => collided.Trigger(other);
}
