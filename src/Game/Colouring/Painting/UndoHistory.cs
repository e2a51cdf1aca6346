namespace Orvane.Painting;

/// <summary>
/// The layers over a snapshot of the page. Undoing goes back to the latest snapshot and draws the layers after it again. When the history
/// has grown too costly its oldest layers stay for good. A layer and its continuations are one stroke: they come and go together.
/// </summary>
sealed class UndoHistory(RenderTexture canvas, RenderTexture masking, Sparkles sparkles) : IDisposable
{
    const int maxUndoCost = 12000, minUndos = 4;

    /// <summary>Without a GPU a longer replay would be a wait. It also bounds the snapshots, to a dozen.</summary>
    const int CostBetweenSnapshots = 1200;

    /// <summary>One long stroke may lie on the newest snapshot already, so the next undo needs the one before. All others are put away.</summary>
    const int SnapshotsAtHand = 2;

    /// <summary>The first <see cref="fixedLayers"/> can't be undone any more; they go when a snapshot holds them.</summary>
    readonly List<ILayer> undoLayerList = [];
    readonly Stack<ILayer> redoLayerStack = [];

    /// <summary>Oldest first, each with the number of layers that it holds; the first holds none.</summary>
    readonly List<(PageSnapshot Page, int Layers)> snapshots = [];
    readonly List<RenderTexture> spare = [];
    int fixedLayers;

    public bool CanUndo => undoLayerList.Count > fixedLayers;
    public bool CanRedo => redoLayerStack.Count > 0;

    /// <summary>The page as it is now is where undoing ends.</summary>
    public void Begin() => TakeSnapshot();

    public bool IsNewest(ILayer layer) => CanUndo && undoLayerList[^1] == layer;

    public void Add(ILayer layer)
    {
        undoLayerList.Add(layer);
        redoLayerStack.Clear();
    }

    public void Undo()
    {
        if (!CanUndo)
        {
            return;
        }
        do
        {
            redoLayerStack.Push(undoLayerList[^1]);
            undoLayerList.RemoveAt(undoLayerList.Count - 1);
        }
        while (redoLayerStack.Peek().IsContinuation);
        if (snapshots[^1].Layers > undoLayerList.Count)
        {
            DropSnapshot(snapshots.Count - 1);
            LastAtHand?.BringBack();
        }
        snapshots[^1].Page.Restore(canvas, sparkles);
        masking.Copy(canvas);
        foreach (var layer in undoLayerList.Skip(snapshots[^1].Layers))
        {
            Replay(layer);
        }
    }

    public void Redo()
    {
        if (!CanRedo)
        {
            return;
        }
        do
        {
            undoLayerList.Add(redoLayerStack.Pop());
            Replay(undoLayerList[^1]);
        }
        while (redoLayerStack.TryPeek(out var next) && next.IsContinuation);
        UpdateUndoList();
    }

    /// <summary>Between gestures: keeps the next undo quick, and the history bounded.</summary>
    public void UpdateUndoList()
    {
        while (CanUndo && undoLayerList[^1].Covered is { Width: <= 0 } or { Height: <= 0 })
        {
            undoLayerList.RemoveAt(undoLayerList.Count - 1);        // the finger was on the table only: nothing to undo, and nothing to save
        }
        Log.Detail($"Total Undo Cost: {CostFrom(fixedLayers)}, Undo Count: {undoLayerList.Count - fixedLayers}");
        if (CostFrom(snapshots.LastOrDefault().Layers) >= CostBetweenSnapshots)
        {
            TakeSnapshot();
        }
        while (CostFrom(fixedLayers) > maxUndoCost && undoLayerList.Skip(fixedLayers).Count(layer => !layer.IsContinuation) >= minUndos)
        {
            Log.Detail("+++++++++++++++ UPDATE UNDO ++++++++++++++++");
            fixedLayers = undoLayerList.FindIndex(fixedLayers + 1, layer => !layer.IsContinuation);
        }
        while (snapshots is [_, (_, var held), ..] && held <= fixedLayers)
        {
            DropSnapshot(0);
            undoLayerList.RemoveRange(0, held);
            fixedLayers -= held;
            for (int i = 0; i < snapshots.Count; i++)
            {
                snapshots[i] = (snapshots[i].Page, snapshots[i].Layers - held);
            }
        }
    }

    public void Dispose()
    {
        snapshots.ForEach(snapshot => snapshot.Page.Dispose());
        spare.ForEach(texture => texture.Dispose());
    }

    int CostFrom(int first) => undoLayerList.Skip(first).Sum(layer => layer.GetRedrawCost());

    PageSnapshot? LastAtHand => snapshots.ElementAtOrDefault(snapshots.Count - SnapshotsAtHand).Page;

    void TakeSnapshot()
    {
        LastAtHand?.PutAway();
        snapshots.Add((new PageSnapshot(canvas, sparkles, spare), undoLayerList.Count));
    }

    void DropSnapshot(int index)
    {
        snapshots[index].Page.Dispose();
        snapshots.RemoveAt(index);
    }

    /// <summary>The masking texture is a copy of the page before and after.</summary>
    void Replay(ILayer layer)
    {
        masking.Begin();
        layer.PredrawLayer();
        masking.End();
        canvas.Begin();
        layer.RedrawLayer();
        canvas.End();
        masking.Copy(canvas, layer.Covered);
    }
}
