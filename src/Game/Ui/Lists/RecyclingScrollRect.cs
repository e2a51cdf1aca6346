namespace Orvane.UI.Common;

/// <summary>
/// A list of any length made of a few cells: those that scroll out at one end come back at the other, bound to the next items.
/// The content needs a <see cref="Grid"/>, <see cref="Row"/> or <see cref="Column"/> and a <see cref="SizeFitter"/>.
/// </summary>
/// <remarks>
/// A line is a row of a vertical list or a column of a horizontal one. Only whole lines move, so no picture ever changes its place
/// in its line; where the last line is not full, the cells left over are switched off.
/// </remarks>
public abstract class RecyclingScrollRect<TItem> : CustomScrollRect where TItem : Component, IRecycledItem
{
    /// <summary>A pool always reaches so many lines beyond the window, whatever its owner has reckoned with.</summary>
    const int SpareLines = 3;

    readonly List<TItem> pool = [];
    Func<TItem>? instantiateFactoryOperation;
    Action<TItem, int>? updateFactoryOperation;
    LayoutGroup? layout;
    int maxItems, firstIndex, gridLayoutCount = 1;

    /// <summary>From one line to the next.</summary>
    float lineSize = 1;

    /// <summary>
    /// The first item in view; 0 when none is. Setting it brings that item's
    /// line to the start of the window, as far as the list's end allows.
    /// </summary>
    public int positionIndex
    {
        get => pool.Find(static cell => cell.IsVisible)?.index ?? 0;
        set => SetPositionIndex(value);
    }

    string Tag => $"[UI_{GetType().Name}]";
    int Axis => Vertical ? 1 : 0;

    /// <summary>The way that the content takes to show later items.</summary>
    Vector2 Onward => Vertical ? Vector2.UnitY : -Vector2.UnitX;

    int PoolLines => Lines(pool.Count);
    float PaddingBefore => Vertical ? layout!.Padding.Top : layout!.Padding.Left;
    float PaddingAfter => Vertical ? layout!.Padding.Bottom : layout!.Padding.Right;
    float Spacing => layout switch { Grid grid => grid.Spacing[Axis], LineLayout line => line.Spacing, _ => 0 };

    /// <summary>How much longer than the window the pool is. Known also while the list is switched off, when nothing is laid out.</summary>
    float Hidden => MathF.Max(0, PaddingBefore + PoolLines * lineSize - Spacing + PaddingAfter - Viewport!.Size[Axis]);

    /// <summary>Builds the list anew and shows its start.</summary>
    /// <param name="initialItemCount">Cells to begin with. More are made where lines or the window need them.</param>
    /// <param name="instatiateFunction">Makes a cell below the content.</param>
    /// <param name="updateAction">Binds a cell to the item of an index.</param>
    public void Init(int initialItemCount, int maxCount, Func<TItem> instatiateFunction, Action<TItem, int> updateAction)
    {
        CleanContent();
        layout = Content?.Object.Get<LayoutGroup>();
        if (layout is not (Grid or LineLayout))
        {
            Log.Error($"{Tag} The content of '{Object.FullPath}' needs a grid, a row or a column.", Object);
            return;
        }
        if (Math.Min(initialItemCount, maxCount) < 1)
        {
            Log.Warning($"{Tag} Creating menu with 0 items.");
            return;
        }
        (instantiateFactoryOperation, updateFactoryOperation, maxItems) = (instatiateFunction, updateAction, maxCount);
        Grow(Math.Min(initialItemCount, maxCount));
        Fit();
        SetPositionIndex(0);
    }

    public virtual void SetPositionIndex(int index)
    {
        if (pool.Count == 0)
        {
            return;
        }
        Fit();
        int line = Math.Clamp(index, 0, maxItems - 1) / gridLayoutCount, firstLine = Math.Clamp(line - 1, 0, Lines(maxItems) - PoolLines);
        firstIndex = firstLine * gridLayoutCount;
        for (int i = 0; i < pool.Count; i++)
        {
            Bind(pool[i], firstIndex + i);
        }
        Velocity = Vector2.Zero;
        SetNormalizedPosition(Vertical ? 1 : 0, Axis);
        Shift(Onward * MathF.Min((line - firstLine) * lineSize, Hidden));
    }

