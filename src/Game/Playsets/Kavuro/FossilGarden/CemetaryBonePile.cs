/*
 * Turns the point of each press into a pitch, plays the clip once at that pitch and moves the
 * particles to the point to emit there.
 */
namespace Orvane.Playset.Kavuro;

/// <summary>Bones that click where they are touched: low at the bottom left, high at the top right.</summary>
public sealed class CemetaryBonePile : Component, IInteractable
{
    public TappableInteractable trigger = null!;
    public Particles tapParticles = null!;
    public BonePileSettings settings = null!;

    AudioSource audioSource = null!;

    public void OnAwake() => audioSource = Object.Get<AudioSource>()!;
    public void OnStart() => trigger.Pressed.AddListener(OnTap);

    void OnTap(SceneObject touched, RayHit hit)
    {
        var share = (hit.Point - Transform.WorldPosition).AsVector2() - settings.minPitchBound;
        // Each axis now runs from 0 at the lower bound to 1 at the upper one, so the bounds must
        // differ on both axes.
        share /= settings.maxPitchBound - settings.minPitchBound;
        // The mean of both axes sets the pitch: with the default bounds an offset of (0, 1) gives
        // (.5, 1), so .75 of the way up.
        audioSource.Pitch = float.Lerp(settings.minPitch, settings.maxPitch, Math.Clamp((share.X + share.Y) / 2, 0, 1));
        audioSource.PlayOneShot(audioSource.Clip!);
        tapParticles.Transform.WorldPosition = hit.Point;
        tapParticles.Transform.WorldTurn = Angles.Look(hit.Normal, Vector3.UnitY);
        tapParticles.Emit(App.Random.Next(1, 3));
    }
}
