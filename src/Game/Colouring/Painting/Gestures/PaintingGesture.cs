using System.Collections;
using System.Numerics;

namespace Orvane.Painting;

/// <summary>
/// One gesture from the first finger to the end. It takes a moment to see what is meant: a finger that lifts at once paints a dot, one
/// that moves or stays a stroke; two that tap undo, two that stay or move zoom.
/// </summary>
sealed class PaintingGesture(PaintingManager manager, PageView view, float threshold)
{
    const float drawTimeThreshold = 0.1f;

    /// <summary>A longer stroke would take too long to draw again. The finger has to be put down anew.</summary>
    const int maxBrushCost = 6500;

    readonly List<PointData> touchPosBuffer = [];

    static App App => App.Current;

    public IEnumerator Steps(Finger first)
    {
        float time = 0, way = 0;
        var last = first;
        while (time < drawTimeThreshold && way < threshold)
        {
            time += App.Clock.Delta;
            var finger = Follow(last);
            if (finger.Phase != FingerPhase.Canceled)
            {
                touchPosBuffer.Add(PointOf(finger));
            }
            if (finger.IsOver)
            {
                yield return Dot();
                yield return Finish();
                yield break;
            }
            way += Vector2.Distance(last.Position, finger.Position);
            last = finger;
            if (FindSecond(first.Id) is { } second)
            {
                yield return TwoFingers(last, second);
                yield return Finish();
                yield break;
            }
            yield return null;
        }
        yield return Stroke(last);
        yield return Finish();
    }

    IEnumerator Dot()
    {
        if (Begin() is { } layer)
        {
            manager.DrawLayer(layer);
        }
        yield return null;
    }

    IEnumerator Stroke(Finger finger)
    {
        if (Begin() is not { } layer)
        {
            yield break;
        }
        do
        {
            finger = Follow(finger);
            if (finger.Phase != FingerPhase.Canceled)
            {
                layer.AddPoint(PointOf(finger));
            }
            manager.DrawLayer(layer);
            yield return null;
        }
        while (!finger.IsOver && layer.GetRedrawCost() < maxBrushCost && manager.IsInHistory(layer));
    }

    IEnumerator TwoFingers(Finger first, Finger second)
    {
        float time = 0, firstWay = 0, secondWay = 0;
        var (firstStart, secondStart) = (first, second);
        while (time < drawTimeThreshold)
        {
            time += App.Clock.Delta;
            Finger a = Follow(first), b = Follow(second);
            if (a.IsOver || b.IsOver)
            {
                if (firstWay < threshold && secondWay < threshold)
                {
                    manager.Undo();
                    yield return null;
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
            yield return null;
            if (a.IsOver || b.IsOver)
            {
                yield break;
            }
        }
    }

    IEnumerator Finish()
    {
        yield return null;
        manager.Settle();
    }

    /// <summary>A layer with all that was painted while the gesture was still unclear.</summary>
    ILayer? Begin()
    {
        var layer = manager.CreateDrawLayer();
        if (layer != null)
        {
            manager.AddLayerToUndo(layer);
            layer.AddPoints(touchPosBuffer);
        }
        return layer;
    }

    /// <summary>The finger as it is now. One that has vanished without a word was taken away where it last was.</summary>
    static Finger Follow(Finger last) => App.Touches.TryGet(last.Id, out var finger) ? finger : last with { Phase = FingerPhase.Canceled };

    static Finger? FindSecond(int firstId)
    {
        foreach (var finger in App.Touches.Current)
        {
            if (finger.Phase == FingerPhase.Began && finger.Id != firstId)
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
