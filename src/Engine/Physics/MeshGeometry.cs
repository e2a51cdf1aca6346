using System.Numerics;
using System.Runtime.InteropServices;
using Jitter2.Collision.Shapes;
using Jitter2.LinearMath;

namespace Engine;

/// <summary>
/// The triangles of a mesh, hit from both sides. They lie in a tree of boxes, so that a ray meets only a few of them.
/// Bodies bounce off the hull round the mesh, not off its hollows.
/// </summary>
sealed class MeshGeometry : Geometry
{
    const int MostInLeaf = 4;

    readonly Triangle[] triangles;
    readonly List<Node> nodes = [];
    readonly Lazy<VertexSupportMap> hull;       // most meshes are only met by rays

    /// <param name="Next">Where the second half begins; the first one follows at once. 0 for a leaf.</param>
    readonly record struct Node(Vector3 Min, Vector3 Max, int Start, int End, int Next);

    public readonly record struct Triangle(Vector3 A, Vector3 B, Vector3 C);

    public MeshGeometry(Mesh mesh)
    {
        var corners = mesh.Vertices;
        var indices = mesh.Triangles;
        triangles = new Triangle[indices.Length / 3];
        for (int i = 0; i < triangles.Length; i++)
        {
            triangles[i] = new Triangle(corners[indices[i * 3]].Position, corners[indices[i * 3 + 1]].Position, corners[indices[i * 3 + 2]].Position);
        }
        Split(0, triangles.Length, new float[triangles.Length]);
        Bounds = mesh.Bounds;
        hull = new Lazy<VertexSupportMap>(() => new VertexSupportMap(triangles.SelectMany(t => (JVector[])[t.A, t.B, t.C]).Distinct()));
    }

    public override Bounds Bounds { get; }

    public override Vector3 FarthestTo(Vector3 direction)
    {
        hull.Value.SupportMap(direction, out var point);
        return point;
    }

    public override bool Meet(Vector3 origin, Vector3 direction, ref float distance, out Vector3 normal)
    {
        normal = default;
        bool met = false;
        var way = Vector3.One / direction;
        Span<int> open = stackalloc int[64];
        int count = 1;
        open[0] = 0;
        while (count > 0)
        {
            int index = open[--count];
            var node = nodes[index];
            Vector3 low = (node.Min - origin) * way, high = (node.Max - origin) * way, enter = Vector3.Min(low, high), leave = Vector3.Max(low, high);
            float start = MathF.Max(enter.X, MathF.Max(enter.Y, enter.Z)), end = MathF.Min(leave.X, MathF.Min(leave.Y, leave.Z));
            if (start > end || end < 0 || start > distance)        // a ray within a side of the box gives no numbers here, and is looked at
            {
                continue;
            }
            if (node.Next > 0)
            {
                open[count++] = node.Next;
                open[count++] = index + 1;
                continue;
            }
            for (int i = node.Start; i < node.End; i++)
            {
                met |= Meet(triangles[i], origin, direction, ref distance, ref normal);
            }
        }
        return met;
    }

    /// <summary>Finds the triangles that may touch a box.</summary>
    public void Search(Bounds area, List<Triangle> found)
    {
        for (int i = 0; i < nodes.Count;)
        {
            var node = nodes[i];
            bool apart = Vector3.GreaterThanAny(node.Min, area.Max) || Vector3.LessThanAny(node.Max, area.Min);
            if (!apart && node.Next == 0)
            {
                found.AddRange(triangles.AsSpan(node.Start, node.End - node.Start));
            }
            i = apart ? i + SizeOf(i) : i + 1;
        }
    }

    /// <summary>Nodes in the part of the tree that begins here.</summary>
    int SizeOf(int index) => nodes[index].Next == 0 ? 1 : nodes[index].Next - index + SizeOf(nodes[index].Next);

    /// <param name="places">Room to sort by.</param>
    void Split(int start, int end, float[] places)
    {
        Vector3 min = new(float.MaxValue), max = new(float.MinValue);
        foreach (var (a, b, c) in triangles.AsSpan(start..end))
        {
            min = Vector3.Min(min, Vector3.Min(a, Vector3.Min(b, c)));
            max = Vector3.Max(max, Vector3.Max(a, Vector3.Max(b, c)));
        }
        int index = nodes.Count;
        nodes.Add(new Node(min, max, start, end, 0));
        if (end - start <= MostInLeaf)
        {
            return;
        }
        var size = max - min;
        int axis = size.X >= size.Y && size.X >= size.Z ? 0 : size.Y >= size.Z ? 1 : 2;
        for (int i = start; i < end; i++)
        {
            places[i] = triangles[i].A[axis] + triangles[i].B[axis] + triangles[i].C[axis];
        }
        places.AsSpan(start..end).Sort(triangles.AsSpan(start..end));
        int middle = (start + end) / 2;
        Split(start, middle, places);
        CollectionsMarshal.AsSpan(nodes)[index] = new Node(min, max, start, end, nodes.Count);
        Split(middle, end, places);
    }

    static bool Meet(in Triangle triangle, Vector3 origin, Vector3 direction, ref float distance, ref Vector3 normal)
    {
        Vector3 ab = triangle.B - triangle.A, ac = triangle.C - triangle.A,
            across = Vector3.Cross(direction, ac), from = origin - triangle.A, along = Vector3.Cross(from, ab);
        float towards = Vector3.Dot(ab, across);
        if (towards == 0)
        {
            return false;
        }
        float u = Vector3.Dot(from, across) / towards, v = Vector3.Dot(direction, along) / towards, at = Vector3.Dot(ac, along) / towards;
        if (!(u >= 0 && v >= 0 && u + v <= 1 && at >= 0 && at < distance))
        {
            return false;
        }
        distance = at;
        normal = Vector3.Cross(ab, ac);
        return true;
    }
}
