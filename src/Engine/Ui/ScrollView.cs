using System.Numerics;

namespace Engine;

public enum ScrollMovement
{
    /// <summary>Can be pulled over its ends and springs back.</summary>
    Elastic,

    /// <summary>Stops at its ends.</summary>
    Clamped,
}

/// <summary>
/// Moves its content under the finger, and on with the swing of it. The content's parent is the window through which it is seen:
/// give that one a <see cref="Mask"/>. A content smaller than the window stays where its pivot says.
/// </summary>
public class ScrollView : Component, IPotentialDrag, IBeginDrag, IDrag, IEndDrag, IWheel
{
    const float SpringSeconds = .1f;
    const float Glide = .135f;              // what a second leaves of the speed
    const float Give = .55f;                // how far it can be pulled over its end
    const float Slowest = 4;                // units a second; below it stands still
    const float WheelShare = .3f;           // of the window, for a notch
    const float WheelPace = .2f;            // of the way that is left, in a step

    RectTransform? content;
    Vector2 velocity, gripped, contentStart, wheelWay;
    (Vector2 Place, Vector2 Size, Vector2 Window) seen;
    PointerEvent? dragging;

    /// <summary>The new position, late in the step in which it has changed. A listener may set the position without being called again.</summary>
    public Listeners<Vector2> Changed { get; } = new();

    public RectTransform? Content { get => content; set => content = value; }
    public bool Horizontal { get; set; } = true;
    public bool Vertical { get; set; } = true;
    public ScrollMovement Movement { get; set; }

    /// <summary>The window onto the content.</summary>
    public RectTransform? Viewport => content?.Object.Parent?.Transform as RectTransform;

    /// <summary>Units a second.</summary>
    public Vector2 Velocity { get => velocity; set => velocity = value; }

    /// <summary>The way back for a content that is pulled over an end; zero while it is not.</summary>
    public Vector2 Overscroll => Viewport is { } window ? Overrun(window, Vector2.Zero) : Vector2.Zero;

    /// <summary>0 0 shows the content's bottom left, 1 1 its top right. Values outside are taken and then settle.</summary>
    public Vector2 NormalizedPosition
    {
        get => new(Normalized(0), Normalized(1));
        set
        {
            SetNormalizedPosition(value.X, 0);
            SetNormalizedPosition(value.Y, 1);
        }
    }

    public float HorizontalPosition { get => Normalized(0); set => SetNormalizedPosition(value, 0); }
    public float VerticalPosition { get => Normalized(1); set => SetNormalizedPosition(value, 1); }

    /// <param name="axis">0 horizontal, 1 vertical.</param>
    protected virtual void SetNormalizedPosition(float value, int axis)
    {
        if (content == null || Viewport is not { } window)
        {
            return;
        }
        App.Ui.Arrange();
        var inside = Extent(window);
        float way = window.Area.Min[axis] - value * (inside.Size[axis] - window.Size[axis]) - inside.Min[axis];
        if (MathF.Abs(way) > .001f)
        {
            var place = content.AnchoredPosition;
            place[axis] += way;
            content.AnchoredPosition = place;
            velocity[axis] = wheelWay[axis] = 0;
        }
    }

    public virtual void OnPotentialDrag(PointerEvent pointer)
    {
        velocity = wheelWay = Vector2.Zero;        // a finger stops the glide
    }

    public virtual void OnBeginDrag(PointerEvent pointer)
    {
        if (IsActive && content != null && Viewport is { } window && window.TryFromScreen(pointer.Position, out gripped))
        {
            dragging = pointer;
            contentStart = content.AnchoredPosition;
        }
    }

    public virtual void OnDrag(PointerEvent pointer)
    {
        if (dragging != pointer || content == null || Viewport is not { } window || !window.TryFromScreen(pointer.Position, out var point))
        {
            return;
        }
        var place = contentStart + Free(point - gripped);
        var over = Overrun(window, place - content.AnchoredPosition);
        place += over;
        if (Movement == ScrollMovement.Elastic)
        {
            place -= new Vector2(Rubber(over.X, window.Size.X), Rubber(over.Y, window.Size.Y));
        }
        content.AnchoredPosition = place;

        static float Rubber(float over, float window) => MathF.Sign(over) * window * (1 - 1 / (MathF.Abs(over) * Give / MathF.Max(1, window) + 1));
    }

    public virtual void OnEndDrag(PointerEvent pointer)
    {
        if (dragging == pointer)
        {
            dragging = null;
        }
    }

