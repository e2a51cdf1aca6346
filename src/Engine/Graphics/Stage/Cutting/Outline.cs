/*
 * Turns a coverage grid into closed lines, and those into triangles. Trace makes the lines and
 * Simplified thins them out; Divided and Normals then prepare an edge, while Without followed by
 * Triangles fills a face. All of it relies on one direction of travel: the covered side lies to
 * the right of the line as seen on screen. That decides the sign of Area, the way the normals
 * point and which corners can be ears. No method changes the points of the outline it is called
 * on.
 */
using System.Numerics;

namespace Engine;

/// <summary>A closed line round a part of a picture, in cells of its grid, y down. Outer ones have a positive area, holes a negative one.</summary>
sealed class Outline(List<Vector2> points)
{
    public IReadOnlyList<Vector2> Points => points;

    /// <summary>
    /// Summed over the sides, the last point joining the first: the square (0,0), (1,0), (1,1),
    /// (0,1) gives (0 + 1 + 1 + 0) / 2 = 1, and -1 when walked backwards.
    /// </summary>
    public float Area => points.Select((a, i) => (A: a, B: points[(i + 1) % points.Count])).Sum(e => e.A.X * e.B.Y - e.B.X * e.A.Y) / 2;

    /// <summary>Follows the line on which cells are half covered.</summary>
    public static List<Outline> Trace(AlphaGrid grid)
    {
        const float level = .5f;
        var next = new Dictionary<(int, int), (int, int)>();        // from one crossed side of a cell to the next
        var places = new Dictionary<(int, int), Vector2>();
        // Each step looks at the square between four cell middles. Starting at -1 and ending on
        // the last cell brings in the empty surroundings, so a shape that touches the border still
        // gets a closed line.
        for (int y = -1; y < grid.Rows; y++)
        {
            for (int x = -1; x < grid.Columns; x++)
            {
                float a = grid[x, y], b = grid[x + 1, y], c = grid[x + 1, y + 1], d = grid[x, y + 1];
                (int, int) top = (2 * x + 1, 2 * y), right = (2 * x + 2, 2 * y + 1), low = (2 * x + 1, 2 * y + 2), left = (2 * x, 2 * y + 1);
                // One bit a corner, clockwise from the top left. In 5 and 10 the covered corners
                // meet only diagonally, and two separate steps keep them apart; 0 and 15 have no
                // crossing.
                int covered = (a > level ? 1 : 0) | (b > level ? 2 : 0) | (c > level ? 4 : 0) | (d > level ? 8 : 0);
                ((int, int) From, (int, int) To)[] steps = covered switch
                {
                    1 => [(left, top)],
                    2 => [(top, right)],
                    3 => [(left, right)],
                    4 => [(right, low)],
                    5 => [(left, top), (right, low)],
                    6 => [(top, low)],
                    7 => [(left, low)],
                    8 => [(low, left)],
                    9 => [(low, top)],
                    10 => [(top, right), (low, left)],
                    11 => [(low, right)],
                    12 => [(right, left)],
                    13 => [(right, top)],
                    14 => [(top, left)],
                    _ => [],
                };
                foreach (var (from, to) in steps)
                {
                    next[from] = to;
                    // Neighbouring squares give their common side the same key: the right side of
                    // square 0 and the left side of square 1 are both (2, 1) in row 0. That links
                    // the steps into a line, and one place is enough for both.
                    places.TryAdd(from, PlaceOn(from));
                    places.TryAdd(to, PlaceOn(to));
                }

                Vector2 PlaceOn((int, int) side) => new Vector2(x + .5f, y + .5f) + (side == top ? new Vector2(Cross(a, b), 0)
                    : side == right ? new Vector2(1, Cross(b, c)) : side == low ? new Vector2(Cross(d, c), 1) : new Vector2(0, Cross(a, d)));
            }
        }
        var outlines = new List<Outline>();
        while (next.Count > 0)
        {
            var points = new List<Vector2>();
            // Removing each side as it is passed ends the walk: back at the start, its entry is
            // gone and Remove fails.
            for (var side = next.Keys.First(); next.Remove(side, out var following); side = following)
            {
                points.Add(places[side]);
            }
            // The steps keep the covered side on the left, so the order is turned round to make
            // outer areas positive.
            points.Reverse();
            if (points.Count > 3)
            {
                outlines.Add(new Outline(points));
            }
        }
        return outlines;

        // Where the value passes the level between two middles: from .2 to 1 it is .3 / .8 = .375
        // of the way. The clamp keeps points off the ends of a side, where those of two sides
        // could coincide.
        static float Cross(float p, float q) => Math.Clamp((level - p) / (q - p + 1e-9f), .02f, .98f);
    }

