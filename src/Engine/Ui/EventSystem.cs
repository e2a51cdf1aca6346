using System.Numerics;

namespace Engine;

/// <summary>
/// Brings the fingers to the interface. The order is always: press, potential drag; begin of the drag, release of what was pressed if
/// something else is dragged, drag; release, click, end of the drag. After a drag there is no click.
/// </summary>
public sealed class EventSystem : Component
{
    /// <summary>
    /// Children click twice. When the first click has changed the screen, the second
    /// one, this soon and at the same place, isn't meant for what lies there now.
    /// </summary>
    const float DoubleClickSeconds = .35f;

    readonly List<PointerEvent> pointers = [];
    readonly List<Graphic> hits = [];
    SceneObject? selected, lastClicked;
    Control? underMouse;
    Vector2? lookedAt;
    Vector2 lastClickPlace;
    double lastClickTime = double.NegativeInfinity;

    /// <summary>Pixels that a finger may tremble before it drags.</summary>
    public float DragThreshold { get; set; } = 10;

    /// <summary>The control that was pressed last; null after a press beside all controls.</summary>
    public SceneObject? Selected
    {
        get => selected is { IsAlive: true } ? selected : null;
        set
        {
            var before = Selected;
            if (before != value)
            {
                selected = value;
                before?.Get<Control>()?.OnDeselected();
                value?.Get<Control>()?.OnSelected();
            }
        }
    }

    /// <summary>The mouse stands over something that a click would press.</summary>
    public bool IsMouseOverControl => underMouse is { IsActive: true };

    /// <summary>Also true in the step in which the finger lifts.</summary>
    public bool IsPointerOverUi(int fingerId) => Find(fingerId)?.Over != null;

    /// <summary>Gives the wheel to the nearest list under the pointer.</summary>
    /// <returns>Whether it is used up. Over a control it is too: the fingers of a pinch would press that one.</returns>
    public bool Wheel(Vector2 point, float notches)
    {
        lookedAt = null;
        var over = Touched(point);
        var list = FindAbove<IWheel>(over);
        list?.Get<IWheel>()?.OnWheel(notches);
        return list != null || FindAbove<Control>(over) != null;
    }

    protected internal override void OnActivate() => App.Ui.EventSystem ??= this;

    protected internal override void OnDeactivate()
    {
        foreach (var pointer in pointers)
        {
            pointer.IsCanceled = true;
            Release(pointer);
        }
        pointers.Clear();
        Hover(null);
        if (App.Ui.EventSystem == this)
        {
            App.Ui.EventSystem = null;
        }
    }

    internal void Step(Touches touches)
    {
        // one object that has gone would keep its whole scene in memory, with all pictures
        selected = Selected;
        lastClicked = lastClicked is { IsAlive: true } ? lastClicked : null;
        underMouse = underMouse is { IsAlive: true } ? underMouse : null;
        hits.Clear();
        for (int i = pointers.Count - 1; i >= 0; i--)
        {
            if (!touches.TryGet(pointers[i].Id, out var finger) || finger.Phase == FingerPhase.Began)
            {
                pointers.RemoveAt(i);
            }
        }
        for (int i = 0; i < touches.Current.Count; i++)
        {
            var finger = touches.Current[i];
            if (finger.Phase == FingerPhase.Began)
            {
                Press(finger);
            }
            else if (Find(finger.Id) is { } pointer)
            {
                Follow(pointer, finger);
            }
        }
        FollowMouse(touches);
    }

    /// <summary>Only the mouse can point without pressing. While a finger is down, nothing else offers itself.</summary>
    void FollowMouse(Touches touches)
    {
        if (touches.Current.Count > 0)
        {
            lookedAt = null;
        }
        else if (!App.Mouse.IsInWindow)
        {
            lookedAt = null;
            Hover(null);
        }
        else if (lookedAt != App.Mouse.Position)
        {
            lookedAt = App.Mouse.Position;
            Hover(FindAbove<Control>(Touched(App.Mouse.Position))?.Get<Control>());
        }
    }

    void Hover(Control? control)
    {
        control = control is { Face: not null, IsInteractable: true } ? control : null;
        if (control != underMouse)
        {
            underMouse?.Offer(false);
            control?.Offer(true);
            underMouse = control;
        }
    }

