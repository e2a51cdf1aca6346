namespace Orvane.Painting;

/// <summary>
/// One gesture from the first finger to the end. It takes a moment to see what is meant: a finger that lifts at once paints a dot, one
/// that moves or stays a stroke; two that tap undo, two that stay or move zoom.
/// </summary>
sealed class PaintingGesture(PaintingManager manager, PageView view, float threshold)
{
    const float drawTimeThreshold = 0.1f;

    /// <summary>A longer layer would take too long to draw again. The stroke goes on with the next one.</summary>
    const int maxBrushCost = 6500;

    /// <summary>With what is put down whole a finger may miss the page by a little.</summary>
    const float Miss = .03f;

    readonly List<PointData> touchPosBuffer = [];
    readonly SmoothPath path = new(view.Zoom);

    static App App => App.Current;

    /// <summary>Ends in the step in which the finger lifts, so that the next touch is never missed, not even one of that very step.</summary>
    public IEnumerator DoGesture(Finger first)
    {
        yield return Decide(first);
        manager.UsedToolEvent();
        manager.Settle();
        if (FindSecond(first.Id) is { } next)
        {
            yield return new PaintingGesture(manager, view, threshold).DoGesture(next);
        }
    }

    IEnumerator Decide(Finger last)
    {
        float time = 0, way = 0;
        while (time < drawTimeThreshold && way < threshold)
        {
            time += App.Clock.Delta;
            var finger = Follow(last);
            Keep(finger);
            if (finger.IsOver)
            {
                Dot();
                yield break;
            }
            way += Vector2.Distance(last.Position, finger.Position);
            last = finger;
            if (FindSecond(finger.Id) is { } second)
            {
                yield return TwoFingers(last, second);
                yield break;
            }
            yield return null;
        }
        yield return Stroke(last);
    }

    void Dot()
    {
        if (Begin() is { } layer)
        {
            Draw(layer);
        }
    }

    /// <summary>A finger that begins beside the picture paints from where it reaches it. A hand that rests there gives way to another.</summary>
    IEnumerator Stroke(Finger finger)
    {
        Log.Detail("OnDrag - Activated");
        ILayer? layer = null;
        while (manager.AcceptsGestures && (layer == null || manager.IsInHistory(layer)))      // another finger may press "undo" or "done" meanwhile
        {
            finger = Follow(finger);
            Keep(finger);
            layer ??= Begin();
            if (layer != null)
            {
                Draw(layer);
            }
            if (finger.IsOver || layer == null && FindSecond(finger.Id) != null)
            {
                yield break;
            }
            if (layer?.GetRedrawCost() >= maxBrushCost && layer.Continue() is { } next)
            {
                manager.AddLayerToUndo(layer = next);
            }
            yield return null;
        }
    }

    IEnumerator TwoFingers(Finger first, Finger second)
    {
        float time = 0, firstWay = 0, secondWay = 0;
        var (firstStart, secondStart) = (first, second);
        while (time < drawTimeThreshold && firstWay < threshold && secondWay < threshold)
        {
            time += App.Clock.Delta;
            Finger a = Follow(first), b = Follow(second);
            if (a.IsOver || b.IsOver)
            {
                if (Vector2.Distance(a.Position, firstStart.Position) < threshold)       // not a pinch that was over within a step
                {
                    manager.Undo();
                    yield break;
                }
                break;
            }
            firstWay += Vector2.Distance(first.Position, a.Position);
            secondWay += Vector2.Distance(second.Position, b.Position);
            (first, second) = (a, b);
            yield return null;
        }
        manager.Tell(IColoringCommand.Pinch);
        yield return Pinch(firstStart, secondStart);
    }

    /// <summary>From where the fingers touched down, so that nothing they did while it was unclear is lost.</summary>
    IEnumerator Pinch(Finger first, Finger second)
    {
        while (true)
        {
            Finger a = Follow(first), b = Follow(second);
            Vector2 before = (first.Position + second.Position) / 2, now = (a.Position + b.Position) / 2;
            view.Pinch(now, now - before, Vector2.Distance(a.Position, b.Position) - Vector2.Distance(first.Position, second.Position));
            (first, second) = (a, b);
            if (a.IsOver || b.IsOver)
            {
                yield break;
            }
            yield return null;
        }
    }

    void Keep(Finger finger)
    {
        if (finger.Phase != FingerPhase.Canceled)
        {
            path.Lead(PointOf(finger), touchPosBuffer);
        }
    }

    /// <summary>With all that was kept since the last drawing, or while the gesture was still unclear.</summary>
    void Draw(ILayer layer)
    {
        layer.AddPoints(touchPosBuffer);
        touchPosBuffer.Clear();
        manager.DrawLayer(layer);
    }

    /// <returns>null when nothing that was kept so far can paint.</returns>
    ILayer? Begin()
    {
        int first = touchPosBuffer.FindIndex(IsOnPicture);
        touchPosBuffer.RemoveRange(0, first < 0 ? touchPosBuffer.Count : first);
        var layer = first < 0 ? null : manager.CreateDrawLayer();
        if (layer != null)
        {
            manager.AddLayerToUndo(layer);
        }
        return layer;
    }

    /// <summary>From where the tool doesn't reach the page, a finger means the table.</summary>
    bool IsOnPicture(PointData point)
    {
        var tool = manager.SelectedLayerData;
        float reach = tool.layerType is LayerType.FillTool or LayerType.Stamp ? Miss : tool.size / 2 * PaintingConstants.oneOverImageUnitSize;
        return !manager.IsOnMat(point.tc) && QuadData.WholePage.Area.Grow(reach).Contains(point.tc);
    }

    /// <summary>The finger as it is now. One that has vanished without a word was taken away where it last was.</summary>
    static Finger Follow(Finger last) => App.Touches.TryGet(last.Id, out var finger) ? finger : last with { Phase = FingerPhase.Canceled };

    /// <summary>What the other hand taps beside the page is no part of this: it would undo the last stroke, or zoom.</summary>
    static Finger? FindSecond(int firstId)
    {
        foreach (var finger in App.Touches.Current)
        {
            if (finger.Phase == FingerPhase.Began && finger.Id != firstId && !App.Ui.IsPointerOverUi(finger.Id))
            {
                return finger;
            }
        }
        return null;
    }

    PointData PointOf(Finger finger) => new(manager.ScreenToCanvasCoordinates(finger.Position), PressureOf(finger));

    /// <summary>Pens press from 0 to 1, some sensors beyond: there the rest is squeezed into 1 to 2.</summary>
    static float PressureOf(Finger finger) => finger.Pressure <= 1 ? finger.Pressure : (finger.Pressure - 1) / (finger.MaximumPressure - 1) + 1;
}
