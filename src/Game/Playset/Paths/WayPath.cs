namespace Orvane.Playset;

/// <summary>
/// A curved way from joint to joint, each with a handle on either side: joint, handle, handle, joint ... It lies in the space of its object.
/// </summary>
public sealed class WayPath : Component
{
    /// <summary>How the two handles of a joint hold together when one is moved.</summary>
    public enum PathControlPointMode { Free, Aligned, Mirrored }

    /// <summary>One for each joint.</summary>
    public PathControlPointMode[] modes = [PathControlPointMode.Free, PathControlPointMode.Free];
    public Vector3[] points = [new(2, 0, 0), new(3, 0, 0), new(4, 0, 0), new(5, 0, 0)];
    public bool _loop;

    public int segmentCount => (points.Length - 1) / 3;
    public int controlPointCount => points.Length;

    /// <summary>The way ends where it begins.</summary>
    public bool loop
    {
        get => _loop;
        set
        {
            _loop = value;
            if (value)
            {
                modes[^1] = modes[0];
                SetControlPoint(0, points[0]);
            }
        }
    }

    /// <param name="t">0 to 1 over the whole way. Each segment takes the same share, whatever its length.</param>
    public Vector3 GetPoint(float t)
    {
        var (i, u) = SegmentAt(t);
        float v = 1 - u;
        return Transform.ToWorld(v * v * v * points[i] + 3 * v * v * u * points[i + 1] + 3 * v * u * u * points[i + 2] + u * u * u * points[i + 3]);
    }

    /// <summary>How the way goes on there, in units for a whole segment.</summary>
    public Vector3 GetVelocity(float t)
    {
        var (i, u) = SegmentAt(t);
        float v = 1 - u;
        var slope = 3 * v * v * (points[i + 1] - points[i])
            + 6 * v * u * (points[i + 2] - points[i + 1]) + 3 * u * u * (points[i + 3] - points[i + 2]);
        return Transform.ToWorld(slope) - Transform.WorldPosition;
    }

    /// <summary>Has no length where the way stands still.</summary>
    public Vector3 GetDirection(float t)
    {
        var velocity = GetVelocity(t);
        return velocity.Length() > .00001f ? Vector3.Normalize(velocity) : Vector3.Zero;
    }

    public Vector3 GetControlPoint(int i) => points[i];
    public PathControlPointMode GetControlPointMode(int i) => modes[(i + 1) / 3];

    /// <summary>A joint takes its handles along.</summary>
    public void SetControlPoint(int i, Vector3 point)
    {
        if (i % 3 == 0)
        {
            var way = point - points[i];
            foreach (int j in (ReadOnlySpan<int>)[i - 1, i + 1])
            {
                if (Around(j) is { } handle)
                {
                    points[handle] += way;
                }
            }
            if (_loop && (i == 0 || i == points.Length - 1))
            {
                points[0] = points[^1] = point;
            }
        }
        points[i] = point;
        EnforceMode(i);
    }

    public void SetControlPointMode(int i, PathControlPointMode mode)
    {
        int joint = (i + 1) / 3;
        modes[joint] = mode;
        if (_loop && (joint == 0 || joint == modes.Length - 1))
        {
            modes[0] = modes[^1] = mode;
        }
        EnforceMode(i);
    }

    /// <summary>Goes on straight to the right.</summary>
    public void AddSegment()
    {
        var last = points[^1];
        points = [.. points, last + Vector3.UnitX, last + 2 * Vector3.UnitX, last + 3 * Vector3.UnitX];
        modes = [.. modes, modes[^1]];
        EnforceMode(points.Length - 4);
        Close();
    }

    /// <summary>One segment always stays.</summary>
    public void RemoveSegment()
    {
        if (points.Length < 5)
        {
            return;
        }
        points = points[..^3];
        modes = modes[..^1];
        modes[^1] = modes[^2];
        EnforceMode(points.Length - 4);
        Close();
    }

    void Close()
    {
        if (_loop)
        {
            (points[^1], modes[^1]) = (points[0], modes[0]);
            EnforceMode(0);
        }
    }

    (int First, float Share) SegmentAt(float t)
    {
        float way = Math.Clamp(t, 0, 1) * segmentCount;
        int segment = Math.Min((int)way, segmentCount - 1);
        return (segment * 3, way - segment);
    }

    /// <summary>
    /// Brings the handle opposite to the one that was moved into line. After a joint has moved, the one behind it follows the one before it.
    /// </summary>
    void EnforceMode(int i)
    {
        int joint = (i + 1) / 3;
        if (modes[joint] == PathControlPointMode.Free || (!_loop && (joint == 0 || joint == modes.Length - 1)))
        {
            return;
        }
        int middle = joint * 3, kept = i > middle ? middle + 1 : middle - 1, moved = 2 * middle - kept;
        if (Around(kept) is { } fix && Around(moved) is { } free)
        {
            var way = points[middle] - points[fix];
            if (modes[joint] == PathControlPointMode.Aligned)
            {
                way = way == Vector3.Zero ? way : Vector3.Normalize(way) * Vector3.Distance(points[middle], points[free]);
            }
            points[free] = points[middle] + way;
        }
    }

    /// <summary>In a closed way the handles before the first joint are those before the last.</summary>
    int? Around(int handle) => handle >= 0 && handle < points.Length ? handle : !_loop ? null : handle < 0 ? points.Length - 2 : 1;
}
