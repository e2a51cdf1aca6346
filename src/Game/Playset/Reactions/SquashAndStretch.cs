namespace Orvane.Playset;

/// <summary>How all props wobble: wider while they get shorter, narrower while they get taller.</summary>
public static class SquashAndStretch
{
    /// <summary>For props that bring no curve of their own.</summary>
    public static readonly Curve Usual = Curve.Smooth((0, .5f), (.2f, 1), (.5f, .15f), (.75f, .62f), (1, .5f));

    /// <param name="value">0 is the tallest, 0.5 at rest, 1 the widest.</param>
    public static Vector3 ScaleAt(float value, float amount)
    {
        float wide = 1 - amount + 2 * amount * value;
        return new Vector3(wide, 2 - wide, wide);
    }

    /// <summary>For what doesn't wobble along every axis.</summary>
    /// <param name="still">Its scale on those that hold still.</param>
    public static Vector3 ScaleAt(float value, float amount, Vector3 still, bool holdsX, bool holdsY, bool holdsZ)
    {
        var scale = ScaleAt(value, amount);
        return new Vector3(holdsX ? still.X : scale.X, holdsY ? still.Y : scale.Y, holdsZ ? still.Z : scale.Z);
    }
}
