/*
 * Arranges a layout's items in equal cells, one axis at a time: 0 is across, 1 is down. Measure
 * gives the size the grid would like, and Place then sets the items. Place takes columns and rows
 * from Count, turns each index into a cell with CellOf and multiplies that by cell size plus
 * spacing. Flexible grids derive their counts from the room there is, so their measured height
 * depends on the width being settled first.
 */
using System.Numerics;

namespace Engine;

public enum GridConstraint { Flexible, FixedColumns, FixedRows }

/// <summary>Children in cells of one size.</summary>
public class Grid : LayoutGroup
{
    Vector2 cellSize = new(100), spacing;
    GridConstraint constraint;
    int constraintCount = 2;
    bool fillsColumnsFirst, startsRight, startsBottom;

    public Vector2 CellSize { get => cellSize; set => Change(ref cellSize, value); }
    public Vector2 Spacing { get => spacing; set => Change(ref spacing, value); }

    /// <summary>Flexible: as many as fit.</summary>
    public GridConstraint Constraint { get => constraint; set => Change(ref constraint, value); }
    /// <summary>
    /// At least 1, because Lines divides by it.
    /// </summary>
    public int ConstraintCount { get => constraintCount; set => Change(ref constraintCount, Math.Max(1, value)); }

    /// <summary>Downwards first instead of along the rows.</summary>
    public bool FillsColumnsFirst { get => fillsColumnsFirst; set => Change(ref fillsColumnsFirst, value); }

    /// <summary>The corner of the first child.</summary>
    public bool StartsRight { get => startsRight; set => Change(ref startsRight, value); }
    public bool StartsBottom { get => startsBottom; set => Change(ref startsBottom, value); }

    /// <summary>How many cells stand side by side (0) or one below the other (1) before a new line begins.</summary>
    public int CellsAlong(int axis) =>
        constraint == (axis == 0 ? GridConstraint.FixedColumns : GridConstraint.FixedRows) ? constraintCount : Fitting(axis);

    protected internal override float Measure(int axis)
    {
        // A flexible grid asks for a nearly square shape across: 5 children want 3 columns. Its
        // height follows from the columns that really fit. Without children the flexible count is
        // 0, while a fixed count keeps its full span.
        int count = Items.Count, cells = constraint switch
        {
            GridConstraint.Flexible when axis == 0 => (int)MathF.Ceiling(MathF.Sqrt(count)),
            GridConstraint.Flexible => Lines(count, Fitting(0)),
            GridConstraint.FixedColumns => axis == 0 ? constraintCount : Lines(count, constraintCount),
            _ => axis == 1 ? constraintCount : Lines(count, constraintCount),
        };
        return Padding.Sum[axis] + Span(cells, axis);
    }

    protected internal override void Place(int axis)
    {
        var (columns, rows) = Count();
        float start = Start(axis, Span(axis == 0 ? columns : rows, axis));
        for (int i = 0; i < Items.Count; i++)
        {
            var cell = CellOf(i, columns, rows);
            Put(Items[i], axis, start + (cellSize[axis] + spacing[axis]) * cell[axis], cellSize[axis]);
        }
    }

    /// <summary>Columns and rows that the children take.</summary>
    protected (int Columns, int Rows) Count()
    {
        // Counts an empty grid as one child, so that the upper limits below don't drop under 1,
        // where Math.Clamp would throw.
        int count = Math.Max(1, Items.Count);
        int columns = constraint switch
        {
            GridConstraint.FixedColumns => constraintCount,
            GridConstraint.FixedRows => Lines(count, constraintCount),
            _ => Fitting(0),
        };
        int rows = constraint switch
        {
            GridConstraint.FixedColumns => Lines(count, constraintCount),
            GridConstraint.FixedRows => constraintCount,
            _ => Fitting(1),
        };
        // Cuts off unused lines, so that the block is aligned by what it holds: 5 children with
        // room for 3 columns and 4 rows, filled along the rows, take 3 by 2.
        return fillsColumnsFirst ? (Math.Clamp(columns, 1, Lines(count, rows)), Math.Clamp(rows, 1, count))
            : (Math.Clamp(columns, 1, count), Math.Clamp(rows, 1, Lines(count, columns)));
    }

    /// <summary>Column and row of a child, from the top left.</summary>
    protected Vector2 CellOf(int index, int columns, int rows)
    {
        var (column, row) = fillsColumnsFirst ? (index / rows, index % rows) : (index % columns, index / columns);
        return new Vector2(startsRight ? columns - 1 - column : column, startsBottom ? rows - 1 - row : row);
    }

    /// <summary>The room that so many cells take with the gaps between them.</summary>
    protected float Span(int cells, int axis) => cells * cellSize[axis] + Math.Max(0, cells - 1) * spacing[axis];

    /// <summary>
    /// Division rounded up: 5 children in lines of 3 give 7 / 3 = 2.
    /// </summary>
    static int Lines(int count, int line) => (count + line - 1) / line;

    int Fitting(int axis)
    {
        float step = cellSize[axis] + spacing[axis];
        // The last cell has no gap after it, so one spacing is added to the room: 320 with cells
        // of 100 and gaps of 10 gives 330 / 110 = 3. The small extra absorbs rounding errors. Half
        // of the largest int leaves Lines space to add the count without overflow.
        return step <= 0 ? int.MaxValue / 2 : Math.Max(1, (int)MathF.Floor((Room(axis) + spacing[axis] + .001f) / step));
    }
}
