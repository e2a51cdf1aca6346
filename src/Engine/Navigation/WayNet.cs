using System.Numerics;

namespace Engine;

/// <summary>Places and the ways between them, drawn by hand: what a <see cref="WayAgent"/> may walk on.</summary>
public sealed class WayNet : Component
{
    /// <summary>Seen from this object.</summary>
    public Vector3[] Places { get; set; } = [];

    /// <summary>Numbers of the two places that each way joins; without any, each place is joined with the next.</summary>
    public Vector2[] Ways { get; set; } = [];

    /// <summary>
    /// The shortest way from one point of the world to another: along the net
    /// from the way that is nearest to the start to the one nearest to the goal.
    /// </summary>
    /// <param name="steps">Gets the points, without the start.</param>
    /// <returns>false when no way leads there.</returns>
    public bool Find(Vector3 from, Vector3 to, List<Vector3> steps)
    {
        steps.Clear();
        Vector3[] places = [.. Places.Select(Transform.ToWorld)];
        (int A, int B)[] ways = Ways.Length > 0 ? [.. Ways.Select(way => ((int)way.X, (int)way.Y))]
            : [.. Enumerable.Range(0, Math.Max(places.Length - 1, 0)).Select(i => (i, i + 1))];
        if (ways.Length == 0)
        {
            return false;
        }
        var (start, entry) = Nearest(from);
        var (goal, exit) = Nearest(to);
        if (start != goal)
        {
            // how far each place is from the start, and the place before it
            float[] far = [.. places.Select(_ => float.PositiveInfinity)];
            int[] before = [.. places.Select(_ => -1)];
            (far[start.A], far[start.B]) = (Vector3.Distance(entry, places[start.A]), Vector3.Distance(entry, places[start.B]));
            for (bool nearer = true; nearer;)
            {
                nearer = false;
                foreach (var (a, b) in ways)
                {
                    nearer |= Reach(a, b) | Reach(b, a);
                }
            }
            int last = far[goal.A] + Vector3.Distance(places[goal.A], exit) < far[goal.B] + Vector3.Distance(places[goal.B], exit) ? goal.A : goal.B;
            if (float.IsInfinity(far[last]))
            {
                return false;
            }
            for (int place = last; place >= 0; place = before[place])
            {
                steps.Insert(0, places[place]);
            }

            bool Reach(int a, int b)
            {
                float way = far[a] + Vector3.Distance(places[a], places[b]);
                if (way >= far[b] - 1e-5f)
                {
                    return false;
                }
                (far[b], before[b]) = (way, a);
                return true;
            }
        }
        steps.Insert(0, entry);
        steps.Add(exit);
        steps.Add(to);
        return true;

        ((int A, int B) Way, Vector3 Point) Nearest(Vector3 point) =>
            ways.Select(way => (way, On(places[way.A], places[way.B], point))).MinBy(found => Vector3.DistanceSquared(found.Item2, point));

        static Vector3 On(Vector3 a, Vector3 b, Vector3 point)
        {
            var way = b - a;
            return way == Vector3.Zero ? a : a + way * Math.Clamp(Vector3.Dot(point - a, way) / way.LengthSquared(), 0, 1);
        }
    }
}