    /// <summary>Leaves the list empty.</summary>
    public virtual void CleanContent()
    {
        pool.Clear();
        maxItems = firstIndex = 0;
        while (Content?.Object.Children is [var child, ..])
        {
            child.ActiveSelf = false;
            child.SetParent(null);      // destroyed objects stay until the end of the step
            child.Destroy();
        }
    }

    protected override void OnActivate() => Changed.Add(OnScrollRectChanged);

    protected override void OnDeactivate()
    {
        Changed.Remove(OnScrollRectChanged);
        base.OnDeactivate();
    }

    protected virtual void OnScrollRectChanged(Vector2 position)
    {
        if (pool.Count == 0)
        {
            return;
        }
        if (Fit())
        {
            SetPositionIndex(positionIndex);
            return;
        }
        float passed = (Vertical ? 1 - position.Y : position.X) * Hidden;
        float linesBehind = (passed - PaddingBefore) / lineSize, linesAhead = (Hidden - passed - PaddingAfter) / lineSize;
        int atOnce = Vertical ? 2 : 4, before = firstIndex / gridLayoutCount, after = Lines(maxItems) - PoolLines - before;

        // a line stays in reserve at both ends: a finger that reached the pool's edge would feel it give
        if (linesAhead < 1)
        {
            MoveOn(Math.Clamp((int)linesBehind - 1, 0, Math.Min(atOnce, after)));
        }
        else if (linesBehind < 1)
        {
            MoveBack(Math.Clamp((int)linesAhead - 1, 0, Math.Min(atOnce, before)));
        }
    }

    void MoveOn(int lines)
    {
        for (int i = 0; i < lines * gridLayoutCount; i++)
        {
            Move(0, pool.Count - 1, firstIndex++ + pool.Count);
        }
        Shift(-Onward * lines * lineSize);
    }

    void MoveBack(int lines)
    {
        for (int i = 0; i < lines * gridLayoutCount; i++)
        {
            Move(pool.Count - 1, 0, --firstIndex);
        }
        Shift(Onward * lines * lineSize);
    }

    void Move(int from, int to, int index)
    {
        var cell = pool[from];
        pool.RemoveAt(from);
        pool.Insert(to, cell);
        cell.Object.ActiveSelf = false;         // ends whatever still moved on it
        cell.Object.SiblingIndex = to;
        Bind(cell, index);
    }

    void Bind(TItem cell, int index)
    {
        cell.Object.ActiveSelf = index < maxItems;
        if (index < maxItems)
        {
            updateFactoryOperation!(cell, index);
        }
        else
        {
            cell.OnHidden();
        }
    }

    /// <summary>Measures the lines and makes the cells that are missing; a resized window changes both.</summary>
    /// <returns>Whether the cells have to be bound anew.</returns>
    bool Fit()
    {
        var before = (gridLayoutCount, pool.Count);
        var grid = layout as Grid;
        gridLayoutCount = grid?.CellsAlong(1 - Axis) ?? 1;
        lineSize = MathF.Max(1, (grid?.CellSize ?? pool[0].Object.Rect.Size)[Axis] + Spacing);
        int lines = Math.Max(PoolLines, (int)MathF.Ceiling(Viewport!.Size[Axis] / lineSize) + SpareLines);
        Grow(lines < Lines(maxItems) ? lines * gridLayoutCount : maxItems);
        return before != (gridLayoutCount, pool.Count);
    }

    void Grow(int poolSize)
    {
        while (pool.Count < poolSize)
        {
            pool.Add(instantiateFactoryOperation!());
        }
    }

    int Lines(int items) => (items + gridLayoutCount - 1) / gridLayoutCount;
}