    /// <summary>Leaves out points that lie closer than <paramref name="error"/> to the straight line between those that stay.</summary>
    public Outline Simplified(float error)
    {
        // A closed line has no ends to measure from, so it is split at its first point and the one
        // furthest from that. Fewer than three points may remain, which callers must sort out.
        int count = points.Count, far = Enumerable.Range(0, count).MaxBy(i => (points[i] - points[0]).LengthSquared());
        var keep = new bool[count + 1];
        keep[0] = keep[far] = true;
        Split(0, far);
        // Here count stands for the first point again, hence the remainder in Split.
        Split(far, count);
        return new Outline([.. points.Where((_, i) => keep[i])]);

        void Split(int from, int to)
        {
            Vector2 start = points[from], line = points[to % count] - start;
            float length = line.Length() + 1e-9f, most = 0;
            int worst = -1;
            for (int i = from + 1; i < to; i++)
            {
                var p = points[i] - start;
                float off = MathF.Abs(p.X * line.Y - p.Y * line.X) / length;
                if (off > most)
                {
                    (most, worst) = (off, i);
                }
            }
            if (most > error)
            {
                keep[worst] = true;
                Split(from, worst);
                Split(worst, to);
            }
        }
    }

    /// <summary>With so many more points that none is further from the next.</summary>
    public Outline Divided(float longest) => float.IsInfinity(longest) ? this : new([.. points.SelectMany((point, i) =>
    {
        var next = points[(i + 1) % points.Count];
        // A side of 5 with a limit of 2 gets 3 parts. Its end is left to the next side, and at
        // least one part keeps a point that coincides with its neighbour.
        int parts = (int)MathF.Ceiling(Vector2.Distance(point, next) / longest);
        return Enumerable.Range(0, Math.Max(parts, 1)).Select(part => Vector2.Lerp(point, next, part / (float)Math.Max(parts, 1)));
    })]);

    /// <summary>The directions outwards at each point.</summary>
    public Vector2[] Normals()
    {
        return [.. points.Select((here, i) =>
        {
            Vector2 before = points[(i + points.Count - 1) % points.Count], after = points[(i + 1) % points.Count];
            // The small addition avoids normalizing zero where the line turns straight back.
            // Neighbouring points must differ, or the result is NaN.
            var along = Vector2.Normalize(Vector2.Normalize(here - before) + Vector2.Normalize(after - here) + new Vector2(1e-5f, 0));
            return new Vector2(along.Y, -along.X);
        })];
    }

    /// <summary>Cuts holes out by a slit from each to the line around it.</summary>
    public Outline Without(IEnumerable<Outline> holes)
    {
        var all = points.ToList();
        var left = holes.OrderByDescending(h => h.Points.Max(p => p.X)).ToList();
        while (left is [var hole, ..])
        {
            int start = Enumerable.Range(0, hole.Points.Count).MaxBy(i => hole.Points[i].X);
            var from = hole.Points[start];
            // The slit goes to the nearest point it can reach without crossing the line so far or
            // any hole still left, this one included.
            int bridge = Enumerable.Range(0, all.Count).Where(i => IsFree(from, all[i], all) && left.TrueForAll(h => IsFree(from, all[i], h.Points)))
                .MinBy(i => (all[i] - from).LengthSquared());
            // The walk goes round the hole, back to its start and back to the bridge, so two
            // points appear twice: 4 points and a hole of 4 make 10. Indexes from Triangles
            // therefore fit only the joined outline.
            all.InsertRange(bridge + 1,
                [.. Enumerable.Range(0, hole.Points.Count + 1).Select(i => hole.Points[(start + i) % hole.Points.Count]), all[bridge]]);
            left.Remove(hole);
        }
        return new Outline(all);

        static bool IsFree(Vector2 a, Vector2 b, IReadOnlyList<Vector2> line)
        {
            for (int i = 0; i < line.Count; i++)
            {
                Vector2 c = line[i], d = line[(i + 1) % line.Count];
                // Sides that end at either end of the slit are passed over, compared by place so
                // that doubled points count too; mere touching blocks.
                if (c != a && c != b && d != a && d != b && Turn(a, b, c) * Turn(a, b, d) <= 0 && Turn(c, d, a) * Turn(c, d, b) <= 0)
                {
                    return false;
                }
            }
            return true;
        }
    }

