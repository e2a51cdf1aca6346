namespace Orvane.Painting;

/// <summary>
/// The layers over a snapshot of the page. Undoing goes back to the snapshot and draws the rest again; when that would take too long,
/// the oldest layers are painted into the snapshot for good.
/// </summary>
sealed class UndoHistory
{
    const int maxUndoCost = 12000, minUndos = 4;

    readonly LinkedList<ILayer> undoLayerList = [];
    readonly Stack<ILayer> redoLayerStack = [];
    readonly RenderTexture canvas, masking, sparkles, undoLimitTexture, undoLimitSparkleTexture;

    public UndoHistory(RenderTexture canvas, RenderTexture masking, RenderTexture sparkles)
    {
        (this.canvas, this.masking, this.sparkles) = (canvas, masking, sparkles);
        undoLimitTexture = new RenderTexture(App.Current.Gpu, canvas.Width, canvas.Height);
        undoLimitSparkleTexture = new RenderTexture(App.Current.Gpu, sparkles.Width, sparkles.Height);
    }

    public bool CanUndo => undoLayerList.Count > 0;
    public bool CanRedo => redoLayerStack.Count > 0;

    /// <summary>The page as it is now is where undoing ends.</summary>
    public void Begin()
    {
        undoLimitTexture.Copy(canvas);
        undoLimitSparkleTexture.Copy(sparkles);
    }

    public bool Contains(ILayer layer) => undoLayerList.Contains(layer);

    public void Add(ILayer layer)
    {
        undoLayerList.AddLast(layer);
        redoLayerStack.Clear();
    }

    public void Undo()
    {
        if (!CanUndo)
        {
            return;
        }
        redoLayerStack.Push(undoLayerList.Last!.Value);
        undoLayerList.RemoveLast();
        canvas.Copy(undoLimitTexture);
        sparkles.Copy(undoLimitSparkleTexture);
        foreach (var layer in undoLayerList)
        {
            Replay(layer, canvas);
        }
        masking.Copy(canvas);
    }

    public void Redo()
    {
        if (!CanRedo)
        {
            return;
        }
        var layer = redoLayerStack.Pop();
        undoLayerList.AddLast(layer);
        Replay(layer, canvas);
        masking.Copy(canvas);
    }

    /// <summary>Paints the oldest layers into the snapshot until a replay is quick enough.</summary>
    public void Update()
    {
        int total = undoLayerList.Sum(l => l.GetRedrawCost());
        if (total <= maxUndoCost || undoLayerList.Count < minUndos)
        {
            return;
        }
        // the layers mark their glitter on the sparkle texture: it stands in for its own snapshot meanwhile
        using var current = new RenderTexture(App.Current.Gpu, sparkles.Width, sparkles.Height);
        current.Copy(sparkles);
        sparkles.Copy(undoLimitSparkleTexture);
        while (total > maxUndoCost && undoLayerList.Count >= minUndos)
        {
            var oldest = undoLayerList.First!.Value;
            undoLayerList.RemoveFirst();
            total -= oldest.GetRedrawCost();
            Replay(oldest, undoLimitTexture);
        }
        undoLimitSparkleTexture.Copy(sparkles);
        sparkles.Copy(current);
        masking.Copy(canvas);
    }

    public void Dispose()
    {
        undoLimitTexture.Dispose();
        undoLimitSparkleTexture.Dispose();
    }

    void Replay(ILayer layer, RenderTexture onto)
    {
        masking.Copy(onto);
        masking.Begin();
        layer.PredrawLayer();
        masking.End();
        onto.Begin();
        layer.RedrawLayer();
        onto.End();
    }
}
