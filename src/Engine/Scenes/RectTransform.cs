using System.Numerics;

namespace Engine;

/// <summary>
/// A place in the interface: a rectangle tied to its parent's. The anchors are two points of the parent (0 to 1);
/// the rectangle keeps its distance to them. Apart, they stretch it with the parent.
/// </summary>
public sealed class RectTransform(SceneObject owner) : Transform(owner)
{
    Vector2 anchorMin = new(.5f), anchorMax = new(.5f), pivot = new(.5f), anchoredPosition, sizeDelta = new(100);
    float depth;

    public Vector2 AnchorMin { get => anchorMin; set => Change(ref anchorMin, value); }
    public Vector2 AnchorMax { get => anchorMax; set => Change(ref anchorMax, value); }

    /// <summary>The point of the rectangle (0 to 1) that is placed, and about which it turns and grows.</summary>
    public Vector2 Pivot { get => pivot; set => Change(ref pivot, value); }

    /// <summary>From the anchors to the pivot.</summary>
    public Vector2 AnchoredPosition { get => anchoredPosition; set => Change(ref anchoredPosition, value); }

    /// <summary>How much larger the rectangle is than the room between its anchors: its size, where they are one point.</summary>
    public Vector2 SizeDelta { get => sizeDelta; set => Change(ref sizeDelta, value); }

    /// <summary>From the lower left anchor to the lower left corner.</summary>
    public Vector2 OffsetMin
    {
        get => anchoredPosition - sizeDelta * pivot;
        set
        {
            var change = value - OffsetMin;
            SizeDelta -= change;
            AnchoredPosition += change * (Vector2.One - pivot);
        }
    }

    /// <summary>From the upper right anchor to the upper right corner.</summary>
    public Vector2 OffsetMax
    {
        get => anchoredPosition + sizeDelta * (Vector2.One - pivot);
        set
        {
            var change = value - OffsetMax;
            SizeDelta += change;
            AnchoredPosition += change * pivot;
        }
    }

    public Vector2 Size
    {
        get => ParentSize * (anchorMax - anchorMin) + sizeDelta;
        set => SizeDelta = value - ParentSize * (anchorMax - anchorMin);
    }

    /// <summary>The rectangle as seen from its own pivot.</summary>
    public Area Area
    {
        get
        {
            var size = Size;
            return new Area(-pivot.X * size.X, -pivot.Y * size.Y, size.X, size.Y);
        }
    }

    /// <summary>From the parent's pivot to this one.</summary>
    public override Vector3 Position
    {
        get
        {
            var place = AnchorPoint + anchoredPosition;
            return new Vector3(place, depth);
        }
        set
        {
            depth = value.Z;
            AnchoredPosition = new Vector2(value.X, value.Y) - AnchorPoint;
        }
    }

    /// <summary>Bottom left, top left, top right, bottom right.</summary>
    public void GetWorldCorners(Span<Vector3> corners)
    {
        var area = Area;
        corners[0] = ToWorld(new Vector3(area.X, area.Y, 0));
        corners[1] = ToWorld(new Vector3(area.X, area.Y + area.Height, 0));
        corners[2] = ToWorld(new Vector3(area.X + area.Width, area.Y + area.Height, 0));
        corners[3] = ToWorld(new Vector3(area.X + area.Width, area.Y, 0));
    }

    /// <summary>The point of the rectangle that lies at a pixel of the screen, in its own units. Fails for what is scaled to nothing.</summary>
    public bool TryFromScreen(Vector2 pixel, out Vector2 point) => Flat.TryInvert(Canvas.PlaceOf(this), pixel, out point);

    /// <summary>The pixel at which a point of the rectangle is seen.</summary>
    public Vector2 ToScreen(Vector2 point) => Flat.Point(Canvas.PlaceOf(this), point);

    /// <summary>The pixels of the screen that it takes; of a turned one, the upright rectangle around it.</summary>
    public Area ScreenArea => Flat.Bounds(Canvas.PlaceOf(this), Area);

    /// <summary>Does it lie at this pixel, or at most so far from it? A negative margin makes it smaller.</summary>
    public bool IsAt(Vector2 pixel, Vector2 margin = default) =>
        TryFromScreen(pixel, out var point) && Area.Between(Area.Min - margin, Area.Max + margin).Contains(point);

    internal override void OnParentChanged() => Resized();

    internal override void CopyFrom(Transform other)
    {
        var source = (RectTransform)other;
        (AnchorMin, AnchorMax, Pivot, SizeDelta) = (source.anchorMin, source.anchorMax, source.pivot, source.sizeDelta);
        base.CopyFrom(other);
        AnchoredPosition = source.anchoredPosition;
    }

    RectTransform? ParentRect => ParentTransform as RectTransform;
    Vector2 ParentSize => ParentRect?.Size ?? Vector2.Zero;

    /// <summary>The point between the anchors that belongs to the pivot, seen from the parent's pivot.</summary>
    Vector2 AnchorPoint => ParentRect is not { } parent ? Vector2.Zero
        : parent.Area.Min + parent.Size * (anchorMin + (anchorMax - anchorMin) * pivot);

    void Change(ref Vector2 field, Vector2 value)
    {
        if (field == value)
        {
            return;
        }
        var before = Size;
        field = value;
        if (Size != before)
        {
            Resized();
        }
        else
        {
            Touch();
        }
    }

    void Resized()
    {
        Touch();
        Tell(Object);

        static void Tell(SceneObject changed)
        {
            App.Current.Ui.Layouts.Invalidate(changed);
            for (int i = 0; i < changed.Components.Count; i++)
            {
                if (changed.Components[i].Activated)
                {
                    Hooks.Run(changed.Components[i], Hooks.RectChanged);
                }
            }
            for (int i = 0; i < changed.Children.Count; i++)
            {
                if (changed.Children[i].Transform is RectTransform rect && rect.anchorMin != rect.anchorMax)
                {
                    Tell(changed.Children[i]);
                }
            }
        }
    }
}