    /// <summary>Three points for each triangle: cuts off ears until nothing is left.</summary>
    public List<int> Triangles()
    {
        var triangles = new List<int>();
        var rest = Enumerable.Range(0, points.Count).ToList();
        while (rest.Count > 3)
        {
            int ear = -1;
            for (int i = 0; i < rest.Count && ear < 0; i++)
            {
                int a = rest[(i + rest.Count - 1) % rest.Count], b = rest[i], c = rest[(i + 1) % rest.Count];
                // An ear is a corner that turns towards the covered side and has no other
                // remaining point in it. Points at the same place as a corner are ignored, since
                // slits double them.
                if (Turn(points[a], points[b], points[c]) > 1e-7f && !rest.Exists(p => IsInside(p, a, b, c)))
                {
                    ear = i;
                    triangles.AddRange([a, b, c]);
                }
            }
            // Without an ear the first point goes without a triangle, so that the loop still ends.
            rest.RemoveAt(Math.Max(ear, 0));
        }
        triangles.AddRange(rest);
        Shorten(triangles);
        return triangles;

        bool IsInside(int p, int a, int b, int c) => points[p] != points[a] && points[p] != points[b] && points[p] != points[c]
            && Turn(points[a], points[b], points[p]) >= 0 && Turn(points[b], points[c], points[p]) >= 0 && Turn(points[c], points[a], points[p]) >= 0;
    }

    /// <summary>
    /// Ears are long splinters, and the software renderer works in blocks of 4 × 4 pixels: it pays twice along every side.
    /// So wherever two triangles can share a shorter side instead, they do.
    /// </summary>
    void Shorten(List<int> triangles)
    {
        // Each directed side leads to the third corner of its triangle; the triangle across has
        // the same side reversed. Outline and slit sides have no reverse, so they stay.
        var opposite = new Dictionary<(int From, int To), int>();
        for (int i = 0; i + 2 < triangles.Count; i += 3)
        {
            Join(triangles[i], triangles[i + 1], triangles[i + 2]);
        }
        var open = new Stack<(int, int)>(opposite.Keys);
        while (open.TryPop(out var side))
        {
            var (a, b) = side;
            // With a (0,0), b (8,0), c (4,1) and d (4,-1), side ab of 8 gives way to cd of 2. Both
            // turns must be positive, or the new triangles would flip over or lie flat. Each swap
            // shortens the total, so this ends.
            if (opposite.TryGetValue((a, b), out int c) && opposite.TryGetValue((b, a), out int d)
                && Vector2.DistanceSquared(points[c], points[d]) < Vector2.DistanceSquared(points[a], points[b])
                && Turn(points[c], points[a], points[d]) > 0 && Turn(points[d], points[b], points[c]) > 0)
            {
                opposite.Remove((a, b));
                opposite.Remove((b, a));
                Join(c, a, d);
                Join(d, b, c);
                // These four sides now face other corners, so a swap may have become worthwhile
                // there.
                foreach (var around in (ReadOnlySpan<(int, int)>)[(c, a), (a, d), (d, b), (b, c)])
                {
                    open.Push(around);
                }
            }
        }
        triangles.Clear();
        // Each triangle is stored under three sides; only the one starting at its smallest index
        // passes, so 5, 2, 7 comes out once as 2, 7, 5 with its direction kept.
        triangles.AddRange(opposite.Where(t => t.Key.From < t.Key.To && t.Key.From < t.Value)
            .OrderBy(t => t.Key).SelectMany(t => new[] { t.Key.From, t.Key.To, t.Value }));

        void Join(int a, int b, int c) => (opposite[(a, b)], opposite[(b, c)], opposite[(c, a)]) = (c, a, b);
    }

    /// <summary>
    /// Twice the signed area of the triangle: positive where c lies to the right of the way from a
    /// to b on screen, zero on the line.
    /// </summary>
    static float Turn(Vector2 a, Vector2 b, Vector2 c) => (b.X - a.X) * (c.Y - a.Y) - (b.Y - a.Y) * (c.X - a.X);
}
