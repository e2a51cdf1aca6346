using System.Numerics;

namespace Engine;

/// <summary>A small picture of one value a pixel, bottom row first, and the rectangle that it covers.</summary>
public sealed record Coverage(int Width, int Height, byte[] Values, Area Place)
{
    internal Texture ToTexture()
    {
        byte[] pixels = new byte[Width * Height * 4];
        for (int i = 0; i < pixels.Length; i++)
        {
            pixels[i] = Values[i / 4];
        }
        return new Texture(Width, Height, pixels) { Filter = TextureFilter.Linear, KeepPixels = false };
    }

    /// <summary>
    /// Quads that hold all that can be seen of it, as corners from 0 to 1: lines from all round are pushed in until they touch.
    /// That leaves about half of the rectangle to be drawn.
    /// </summary>
    internal Vector2[] Hull()
    {
        const int sides = 12, faint = 2;
        var size = new Vector2(Width, Height);
        Vector2[] outwards =
            [.. Enumerable.Range(0, sides).Select(i => new Vector2(MathF.Cos(i * MathF.Tau / sides), MathF.Sin(i * MathF.Tau / sides)))];
        float[] reach = [.. outwards.Select(_ => float.MinValue)];
        for (int y = 0; y < Height; y++)
        {
            var row = Values.AsSpan(y * Width, Width);
            int first = row.IndexOfAnyExceptInRange<byte>(0, faint), last = row.LastIndexOfAnyExceptInRange<byte>(0, faint);
            for (int i = 0; i < sides && first >= 0; i++)
            {
                var furthest = new Vector2(outwards[i].X < 0 ? first : last + 1, outwards[i].Y < 0 ? y : y + 1);
                reach[i] = MathF.Max(reach[i], Vector2.Dot(furthest / size, outwards[i]));
            }
        }
        return reach[0] == float.MinValue ? []
            : [.. Enumerable.Range(0, sides / 2 - 1)
                .SelectMany(i => new[] { Corner(i), Corner(i + 1), Corner(sides - 2 - i), Corner(sides - 1 - i) })];

        Vector2 Corner(int side)
        {
            int next = (side + 1) % sides;
            Vector2 a = outwards[side], b = outwards[next];
            return new Vector2(reach[side] * b.Y - reach[next] * a.Y, reach[next] * a.X - reach[side] * b.X) / (a.X * b.Y - a.Y * b.X);
        }
    }

    internal static Coverage Read(BinaryReader reader)
    {
        int width = reader.ReadInt32(), height = reader.ReadInt32();
        var place = new Area(reader.ReadSingle(), reader.ReadSingle(), reader.ReadSingle(), reader.ReadSingle());
        return new Coverage(width, height, reader.ReadValues<byte>(checked(width * height)), place);
    }

    internal void Write(BinaryWriter writer)
    {
        writer.Write(Width);
        writer.Write(Height);
        foreach (float number in (ReadOnlySpan<float>)[Place.X, Place.Y, Place.Width, Place.Height])
        {
            writer.Write(number);
        }
        writer.Write(Values);
    }
}
