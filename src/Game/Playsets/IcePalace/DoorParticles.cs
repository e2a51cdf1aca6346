/*
 * Plays the Particles of its own object whenever the door raises Opening; they are fetched in
 * OnCreate, before OnBegin starts listening.
 */
namespace Orvane.Playset.OvalineIcePalace;

/// <summary>Sparkles when its door begins to open.</summary>
public sealed class DoorParticles : Component
{
    public DoorContainer door = null!;

    Particles particles = null!;

    protected override void OnCreate() => particles = Object.Get<Particles>()!;
    protected override void OnBegin() => door.Opening.AddListener(OnDoorOpening);

    void OnDoorOpening() => particles.Play();
}
