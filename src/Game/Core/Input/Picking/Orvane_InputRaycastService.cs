namespace Orvane.Inputs;

/// <summary>
/// The worlds' way to pick: each finger holds its own object from its press to its release, and what the interface covers is out of reach.
/// </summary>
public sealed class Orvane_InputRaycastService(IInputGestureService gestures) : InputRaycastService(gestures)
{
    /// <summary>So far behind the front of what it reaches through a ray goes on.</summary>
    const float Skin = .001f;

    /// <summary>What each finger holds.</summary>
    readonly Dictionary<int, SceneObject> currentObjects = [];

    /// <summary>Those that are still on what they pressed, where somebody wants to know.</summary>
    readonly Dictionary<int, IColliderPointer> pointers = [];

    public override void ForceCurrentObject(SceneObject sceneObject, int touchIndex) => currentObjects[touchIndex] = sceneObject;

    public override void RemoveGestureListeners()
    {
        base.RemoveGestureListeners();
        currentObjects.Clear();
        pointers.Clear();
    }

    /// <summary>Once a step: a finger may slide off what it pressed.</summary>
    public void FollowFingers()
    {
        foreach (var (finger, pointer) in pointers)
        {
            if (!currentObjects.TryGetValue(finger, out var held) || !held.IsAlive)
            {
                pointers.Remove(finger);
            }
            else if (FindCamera() is not { } eye || PlaceOf(finger) is not { } place
                || !Pick(eye.ScreenRay(place), out var hit) || hit.Object != held)
            {
                pointers.Remove(finger);
                if (!pointers.ContainsValue(pointer))
                {
                    pointer.OnColliderPointerExit();
                }
            }
        }
    }

    /// <summary>null when its record is gone, and with it the finger.</summary>
    Vector2? PlaceOf(int finger)
    {
        foreach (var touch in gestures.Fingers)
        {
            if (touch.index == finger)
            {
                return touch.currentPosition;
            }
        }
        return null;
    }

    static bool IsOverUi(TouchInfo touch) => App.Current.Ui.IsPointerOverUi(touch.index);

    /// <summary>A copy, for a target may add components to its object.</summary>
    static IOrvaneRaycastTarget[] TargetsOf(SceneObject thing) => [.. thing.GetAll<IOrvaneRaycastTarget>()];

    protected override bool Pick(Ray ray, out RayHit hit)
    {
        if (!Meet(ray, hittableLayers, out hit))
        {
            return false;
        }
        if (hit.Object.Get<IOrvaneRaycastTarget>()?.IsLastResort(hit.Collider) == true
            && Meet(ray, hittableLayers & ~(1 << hit.Collider.Layer), out var behind)
            && behind.Object.Get<IOrvaneRaycastTarget>()?.IsLastResort(behind.Collider) == false)
        {
            hit = behind;
        }
        return true;
    }

    static bool Meet(Ray ray, int layers, out RayHit hit)
    {
        var rest = ray;
        while (App.Current.Physics.Raycast(rest, rayLength, layers, out hit))
        {
            if (hit.Object.Get<IReachedThrough>() == null || hit.Object.Get<IOrvaneRaycastTarget>() != null)
            {
                return true;
            }
            rest = new Ray(hit.Point + ray.Direction * Skin, ray.Direction);
        }
        return false;
    }

    protected override void OnPressed(TouchInfo touch)
    {
        // a finger that presses holds nothing, even if its last release was never reported
        currentObjects.Remove(touch.index);
        if (IsOverUi(touch) || FindCamera() is not { } eye || !Pick(eye.ScreenRay(touch.currentPosition), out var hit))
        {
            return;
        }
        pressed.Trigger(hit.Object);
        foreach (var target in TargetsOf(hit.Object))
        {
            target.OnPressed(hit);
            target.OnDrag(touch);
        }
        currentObjects.TryAdd(touch.index, hit.Object);
        if (hit.Object.Get<IColliderPointer>() is { } pointer)
        {
            bool isFirst = !pointers.ContainsValue(pointer);
            pointers[touch.index] = pointer;
            if (isFirst)
            {
                pointer.OnColliderPointerDown();
            }
        }
    }

    /// <summary>Over the interface too: what stayed held would jump to the finger's next press.</summary>
    protected override void OnReleased(TouchInfo touch)
    {
        lastObject = null;
        if (!currentObjects.Remove(touch.index, out var held))
        {
            return;
        }
        released.Trigger(held.IsAlive ? held : null);
        if (!held.IsAlive)
        {
            return;
        }
        foreach (var target in held.Get<ISoleReleaseTarget>() is { } sole ? [sole] : TargetsOf(held))
        {
            target.OnReleased();
        }
        if (pointers.Remove(touch.index, out var pointer) && !pointers.ContainsValue(pointer))
        {
            pointer.OnColliderPointerUp();
        }
        lastObject = IsOverUi(touch) ? null : held;
    }

    protected override void OnTapped(TouchInfo touch)
    {
        if (lastObject is not { IsAlive: true } thing)
        {
            return;
        }
        lastObject = null;
        tapped.Trigger(thing);
        foreach (var target in TargetsOf(thing))
        {
            target.OnTapped();
        }
    }

    protected override void OnLongPressed(TouchInfo touch)
    {
        if (currentObjects.GetValueOrDefault(touch.index) is { IsAlive: true } held)
        {
            longPressed.Trigger(held);
        }
    }

    protected override void OnDragBegan(TouchInfo touch)
    {
        if (currentObjects.GetValueOrDefault(touch.index) is { IsAlive: true } held)
        {
            dragBegan.Trigger(held, touch);
        }
    }
}
