using System.Numerics;

namespace Orvane.Playset.ZarimaCastle;

/// <summary>Something on a hook that swings away from the finger.</summary>
public sealed class KitchenUtensil : TappableInteractable
{
    public RigidBody rigidBody = null!;
    public float hitForce = 20;

    public override void OnPressed(RayHit hit)
    {
        var away = hit.Point - Camera.Main!.Transform.WorldPosition;
        if (away.Length() > 1e-5f)
        {
            rigidBody.AddForce(Vector3.Normalize(away) * hitForce, at: hit.Point);
        }
        base.OnPressed(hit);
    }
}
