namespace Orvane.Debugging;

/// <summary>A rigid body that a finger gives a push.</summary>
public sealed class Pushable : TappableInteractable
{
    /// <summary>Units a second.</summary>
    public Vector3 Push = new(0, 6, 0);

    public override void OnPressed(RayHit hit)
    {
        var body = Object.GetAbove<RigidBody>()!;
        body.AddForce(Push * body.Mass, ForceKind.Impulse, at: Object.Get<Collider>()!.Bounds.Center);
    }
}
