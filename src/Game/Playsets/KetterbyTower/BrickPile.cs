using Orvane.Audio;

namespace Orvane.Playset.KetterbyTower;

/// <summary>A pile that puffs dust wherever a finger leaves it, also one that came from elsewhere. It stands beside its sound player.</summary>
public sealed class BrickPile : Component
{
    const float Reach = 100;

    public Particles particles = null!;

    AudioSourceAsset? audioSource;

    protected override void OnBegin() => audioSource = Object.Get<AudioSourceAsset>();

    protected override void OnTick()
    {
        var fingers = App.Touches.Current;
        for (int i = 0; i < fingers.Count; i++)
        {
            if (fingers[i].Phase == FingerPhase.Ended && Camera.Main is { } camera
                && App.Physics.Raycast(camera.ScreenRay(fingers[i].Position), Reach, (int)LayerMaskIds.LayerMask.COLLIDES_WITH_STICKER, out var hit)
                && hit.Collider.Object == Object)
            {
                audioSource?.Play("on_tap");
                particles.Transform.WorldPosition = hit.Point;
                particles.Play();
            }
        }
    }
}
