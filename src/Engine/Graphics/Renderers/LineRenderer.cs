/*
 * Keeps an editable list of points and hands it, placed in the world, to the base class through
 * Way, from which Split builds the quads. Changes to the points raise version, which enters Look
 * and so gets the line redrawn.
 */
using System.Numerics;

namespace Engine;

/// <summary>A line through points, of any width, always seen from its broad side.</summary>
public sealed class LineRenderer : RibbonRenderer
{
    Vector3[] points = [], placed = [];
    int count, version;

    /// <summary>The points are places in the world and don't move with the object.</summary>
    public bool InWorld { get; set; }

    public Vector3[] Points
    {
        // The range copies into a new array, so writing into the result leaves the line as it is.
        get => points[..count];
        set
        {
            points = [.. value];
            count = value.Length;
            version++;
        }
    }

    public int PointCount
    {
        get => count;
        set
        {
            if (value > points.Length)
            {
                Array.Resize(ref points, Math.Max(value, points.Length * 2));
            }
            // Going from 5 points to 3 zeroes places 3 and 4, so that growing again brings zeros
            // and not the old points.
            points.AsSpan(Math.Min(count, value), Math.Abs(value - count)).Clear();
            count = value;
            version++;
        }
    }

    public Vector3 this[int point]
    {
        get => points[point];
        set
        {
            // The array may be longer than count, and its own check would let a spare place be
            // written.
            ArgumentOutOfRangeException.ThrowIfGreaterThanOrEqual(point, count);
            if (points[point] != value)
            {
                points[point] = value;
                version++;
            }
        }
    }

    public override Bounds Bounds => InWorld ? LocalBounds : base.Bounds;
    protected override long Look => HashCode.Combine(version, base.Look, InWorld);
    protected override Bounds LocalBounds => Bounds.Around(points.AsSpan(0, count), Width);

    protected override ReadOnlySpan<Vector3> Way
    {
        get
        {
            if (placed.Length < count)
            {
                // As long as the spare room in points, so that adding points one by one seldom
                // allocates.
                placed = new Vector3[points.Length];
            }
            var world = InWorld ? Matrix4x4.Identity : Transform.World;
            for (int i = 0; i < count; i++)
            {
                placed[i] = Vector3.Transform(points[i], world);
            }
            return placed.AsSpan(0, count);
        }
    }
}
