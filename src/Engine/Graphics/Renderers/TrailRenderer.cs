using System.Numerics;

namespace Engine;

/// <summary>A line that an object leaves behind where it moves, newest end first; it shortens from the old end.</summary>
public sealed class TrailRenderer : RibbonRenderer
{
    Vector3[] points = new Vector3[32];         // newest first
    double[] times = new double[32];
    int count, version;

    /// <summary>Seconds that a place stays in the trail.</summary>
    public float Lifetime { get; set; } = 1;

    /// <summary>How far the object moves before the trail gets another point.</summary>
    public float Spacing { get; set; } = .1f;

    /// <summary>Off, the trail grows no longer and fades away.</summary>
    public bool Emitting { get; set; } = true;

    public override Bounds Bounds => LocalBounds;
    protected override long Look => HashCode.Combine(version, base.Look);
    protected override Bounds LocalBounds => Bounds.Around(points.AsSpan(0, count), Width);

    /// <summary>Forgets where the object was, as after a jump.</summary>
    public void Clear()
    {
        version++;
        count = 0;
    }

    protected internal override void OnActivate()
    {
        Clear();
        base.OnActivate();
    }

    protected internal override void OnLateTick()
    {
        var here = Transform.WorldPosition;
        double now = App.Clock.Time;
        while (count > 0 && now - times[count - 1] > Lifetime)
        {
            count--;
            version++;
        }
        if (!Emitting)
        {
            return;
        }
        if (count == 0 || points[0] != here && (count == 1 || Vector3.Distance(points[1], here) >= Spacing))      // the newest point goes along with the object
        {
            Insert(here, now);
        }
        else if (points[0] != here)
        {
            version++;
        }
        (points[0], times[0]) = (here, now);
    }

    protected override ReadOnlySpan<Vector3> Way => points.AsSpan(0, count);

    void Insert(Vector3 here, double now)
    {
        if (count == points.Length)
        {
            Array.Resize(ref points, count * 2);
            Array.Resize(ref times, count * 2);
        }
        Array.Copy(points, 0, points, 1, count);
        Array.Copy(times, 0, times, 1, count);
        (points[0], times[0]) = (here, now);
        count++;
        version++;
    }
}
