using System.Numerics;
using SkiaSharp;

namespace Engine;

/// <summary>How much of each cell of a picture is covered, 0 to 1; the first row is the top one.</summary>
sealed class AlphaGrid
{
    const float Full = .999f;

    readonly float[] values;

    AlphaGrid(float[] values, int columns, int rows, int cell) => (this.values, Columns, Rows, Cell) = (values, columns, rows, cell);

    /// <param name="cells">Along the longer side.</param>
    public AlphaGrid(SKBitmap picture, int cells)
    {
        Cell = Math.Max(1, Math.Max(picture.Width, picture.Height) / cells);
        Columns = (picture.Width + Cell - 1) / Cell;
        Rows = (picture.Height + Cell - 1) / Cell;
        var sums = new int[Columns * Rows];
        var pixels = picture.GetPixelSpan();
        for (int y = 0; y < picture.Height; y++)
        {
            for (int x = 0; x < picture.Width; x++)
            {
                sums[y / Cell * Columns + x / Cell] += pixels[(y * picture.Width + x) * 4 + 3];
            }
        }
        values = [.. sums.Select(s => s / (255f * Cell * Cell))];
    }

    public int Columns { get; }
    public int Rows { get; }

    /// <summary>Pixels along each side of a cell.</summary>
    public int Cell { get; }

    /// <summary>Outside the picture nothing is covered.</summary>
    public float this[int column, int row] => column < 0 || row < 0 || column >= Columns || row >= Rows ? 0 : values[row * Columns + column];

    /// <summary>1 only where a cell and all its neighbours are covered wholly.</summary>
    public AlphaGrid Shrunk()
    {
        var shrunk = new float[values.Length];
        for (int i = 0; i < shrunk.Length; i++)
        {
            shrunk[i] = 1;
            for (int near = 0; near < 9; near++)
            {
                shrunk[i] = this[i % Columns + near % 3 - 1, i / Columns + near / 3 - 1] < Full ? 0 : shrunk[i];
            }
        }
        return new AlphaGrid(shrunk, Columns, Rows, Cell);
    }

    /// <summary>
    /// Are all cells covered wholly whose middles lie in this triangle? Cutting off ears may go wrong where an outline touches itself.
    /// </summary>
    public bool IsFull(Vector2 a, Vector2 b, Vector2 c)
    {
        Vector2 min = Vector2.Min(Vector2.Min(a, b), c), max = Vector2.Max(Vector2.Max(a, b), c);
        for (int y = (int)min.Y; y <= max.Y; y++)
        {
            for (int x = (int)min.X; x <= max.X; x++)
            {
                var at = new Vector2(x + .5f, y + .5f);
                if (this[x, y] < Full && Side(a, b, at) >= 0 && Side(b, c, at) >= 0 && Side(c, a, at) >= 0)
                {
                    return false;
                }
            }
        }
        return true;

        static float Side(Vector2 a, Vector2 b, Vector2 p) => (b.X - a.X) * (p.Y - a.Y) - (b.Y - a.Y) * (p.X - a.X);
    }

    /// <summary>1 wherever a cell or one of its neighbours holds anything at all.</summary>
    public AlphaGrid Grown()
    {
        var grown = new float[values.Length];
        for (int i = 0; i < grown.Length; i++)
        {
            for (int near = 0; near < 9; near++)
            {
                grown[i] = this[i % Columns + near % 3 - 1, i / Columns + near / 3 - 1] > .012f ? 1 : grown[i];
            }
        }
        return new AlphaGrid(grown, Columns, Rows, Cell);
    }
}
