/*
 * Lines up children along one axis and aligns each by itself on the other. Measure and Place both
 * take sizes from SizeOf, so the room left over agrees with what is placed. Place reads the
 * group's own rectangle, whose size along that axis must be settled first.
 */
namespace Engine;

/// <summary>Children one after another.</summary>
public abstract class LineLayout(int along) : LayoutGroup
{
    float spacing;
    bool controlsWidth, controlsHeight;

    public float Spacing { get => spacing; set => Change(ref spacing, value); }

    /// <summary>Gives the children the width that they like, and what is left to those that are flexible. Off: they keep their own.</summary>
    public bool ControlsWidth { get => controlsWidth; set => Change(ref controlsWidth, value); }
    public bool ControlsHeight { get => controlsHeight; set => Change(ref controlsHeight, value); }

    protected internal override float Measure(int axis)
    {
        float sum = 0, most = 0;
        foreach (var item in Items)
        {
            float size = SizeOf(item, axis);
            sum += size;
            most = MathF.Max(most, size);
        }
        // Without Max, an empty group would subtract one spacing.
        return Padding.Sum[axis] + (axis == along ? sum + spacing * Math.Max(0, Items.Count - 1) : most);
    }

    protected internal override void Place(int axis)
    {
        float left = Room(axis) - (Measure(axis) - Padding.Sum[axis]), flexible = 0;
        foreach (var item in Items)
        {
            flexible += Controls(axis) ? Layouts.Flexible(item, axis) : 0;
        }
        // Flexible children use up the spare room, so alignment has nothing to shift.
        float place = Start(axis, flexible > 0 && left > 0 ? Room(axis) : Room(axis) - left);
        foreach (var item in Items)
        {
            float share = Controls(axis) ? Layouts.Flexible(item, axis) : 0, size = SizeOf(item, axis);
            if (axis != along)
            {
                // Across the line, any positive share fills the room; its amount doesn't matter.
                size = share > 0 ? Room(axis) : size;
                Put(item, axis, Start(axis, size), size);
                continue;
            }
            // With 60 left, shares 1 and 2 add 20 and 40. When room is short, nothing shrinks.
            size += share > 0 && left > 0 ? left * share / flexible : 0;
            Put(item, axis, place, size);
            place += size + spacing;
        }
    }

    bool Controls(int axis) => axis == 0 ? controlsWidth : controlsHeight;

    float SizeOf(RectTransform item, int axis) => Controls(axis) ? Layouts.Preferred(item, axis) : Layouts.SizeOf(item, axis);
}