    void Press(Finger finger)
    {
        var pointer = new PointerEvent { Id = finger.Id, Position = finger.Position, PressPosition = finger.Position, PressTime = App.Clock.Time };
        pointers.Add(pointer);
        if (App.Mouse.MakesTwoFingers)        // nobody sees these fingers: they press nothing where they happen to stand
        {
            pointer.Over = Touched(App.Mouse.Position);
            return;
        }
        pointer.Over = Touched(finger.Position);
        var control = FindAbove<Control>(pointer.Over);
        Selected = control?.Get<Control>() is { IsInteractable: true } ? control : null;

        pointer.Pressed = FindAbove<IPointerDown>(pointer.Over) ?? FindAbove<IPointerUp>(pointer.Over);
        pointer.Clicked = FindAbove<IPointerClick>(pointer.Over);
        if (pointer.Clicked != lastClicked && App.Clock.Time - lastClickTime < DoubleClickSeconds
            && Vector2.Distance(finger.Position, lastClickPlace) < DragThreshold)
        {
            pointer.Clicked = null;
        }
        pointer.Dragged = FindAbove<IDrag>(pointer.Over);
        Tell<IPointerDown>(pointer.Pressed, pointer, static (c, p) => c.OnPointerDown(p));
        Tell<IPotentialDrag>(pointer.Dragged, pointer, static (c, p) => c.OnPotentialDrag(p));
    }

    void Follow(PointerEvent pointer, Finger finger)
    {
        (pointer.Position, pointer.Delta) = (finger.Position, finger.Delta);
        pointer.Over = Touched(App.Mouse.MakesTwoFingers ? App.Mouse.Position : finger.Position);
        if (finger.Delta != Vector2.Zero && pointer.Dragged is { IsAlive: true })
        {
            Drag(pointer);
        }
        if (finger.IsOver)
        {
            pointer.IsCanceled = finger.Phase == FingerPhase.Canceled;
            Release(pointer);
        }
    }

    void Drag(PointerEvent pointer)
    {
        if (!pointer.IsDragging)
        {
            var way = pointer.Position - pointer.PressPosition;
            if (pointer.UsesThreshold && way.Length() < DragThreshold)
            {
                return;
            }
            var step = pointer.Delta;
            pointer.IsDragging = true;
            pointer.Delta = way;
            Tell<IBeginDrag>(pointer.Dragged, pointer, static (c, p) => c.OnBeginDrag(p));
            pointer.Delta = step;
            if (pointer.Pressed != pointer.Dragged)
            {
                Tell<IPointerUp>(pointer.Pressed, pointer, static (c, p) => c.OnPointerUp(p));
                pointer.Pressed = null;
            }
        }
        Tell<IDrag>(pointer.Dragged, pointer, static (c, p) => c.OnDrag(p));
    }

    void Release(PointerEvent pointer)
    {
        Tell<IPointerUp>(pointer.Pressed, pointer, static (c, p) => c.OnPointerUp(p));
        if (!pointer.IsDragging && !pointer.IsCanceled && pointer.Clicked != null && FindAbove<IPointerClick>(pointer.Over) == pointer.Clicked)
        {
            (lastClicked, lastClickPlace, lastClickTime) = (pointer.Clicked, pointer.Position, App.Clock.Time);
            Tell<IPointerClick>(pointer.Clicked, pointer, static (c, p) => c.OnPointerClick(p));
        }
        if (pointer.IsDragging)
        {
            Tell<IEndDrag>(pointer.Dragged, pointer, static (c, p) => c.OnEndDrag(p));
        }
        pointer.Pressed = pointer.Clicked = pointer.Dragged = null;
        pointer.IsDragging = false;
    }

    /// <summary>What a finger means. Small things reach beyond their pictures, but not over another one that is hit squarely.</summary>
    SceneObject? Touched(Vector2 point)
    {
        App.Ui.HitsAt(point, hits);
        foreach (var hit in hits)
        {
            if (hit.IsTouched(point, Vector2.Zero))
            {
                bool answers = (FindAbove<IPointerDown>(hit.Object) ?? FindAbove<IPointerClick>(hit.Object)) != null;
                return answers ? hit.Object : hits[0].Object;
            }
        }
        return hits.Count > 0 ? hits[0].Object : null;
    }

    PointerEvent? Find(int id)
    {
        foreach (var pointer in pointers)
        {
            if (pointer.Id == id)
            {
                return pointer;
            }
        }
        return null;
    }

    /// <summary>The nearest object, from this one upwards, with an active component of a kind.</summary>
    static SceneObject? FindAbove<T>(SceneObject? start) where T : class
    {
        for (var current = start; current != null; current = current.Parent)
        {
            for (int i = 0; i < current.Components.Count; i++)
            {
                if (current.Components[i] is T and Component { IsActive: true })
                {
                    return current;
                }
            }
        }
        return null;
    }

    static void Tell<T>(SceneObject? target, PointerEvent pointer, Action<T, PointerEvent> call) where T : class
    {
        for (int i = 0; i < target?.Components.Count; i++)
        {
            if (target.Components[i] is { IsActive: true } component and T listener)
            {
                try
                {
                    call(listener, pointer);
                }
                catch (Exception error)
                {
                    Log.Exception(error, $"{component.GetType().Name}::{typeof(T).Name[1..]} - failed on '{component.Object.FullPath}'",
                        component.Object);
                }
            }
        }
    }
}
