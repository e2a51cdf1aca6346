using System.Numerics;

namespace Orvane.Playset.CubbyhillCarnival;

/// <summary>What a finger does to things that hang, and the mess that it makes.</summary>
static class Shove
{
    /// <summary>Away from the viewer, where the finger is: near its edge a thing also turns.</summary>
    public static void PushAway(this RigidBody body, Vector3 point, float force) =>
        body.AddForce(Vector3.Normalize(point - Camera.Main!.Transform.WorldPosition) * force, at: point);

    /// <summary>The effect flies off the surface that was hit.</summary>
    public static void PlayAt(this Particles effect, RayHit hit)
    {
        effect.Transform.WorldPosition = hit.Point;
        effect.Transform.WorldTurn = Angles.Look(hit.Normal, Vector3.UnitY) * Angles.ToTurn(new Vector3(90, 0, 0));
        effect.Play();
    }
}
