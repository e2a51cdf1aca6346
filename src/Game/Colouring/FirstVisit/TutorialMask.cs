namespace Orvane.Painting;

/// <summary>Shades everything but one control, with four panels that grow from the edges of the mask up to it.</summary>
public sealed class TutorialMask : SafeArea
{
    public enum SafeAreaAligned { Horizontal_Left, Horizontal_Right, Vertical_Up, Vertical_Down, None }

    /// <summary>The side at which the control makes way for a notch.</summary>
    public SafeAreaAligned safeAreaAligned = SafeAreaAligned.None;

    public RectTransform Target = null!;

    /// <summary>From above, from the right, from below, from the left; each tied to its edge.</summary>
    public RectTransform[] MaskArray = [];

    protected override void OnBegin()
    {
        MakeWayForNotch();
        var (whole, hole) = (Object.Rect.Area, HoleOf(Target));
        Resize(0, 1, whole.Max.Y - hole.Max.Y);
        Resize(1, 0, whole.Max.X - hole.Max.X);
        Resize(2, 1, hole.Min.Y - whole.Min.Y);
        Resize(3, 0, hole.Min.X - whole.Min.X);
        FitBetweenAboveAndBelow(MaskArray[1]);
        FitBetweenAboveAndBelow(MaskArray[3]);

        void Resize(int panel, int axis, float size)
        {
            var delta = MaskArray[panel].SizeDelta;
            delta[axis] = size;
            MaskArray[panel].SizeDelta = delta;
        }

        // none lies over another, where the shade would be twice as dark
        void FitBetweenAboveAndBelow(RectTransform side) =>
            (side.OffsetMin, side.OffsetMax) = (side.OffsetMin with { Y = hole.Min.Y - whole.Min.Y },
                side.OffsetMax with { Y = hole.Max.Y - whole.Max.Y });
    }

    void MakeWayForNotch()
    {
        var safe = App.Screen.SafeArea;
        if (safeAreaAligned == SafeAreaAligned.None || safe == new Area(0, 0, App.Screen.Width, App.Screen.Height) || Target.Object.Get<LayoutGroup>() is not { } layout)
        {
            return;
        }
        bool isAcross = safeAreaAligned is SafeAreaAligned.Horizontal_Left or SafeAreaAligned.Horizontal_Right;
        var before = layout.Padding;
        var after = layout.Padding = SafeAreaScrollPadding.Around(safe, before, isAcross, !isAcross);
        Target.AnchoredPosition += safeAreaAligned switch
        {
            SafeAreaAligned.Horizontal_Left => new Vector2(after.Left - before.Left, 0),
            SafeAreaAligned.Horizontal_Right => new Vector2(before.Right - after.Right, 0),
            SafeAreaAligned.Vertical_Up => new Vector2(0, after.Top - before.Top),
            _ => new Vector2(0, after.Bottom - before.Bottom),
        };
    }

    Area HoleOf(RectTransform target)
    {
        Span<Vector3> corners = stackalloc Vector3[4];
        target.GetWorldCorners(corners);
        Vector3 min = Transform.ToLocal(corners[0]), max = Transform.ToLocal(corners[2]);
        return Area.Between(new Vector2(min.X, min.Y), new Vector2(max.X, max.Y));
    }
}
