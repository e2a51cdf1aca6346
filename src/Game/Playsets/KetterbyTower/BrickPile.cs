namespace Orvane.Playset.KetterbyTower;

/// <summary>A pile that puffs dust wherever a finger leaves it, also one that came from elsewhere.</summary>
public sealed class BrickPile : Component
{
    const float Reach = 100;

    public Particles particles = null!;

    protected override void OnTick()
    {
        var fingers = TouchHelpers.Fingers;
        for (int i = 0; i < fingers.Count; i++)
        {
            if (fingers[i].phase == TouchPhase.Released && Camera.Main is { } camera
                && App.Physics.Raycast(camera.ScreenRay(fingers[i].endPosition), Reach, (int)LayerMaskIds.LayerMask.COLLIDES_WITH_STICKER, out var hit)
                && hit.Collider.Object == Object)
            {
                Object.Sounds?.Play("on_tap");
                particles.Transform.WorldPosition = hit.Point;
                particles.Play();
            }
        }
    }
}
