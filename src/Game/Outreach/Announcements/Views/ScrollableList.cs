/*
 * Moves a row of equally wide elements under a viewport and tells each how near it is to the
 * middle. Drags, steps and layout changes all end in Focus, which places the row at once or starts
 * Glide; each change of position goes through UpdateFocus. While isAnimating is set, drags and
 * steps are ignored.
 */
namespace Wrenfield.AnnouncementsUI;

/// <summary>A row that always comes to rest with one of its things in the middle.</summary>
public sealed class ScrollableList : Component, IDrag, IEndDrag
{
    const float GlideSeconds = .1f, Near = .001f;

    public RectTransform viewport = null!, content = null!;

    /// <summary>
    /// The list starts dirty, so it settles once without being asked.
    /// </summary>
    bool isAnimating, isDirty = true, skipNextLateUpdate = true;

    /// <summary>
    /// The first child's width stands for all, so the children have to be equally wide.
    /// </summary>
    float ElementWidth => content.Object.Children.Count > 0 ? content.Object.Children[0].Rect.Size.X : 0;

    /// <summary>2 when the third thing is in the middle; -1 when there is none, or no room yet.</summary>
    float FocusPosition => ElementWidth is > 0 and var width
        ? Math.Clamp((viewport.Size.X / 2 - content.AnchoredPosition.X - width / 2) / width, 0, content.Object.Children.Count - 1) : -1;

    /// <param name="steps">To the right; below 0 to the left.</param>
    public void Move(int steps)
    {
        int element = (int)MathF.Round(FocusPosition) + steps;
        // A step past either end does nothing, and neither does one during a glide or in an empty
        // list.
        if (!isAnimating && FocusPosition >= 0 && element >= 0 && element < content.Object.Children.Count)
        {
            Focus(element, immediate: false);
        }
    }

    public void Next() => Move(1);
    public void Previous() => Move(-1);

    /// <summary>It settles anew once everything has its place.</summary>
    public void MarkDirty() => isDirty = true;

    public void OnDrag(PointerEvent pointer)
    {
        // Both ends of the movement are converted to the viewport's space, so the row follows the
        // pointer whatever the screen's scale. A point that can't be converted drops the event.
        if (isAnimating || pointer.Delta.X == 0 || FocusPosition is not (>= 0 and var before)
            || !viewport.TryFromScreen(pointer.Position, out var to) || !viewport.TryFromScreen(pointer.Position - pointer.Delta, out var from))
        {
            return;
        }
        content.AnchoredPosition += new Vector2(to.X - from.X, 0);
        UpdateFocus();
        // Past halfway to the next element the row glides there by itself. Dragging right lowers
        // the position: from 1.6 the floor 1 is .6 away and nothing happens, from 1.4 it is .4
        // away and the glide starts. The lower limit keeps a row at rest on an element from being
        // caught at once.
        float next = pointer.Delta.X > 0 ? MathF.Floor(before) : MathF.Ceiling(before);
        if (MathF.Abs(next - before) is > Near and < .5f)
        {
            Focus((int)next, immediate: false);
        }
    }

    public void OnEndDrag(PointerEvent pointer)
    {
        if (!isAnimating)
        {
            MoveCurrentToFocus(immediate: false);
        }
    }

    protected override void OnRectChanged() => MarkDirty();

    protected override void OnLateTick()
    {
        // The first late tick only clears this flag; isDirty stays set and is dealt with on the
        // next one.
        if (skipNextLateUpdate)
        {
            skipNextLateUpdate = false;
        }
        else if (isDirty)
        {
            isDirty = false;
            MoveCurrentToFocus(immediate: true);
        }
    }

    /// <summary>
    /// A glide cut short would otherwise leave the flag set, and the list would ignore drags and
    /// steps.
    /// </summary>
    protected override void OnDeactivate() => isAnimating = false;

    void MoveCurrentToFocus(bool immediate)
    {
        if (FocusPosition >= 0)
        {
            Focus((int)MathF.Round(FocusPosition), immediate);
        }
    }

    void Focus(int element, bool immediate)
    {
        // The inverse of FocusPosition: with a viewport of 300 and a width of 100, element 2 needs
        // 150 - 250 = -100, and (150 + 100 - 50) / 100 is 2 again.
        float target = viewport.Size.X / 2 - (element + .5f) * ElementWidth;
        if (immediate)
        {
            Settle(target);
        }
        else
        {
            // Ends a glide that is still running, so that two don't pull at the row.
            StopRoutines();
            StartRoutine(Glide(target));
        }
    }

    IEnumerator Glide(float target)
    {
        isAnimating = true;
        float start = content.AnchoredPosition.X;
        // Counting begins with the current frame's time, so the row moves at once; a frame of
        // GlideSeconds or longer goes straight to the target.
        for (float elapsed = App.Clock.Delta; elapsed < GlideSeconds; elapsed += App.Clock.Delta)
        {
            Put(float.Lerp(start, target, elapsed / GlideSeconds));
            yield return null;
        }
        Settle(target);
    }

    void Settle(float target)
    {
        isAnimating = false;
        Put(target);
    }

    void Put(float x)
    {
        content.AnchoredPosition = content.AnchoredPosition with { X = x };
        UpdateFocus();
    }

    void UpdateFocus()
    {
        float focus = FocusPosition;
        for (int i = 0; i < content.Object.Children.Count; i++)
        {
            // At position 1.75 element 2 gets .75, element 1 gets .25 and the others 0. Values
            // next to 0 or 1 are snapped, so rounding doesn't keep a resting card just short of
            // them.
            float percent = 1 - MathF.Min(MathF.Abs(i - focus), 1);
            content.Object.Children[i].Get<IScrollableListElement>()?.FocusUpdate(percent > .999f ? 1 : percent < .001f ? 0 : percent);
        }
    }
}