    /// <summary>Glides, springs back and tells of changes.</summary>
    protected internal override void OnLateTick()
    {
        if (content == null || Viewport is not { } window)
        {
            return;
        }
        if (dragging is { Dragged: null })
        {
            dragging = null;            // what handed the drag on was gone before the finger lifted
        }
        if (dragging != null)
        {
            velocity = Vector2.Lerp(velocity, (content.AnchoredPosition - seen.Place) / App.Clock.Delta, App.Clock.Delta * 10);
        }
        else if (wheelWay != Vector2.Zero)
        {
            Roll(window);
        }
        else
        {
            Settle(window, App.Clock.Delta);
        }
        if (seen != (content.AnchoredPosition, content.Size, window.Size))
        {
            Changed.Call(NormalizedPosition);
            seen = (content.AnchoredPosition, content.Size, window.Size);
        }
    }

    protected internal override void OnDeactivate()
    {
        dragging = null;
        velocity = wheelWay = Vector2.Zero;
    }

    /// <summary>Moves on by a part of the window.</summary>
    public virtual void OnWheel(float notches)
    {
        if (Viewport is { } window && dragging == null)
        {
            velocity = Vector2.Zero;
            wheelWay += WheelShare * (Vertical ? new Vector2(0, -notches * window.Size.Y) : new Vector2(notches * window.Size.X, 0));
        }
    }

    /// <summary>Moves the content unnoticed: a drag, a glide and the wheel go on from the new place.</summary>
    protected void Shift(Vector2 way)
    {
        content!.AnchoredPosition += way;
        contentStart += way;
        seen.Place += way;
    }

    /// <summary>A share of the wheel's way. The end is looked for step by step, since a content may grow while it moves.</summary>
    void Roll(RectTransform window)
    {
        var way = wheelWay.Length() < 1 ? wheelWay : wheelWay * WheelPace;
        var possible = way + Overrun(window, way);
        content!.AnchoredPosition += possible;
        wheelWay = Vector2.Dot(possible, way) < .001f ? Vector2.Zero : wheelWay - possible;
    }

    /// <summary>The content as the window sees it, at least as large as that: a small one keeps the side where its pivot is.</summary>
    Area Extent(RectTransform window)
    {
        var inside = Flat.Bounds(content!.Local, content.Area);
        var rest = Vector2.Max(window.Size - inside.Size, Vector2.Zero);
        return Area.Between(inside.Min - rest * content.Pivot, inside.Max + rest * (Vector2.One - content.Pivot));
    }

    float Normalized(int axis)
    {
        if (content == null || Viewport is not { } window)
        {
            return 0;
        }
        var inside = Extent(window);
        float hidden = inside.Size[axis] - window.Size[axis];
        return hidden <= .001f ? axis : (window.Area.Min[axis] - inside.Min[axis]) / hidden;
    }

    /// <summary>The way back for a content that leaves a gap at one end after being moved.</summary>
    Vector2 Overrun(RectTransform window, Vector2 moved)
    {
        Area area = window.Area, inside = Extent(window);
        Vector2 low = Vector2.Min(area.Min - inside.Min - moved, Vector2.Zero), high = Vector2.Max(area.Max - inside.Max - moved, Vector2.Zero);
        return Free(new Vector2(low.X != 0 ? low.X : high.X, low.Y != 0 ? low.Y : high.Y));
    }

    /// <summary>Only the directions in which it scrolls.</summary>
    Vector2 Free(Vector2 way) => new(Horizontal ? way.X : 0, Vertical ? way.Y : 0);

    void Settle(RectTransform window, float seconds)
    {
        var over = Overrun(window, Vector2.Zero);
        if (over == Vector2.Zero && velocity == Vector2.Zero)
        {
            return;
        }
        var way = Vector2.Zero;
        for (int axis = 0; axis < 2; axis++)
        {
            (way[axis], velocity[axis]) = over[axis] == 0 ? Slide(velocity[axis], seconds)
                : Movement == ScrollMovement.Clamped ? (over[axis], 0) : Spring(over[axis], velocity[axis], seconds);
        }
        content!.AnchoredPosition += way;
        if (Movement == ScrollMovement.Clamped)
        {
            content.AnchoredPosition += Overrun(window, Vector2.Zero);
        }
    }

    (float Way, float Speed) Slide(float speed, float seconds)
    {
        speed *= MathF.Pow(Glide, seconds);
        return MathF.Abs(speed) < Slowest ? default : (speed * seconds, speed);
    }

    /// <summary>Back to its end without swinging.</summary>
    static (float Way, float Speed) Spring(float over, float speed, float seconds)
    {
        const float stiffness = 2 / SpringSeconds;
        float fade = MathF.Exp(-stiffness * seconds), pull = (speed - stiffness * over) * seconds;
        float left = (pull - over) * fade;
        speed = (speed - stiffness * pull) * fade;
        return MathF.Abs(left) < .1f && MathF.Abs(speed) < Slowest ? (over, 0) : (left + over, speed);
    }
}
