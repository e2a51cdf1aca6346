using System.Numerics;

namespace Orvane.Playset;

/// <summary>For what hangs on a rope and swings when it is pressed.</summary>
public static class Hanging
{
    /// <summary>A little away from the viewer, but mostly into the side that was touched.</summary>
    public static void Push(this RigidBody body, RayHit hit, float force)
    {
        var away = Vector3.Normalize(hit.Point - Camera.Main!.Transform.WorldPosition);
        body.AddForce(Vector3.Normalize(away * .25f - hit.Normal * .75f) * force, at: hit.Point);
    }

    /// <summary>Bends a rope down to the thing that hangs on it.</summary>
    /// <param name="end">Where it is tied to the thing, seen from the rope's own place.</param>
    /// <param name="up">The thing's.</param>
    public static void BendTo(this LineRenderer rope, Vector3 end, Vector3 up)
    {
        var line = new CatmullRomSpline(Vector3.UnitY, Vector3.Zero, end, end + up, alpha: 1);
        for (int i = 0; i < rope.PointCount; i++)
        {
            rope[i] = line.GetPositionOnCurve(i / (float)rope.PointCount);
        }
    }
}
