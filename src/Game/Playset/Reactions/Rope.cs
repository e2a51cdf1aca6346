namespace Orvane.Playset;

/// <summary>A line from which something hangs.</summary>
public static class Rope
{
    /// <summary>Bends it down to the thing.</summary>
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
