using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>What a graphic draws: pictures on quads, in the units of its own rectangle, whose pivot is 0,0. Later ones lie on top.</summary>
public sealed class QuadList
{
    readonly List<QuadVertex> vertices = [];
    readonly List<(Texture? Texture, int End)> runs = [];
    readonly List<Vector2> spans = [];

    public int Count => vertices.Count / 4;

    /// <summary>An upright rectangle that shows a part of a picture (0 to 1), or plain colour without one.</summary>
    public void Add(Texture? texture, Area place, Area part, Color color) =>
        Add(texture, place.Min, place.Max, part.Min, part.Max, color.Premultiplied);

    /// <summary>The largest upright rectangle among them that is of one colour through which nothing shines.</summary>
    internal Area Solid { get; private set; }

    internal void Add(Texture? texture, Vector2 low, Vector2 high, Vector2 from, Vector2 to, uint packed)
    {
        if (texture == null && packed >> 24 == 255 && (high.X - low.X) * (high.Y - low.Y) > Solid.Width * Solid.Height)
        {
            Solid = Area.Between(low, high);
        }
        var corners = Add(texture);
        corners[0] = new QuadVertex(new Vector3(low, 0), from, packed);
        corners[1] = new QuadVertex(new Vector3(low.X, high.Y, 0), new Vector2(from.X, to.Y), packed);
        corners[2] = new QuadVertex(new Vector3(high, 0), to, packed);
        corners[3] = new QuadVertex(new Vector3(high.X, low.Y, 0), new Vector2(to.X, from.Y), packed);
    }

    /// <summary>Any four corners, in turn: write all of them. Colours are premultiplied.</summary>
    public Span<QuadVertex> Add(Texture? texture, int quads = 1)
    {
        int start = vertices.Count;
        CollectionsMarshal.SetCount(vertices, start + quads * 4);
        if (runs.Count > 0 && runs[^1].Texture == texture)
        {
            runs.RemoveAt(runs.Count - 1);
        }
        runs.Add((texture, vertices.Count));
        return CollectionsMarshal.AsSpan(vertices)[start..];
    }

    internal void Clear()
    {
        vertices.Clear();
        runs.Clear();
        spans.Clear();
        Solid = default;
    }

    /// <summary>The most pixels that a unit takes up across and upwards.</summary>
    /// <param name="usualScale">What is smaller for the moment will grow to this.</param>
    internal static Vector2 ScaleOf(in Matrix4x4 place, float usualScale)
    {
        Vector2 right = new(place.M11, place.M12), up = new(place.M21, place.M22);
        // a turned picture is drawn from finer mipmaps than an upright one
        float turn = MathF.Max(MathF.Abs(right.X), MathF.Abs(right.Y)) / MathF.Max(right.Length(), 1e-6f);
        return Vector2.Max(new Vector2(right.Length(), up.Length()), new Vector2(usualScale)) / MathF.Max(turn, .5f);
    }

    /// <summary>Hands them to the screen: placed by the matrix, each colour multiplied by the tint.</summary>
    /// <param name="usualScale">What is smaller for the moment will grow to this.</param>
    internal void Draw(QuadBatch batch, Material? material, in Matrix4x4 place, Color tint, float usualScale)
    {
        const int most = 1024;      // quads that a batch takes at once
        uint factor = tint.Premultiplied;
        var all = CollectionsMarshal.AsSpan(vertices);
        var scale = ScaleOf(place, usualScale);
        int start = 0;
        if (spans.Count == 0)
        {
            Measure();
        }
        for (int run = 0; run < runs.Count; run++)
        {
            var (texture, end) = runs[run];
            while (start < end)
            {
                int count = Math.Min(end - start, most * 4);
                var target = batch.Add(material, texture, count / 4, null, spans[run] * scale);
                for (int i = 0; i < count; i++)
                {
                    ref readonly var vertex = ref all[start + i];
                    target[i] = vertex;
                    target[i].Position = Vector3.Transform(vertex.Position, place);
                    target[i].Color = factor == uint.MaxValue ? vertex.Color : Multiply(vertex.Color, factor);
                }
                start += count;
            }
        }
    }

    /// <summary>Finds out how large the whole picture would be on the quad that shows it largest.</summary>
    void Measure()
    {
        int start = 0;
        foreach (var (_, end) in runs)
        {
            var span = Vector2.Zero;
            for (; start < end; start += 4)
            {
                QuadVertex low = vertices[start], up = vertices[start + 1], right = vertices[start + 3];
                Vector2 across = right.Uv - low.Uv, upwards = up.Uv - low.Uv;
                bool isUpright = across.X != 0 && across.Y == 0 && upwards.X == 0 && upwards.Y != 0;
                span = Vector2.Max(span,
                    isUpright ? new Vector2((right.Position - low.Position).Length() / MathF.Abs(across.X),
                        (up.Position - low.Position).Length() / MathF.Abs(upwards.Y)) : Texture.AnySpan);
            }
            spans.Add(span);
        }
    }

    static uint Multiply(uint a, uint b)
    {
        uint result = 0;
        for (int shift = 0; shift < 32; shift += 8)
        {
            result |= ((a >> shift & 255) * (b >> shift & 255) + 127) / 255 << shift;
        }
        return result;
    }
}
