namespace Orvane.Playset;

/// <summary>What a finger does to things that hang, and the mess that it makes.</summary>
public static class Shove
{
    /// <summary>Away from the viewer, where the finger is: near its edge a thing also turns.</summary>
    public static void PushAway(this RigidBody body, Vector3 point, float force) =>
        body.AddForce(Vector3.Normalize(point - Camera.Main!.Transform.WorldPosition) * force, at: point);

    /// <summary>A little away from the viewer, but mostly into the side that was touched.</summary>
    public static void PushInto(this RigidBody body, RayHit hit, float force)
    {
        var away = Vector3.Normalize(hit.Point - Camera.Main!.Transform.WorldPosition);
        body.AddForce(Vector3.Normalize(away * .25f - hit.Normal * .75f) * force, at: hit.Point);
    }

    /// <summary>The effect flies off the surface that was hit.</summary>
    public static void PlayAt(this Particles effect, RayHit hit)
    {
        effect.Transform.WorldPosition = hit.Point;
        effect.Transform.WorldTurn = Angles.Look(hit.Normal, Vector3.UnitY) * Angles.ToTurn(new Vector3(90, 0, 0));
        effect.Play();
    }
}
