using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>
/// A picture cut into rectangles, so that it is looked up only where there is something to look up: that is most of what a pixel costs
/// without a GPU, and cut paper is mostly clear or of one colour. What is clear has no patch. None reaches across the picture's border.
/// </summary>
sealed class Patches
{
    /// <summary>Smaller cells leave out more, but their edges are drawn twice.</summary>
    const int Cell = 24;

    /// <summary>A picture that is drawn smaller or larger mixes in its neighbours from so far.</summary>
    const int Reach = 4;

    readonly List<Patch> patches = [];

    public Patches(ReadOnlySpan<byte> pixels, int width, int height, Vector4 border)
    {
        List<int> columns = Lines(width, (int)border.X, (int)border.Z), rows = Lines(height, (int)border.Y, (int)border.W);
        var all = MemoryMarshal.Cast<byte, uint>(pixels);
        for (int row = 1; row < rows.Count; row++)
        {
            int bottom = rows[row - 1], top = rows[row];
            bool joinsBelow = bottom != border.Y && bottom != height - border.W;
            Patch run = new(new Area(0, bottom, 0, top - bottom), 0);
            for (int column = 1; column < columns.Count; column++)
            {
                int left = columns[column - 1], right = columns[column];
                uint? color = ColorOf(all, width, Math.Max(left - Reach, 0), Math.Min(right + Reach, width),
                    Math.Max(bottom - Reach, 0), Math.Min(top + Reach, height));
                if (color != run.Color || left == border.X || left == width - border.Z)
                {
                    Add(run, joinsBelow);
                    run = new Patch(run.Place with { X = left }, color);
                }
                run = run with { Place = run.Place with { Width = right - run.Place.X } };
            }
            Add(run, joinsBelow);
        }
        patches.Sort(static (a, b) => b.Color.HasValue.CompareTo(a.Color.HasValue));
    }

    /// <summary>Those of one colour first, so that each kind is drawn with one call.</summary>
    public ReadOnlySpan<Patch> All => CollectionsMarshal.AsSpan(patches);

    void Add(Patch run, bool joinsBelow)
    {
        if (run.Color == 0)
        {
            return;
        }
        for (int i = patches.Count - 1; i >= 0 && joinsBelow; i--)
        {
            var (below, color) = patches[i];
            if (color == run.Color && below.X == run.Place.X && below.Width == run.Place.Width && below.Max.Y == run.Place.Y)
            {
                patches[i] = new Patch(below.Union(run.Place), color);
                return;
            }
        }
        patches.Add(run);
    }

    static List<int> Lines(int length, int firstBorder, int lastBorder)
    {
        List<int> lines = [0];
        foreach (int end in (ReadOnlySpan<int>)[firstBorder, length - lastBorder, length])
        {
            while (lines[^1] < end)
            {
                lines.Add(Math.Min(lines[^1] + Cell, end));
            }
        }
        return lines;
    }

    static uint? ColorOf(ReadOnlySpan<uint> pixels, int width, int left, int right, int bottom, int top)
    {
        uint color = pixels[bottom * width + left];
        for (int y = bottom; y < top; y++)
        {
            if (pixels.Slice(y * width + left, right - left).ContainsAnyExcept(color))
            {
                return null;
            }
        }
        return color;
    }

    /// <param name="Place">In pixels of the picture.</param>
    /// <param name="Color">The bytes of all its pixels; null when they differ.</param>
    public readonly record struct Patch(Area Place, uint? Color);
}
