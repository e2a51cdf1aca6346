using System.Numerics;

namespace Engine;

/// <summary>Puts its active children in order. Widths are settled for the whole tree before heights, since texts break their lines.</summary>
public abstract class LayoutGroup : LayoutPart
{
    Padding padding;
    Alignment alignment;

    public Padding Padding { get => padding; set => Change(ref padding, value); }

    /// <summary>Where the children stand when there is room left.</summary>
    public Alignment Alignment { get => alignment; set => Change(ref alignment, value); }

    /// <summary>The children that take part, in their order.</summary>
    protected internal List<RectTransform> Items { get; } = [];

    /// <summary>The size that all children together need along an axis: 0 width, 1 height.</summary>
    protected internal abstract float Measure(int axis);

    /// <summary>Places the children along an axis.</summary>
    protected internal abstract void Place(int axis);

    /// <summary>Room for the children along an axis.</summary>
    protected float Room(int axis) => Object.Rect.Size[axis] - padding.Sum[axis];

    /// <summary>Where children that need so much begin, from the left or from the top.</summary>
    protected float Start(int axis, float needed) => (axis == 0 ? padding.Left : padding.Top) + (Room(axis) - needed) * alignment.Share()[axis];

    /// <summary>Gives a child its place along an axis: from the group's left or top to the child's own.</summary>
    protected static void Put(RectTransform item, int axis, float place, float size)
    {
        Vector2 corner = new(0, 1), min = item.AnchorMin, max = item.AnchorMax, position = item.AnchoredPosition, delta = item.SizeDelta;
        (min[axis], max[axis]) = (corner[axis], corner[axis]);
        delta[axis] = size;
        position[axis] = axis == 0 ? place + size * item.Pivot.X : -place - size * (1 - item.Pivot.Y);
        item.AnchorMin = min;
        item.AnchorMax = max;
        item.SizeDelta = delta;
        item.AnchoredPosition = position;
    }

    /// <summary>Do other children take part than before? Then <see cref="Items"/> is new.</summary>
    internal bool TakeItems()
    {
        int count = 0;
        bool same = true;
        for (int i = 0; i < Object.Children.Count; i++)
        {
            var child = Object.Children[i];
            if (child is { IsActive: true, Transform: RectTransform rect }
                && child.Get<LayoutElement>() is not { IsActive: true, IgnoresLayout: true })
            {
                if (count == Items.Count)
                {
                    Items.Add(rect);
                    same = false;
                }
                else if (Items[count] != rect)
                {
                    Items[count] = rect;
                    same = false;
                }
                count++;
            }
        }
        same &= count == Items.Count;
        Items.RemoveRange(count, Items.Count - count);
        return !same;
    }
}
