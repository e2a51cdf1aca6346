namespace Orvane.Playset.ZarimaCastle;

/// <summary>Something on a hook that swings away from the finger.</summary>
public sealed class KitchenUtensil : TappableInteractable
{
    public RigidBody rigidBody = null!;
    public float hitForce = 20;

    public override void OnPressed(RayHit hit)
    {
        rigidBody.PushAway(hit.Point, hitForce);
        base.OnPressed(hit);
    }
}
