using System.Numerics;

namespace Engine;

/// <summary>Turns between angles in degrees (about z, then x, then y) and quaternions.</summary>
public static class Angles
{
    const float Radians = MathF.PI / 180;

    public static Quaternion ToTurn(Vector3 degrees) =>
        Quaternion.CreateFromYawPitchRoll(degrees.Y * Radians, degrees.X * Radians, degrees.Z * Radians);

    public static Vector3 FromTurn(Quaternion q)
    {
        float sine = 2 * (q.W * q.X - q.Y * q.Z);
        float x, y, z;
        if (MathF.Abs(sine) > 0.99999f)
        {
            // straight up or down: y and z turn about the same axis, so all of it is given to y
            x = MathF.CopySign(MathF.PI / 2, sine);
            y = 2 * MathF.Atan2(q.Y, q.W);
            z = 0;
        }
        else
        {
            x = MathF.Asin(sine);
            y = MathF.Atan2(2 * (q.W * q.Y + q.X * q.Z), 1 - 2 * (q.X * q.X + q.Y * q.Y));
            z = MathF.Atan2(2 * (q.W * q.Z + q.X * q.Y), 1 - 2 * (q.X * q.X + q.Z * q.Z));
        }
        return new Vector3(Wrap(x / Radians), Wrap(y / Radians), Wrap(z / Radians));
    }

    /// <summary>From one place to another on an arc about the world's origin.</summary>
    public static Vector3 Arc(Vector3 from, Vector3 to, float share)
    {
        float start = from.Length(), end = to.Length();
        float between = start * end == 0 ? 0 : MathF.Acos(Math.Clamp(Vector3.Dot(from, to) / (start * end), -1, 1)), sine = MathF.Sin(between);
        return sine < 1e-4f ? Vector3.Lerp(from, to, share)
            : (from / start * MathF.Sin((1 - share) * between) + to / end * MathF.Sin(share * between)) / sine * float.Lerp(start, end, share);
    }

    /// <summary>The turn that makes z look along a direction; no turn for a direction without length.</summary>
    public static Quaternion Look(Vector3 direction, Vector3 up)
    {
        if (direction.LengthSquared() < 1e-12f)
        {
            return Quaternion.Identity;
        }
        var forward = Vector3.Normalize(direction);
        var right = Vector3.Cross(up, forward);
        right = right.LengthSquared() < 1e-12f
            ? Vector3.Normalize(Vector3.Cross(MathF.Abs(forward.Y) < 0.9f ? Vector3.UnitY : Vector3.UnitZ, forward)) : Vector3.Normalize(right);
        up = Vector3.Cross(forward, right);
        return Quaternion.Normalize(Quaternion.CreateFromRotationMatrix(new Matrix4x4(
            right.X, right.Y, right.Z, 0, up.X, up.Y, up.Z, 0, forward.X, forward.Y, forward.Z, 0, 0, 0, 0, 1)));
    }

    /// <summary>An angle in 0 to 360.</summary>
    public static float Wrap(float degrees)
    {
        float rest = degrees % 360;
        return rest < -1e-4f ? rest + 360 : MathF.Max(rest, 0);
    }
}
