/*
 * Pushes the body when pressed, from the touched point towards its own origin, equally hard
 * wherever it is touched.
 */
namespace Orvane.Playset.YenraCastle;

/// <summary>A lantern that swings away from the finger.</summary>
public sealed class SwingingLantern : TappableInteractable
{
    public RigidBody lightBody = null!;
    public float forceAmount = 20;

    public override void OnPressed(RayHit hit)
    {
        base.OnPressed(hit);
        var touched = lightBody.Transform.ToLocal(hit.Point);
        // A hit on the origin itself has no direction, and normalizing it would give NaN.
        if (touched.Length() > 1e-5f)
        {
            lightBody.AddLocalImpulse(-Vector3.Normalize(touched) * forceAmount);
        }
    }
}
