using System.Runtime.InteropServices;

namespace Engine;

/// <summary>
/// Arranges what has changed. Groups that lie directly in each other are arranged together, from the outermost inwards;
/// one that lies deeper hears of its new size and follows in the same round.
/// </summary>
sealed class Layouts
{
    const int MostRounds = 20;

    readonly List<LayoutPart> parts = [];
    SceneObject? running;
    bool stale;

    /// <summary>The parts that are there, outer ones before inner ones.</summary>
    public void Take(List<LayoutPart> found)
    {
        parts.Clear();
        parts.AddRange(found);
        foreach (var part in CollectionsMarshal.AsSpan(parts))
        {
            if (part is LayoutGroup group && group.TakeItems())
            {
                Invalidate(group.Object);
            }
            stale |= part.Stale;
        }
    }

    /// <summary>An object's size, or that which its contents would like, is another one: it and the groups around it are arranged again.</summary>
    public void Invalidate(SceneObject changed)
    {
        for (var current = changed; current != null && (current == changed || HasPart(current)); current = current.Parent)
        {
            if (current == running)
            {
                return;             // being arranged right now
            }
        }
        for (var current = changed; current != null && (current == changed || HasPart(current)); current = current.Parent)
        {
            for (int i = 0; i < current.Components.Count; i++)
            {
                if (current.Components[i] is LayoutPart part)
                {
                    part.Stale = stale = true;
                }
            }
        }
    }

    public void Run()
    {
        for (int round = 0; stale; round++)
        {
            stale = false;
            if (round == MostRounds)
            {
                Log.Warning("Layouts::Run - sizes that depend on each other never settle", parts.Find(p => p.Stale)?.Object);
                return;
            }
            for (int i = 0; i < parts.Count; i++)
            {
                if (parts[i] is { Stale: true, IsActive: true })
                {
                    running = parts[i].Object;
                    Arrange(running, 0);
                    Arrange(running, 1);
                    running = null;
                }
            }
        }
    }

    /// <summary>The size along an axis that an object's contents like.</summary>
    public static float Preferred(RectTransform item, int axis)
    {
        float most = 0;
        for (int i = 0; i < item.Object.Components.Count; i++)
        {
            switch (item.Object.Components[i])
            {
                case LayoutElement { IsActive: true } element when (axis == 0
                    ? element.PreferredWidth : element.PreferredHeight) is >= 0 and var wanted:
                    return wanted;
                case LayoutGroup { IsActive: true } group:
                    most = MathF.Max(most, group.Measure(axis));
                    break;
                case Graphic { IsActive: true } graphic:
                    most = MathF.Max(most, axis == 0 ? graphic.PreferredWidth : graphic.PreferredHeight);
                    break;
            }
        }
        return most;
    }

    /// <summary>The size that an object is about to have by itself.</summary>
    public static float SizeOf(RectTransform item, int axis) =>
        item.Object.Get<SizeFitter>() is { IsActive: true } fitter && fitter.Fits(axis) ? Preferred(item, axis) : item.Size[axis];

    public static float Flexible(RectTransform item, int axis) =>
        item.Object.Get<LayoutElement>() is { IsActive: true } element ? axis == 0 ? element.FlexibleWidth : element.FlexibleHeight : 0;

    static bool HasPart(SceneObject candidate)
    {
        for (int i = 0; i < candidate.Components.Count; i++)
        {
            if (candidate.Components[i] is LayoutPart)
            {
                return true;
            }
        }
        return false;
    }

    static void Arrange(SceneObject current, int axis)
    {
        var rect = current.Rect;
        bool any = false;
        for (int i = 0; i < current.Components.Count; i++)
        {
            if (current.Components[i] is LayoutPart { IsActive: true } part)
            {
                any = true;
                part.Stale &= axis == 0;
                if (part is SizeFitter fitter && fitter.Fits(axis))
                {
                    var size = rect.Size;
                    size[axis] = Preferred(rect, axis);
                    rect.Size = size;
                }
            }
        }
        if (!any)
        {
            return;
        }
        current.Get<LayoutGroup>()?.Place(axis);
        for (int i = 0; i < current.Children.Count; i++)
        {
            if (current.Children[i] is { IsActive: true, Transform: RectTransform })
            {
                Arrange(current.Children[i], axis);
            }
        }
    }
}
