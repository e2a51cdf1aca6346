/*
 * Turns finger gestures into events and calls on the scene objects under the fingers. The
 * constructor subscribes to the gesture service; OnPressed picks an object and notes it in
 * currentObjects under the finger's index, where release, long press and drag look it up.
 * OnReleased leaves the object in lastObject for the OnTapped that follows. FollowFingers has to
 * be called from outside, after the touches are updated, or pointers hear of no exit.
 * RemoveGestureListeners unsubscribes and forgets what is held.
 */
using System.Numerics;
using Wrenfield.Inputs;

namespace Orvane.Inputs;

/// <summary>Picks with a ray from the camera. Each finger holds its own object from its press to its release.</summary>
public sealed class Orvane_InputRaycastService : IInputRaycastService
{
    const float rayLength = 500;

    readonly IInputGestureService gestures;

    /// <summary>What each finger holds.</summary>
    readonly Dictionary<int, SceneObject> currentObjects = [];

    /// <summary>Those that are still on what they pressed, where somebody wants to know.</summary>
    readonly Dictionary<int, IColliderPointer> pointers = [];
    readonly EventSlot<SceneObject> pressed = new(), tapped = new(), longPressed = new();
    readonly EventSlot<SceneObject?> released = new();
    readonly EventSlot<SceneObject, TouchInfo> dragBegan = new();
    Camera? camera;
    int hittableLayers;

    /// <summary>What the latest release let go of: a tap follows its release at once.</summary>
    SceneObject? lastObject;

    public Orvane_InputRaycastService(IInputGestureService gestures)
    {
        this.gestures = gestures;
        AddGestureListeners();
    }

    public IEventRegister<SceneObject> RaycastPressed => pressed;
    public IEventRegister<SceneObject?> RaycastReleased => released;
    public IEventRegister<SceneObject> RaycastTapped => tapped;
    public IEventRegister<SceneObject> RaycastLongPressed => longPressed;
    public IEventRegister<SceneObject, TouchInfo> RaycastDragBegan => dragBegan;

    /// <summary>
    /// A null or dead camera is ignored, and the old one stays. An accepted one brings its own
    /// mask, which replaces what SetLayerMask set.
    /// </summary>
    public void SetCamera(Camera? camera)
    {
        if (camera is { IsAlive: true })
        {
            (this.camera, hittableLayers) = (camera, camera.Mask);
        }
    }

    public void SetLayerMask(int layerMask) => hittableLayers = layerMask;

    public Ray GetRayFromScreenPosition(Vector3 screenPosition) =>
        (FindCamera() ?? throw new InvalidOperationException("there is no camera to pick with")).ScreenRay(screenPosition.AsVector2());

    /// <summary>
    /// Neither the object held before nor the new one is told; release, long press and drag of this
    /// finger go to the new one from now on.
    /// </summary>
    public void ForceCurrentObject(SceneObject sceneObject, int touchIndex) => currentObjects[touchIndex] = sceneObject;

    public void AddGestureListeners()
    {
        gestures.Pressed.AddListener(OnPressed);
        gestures.Released.AddListener(OnReleased);
        gestures.Tapped.AddListener(OnTapped);
        gestures.LongPressed.AddListener(OnLongPressed);
        gestures.DragBegan.AddListener(OnDragBegan);
    }

    public void RemoveGestureListeners()
    {
        gestures.Pressed.RemoveListener(OnPressed);
        gestures.Released.RemoveListener(OnReleased);
        gestures.Tapped.RemoveListener(OnTapped);
        gestures.LongPressed.RemoveListener(OnLongPressed);
        gestures.DragBegan.RemoveListener(OnDragBegan);
        currentObjects.Clear();
        pointers.Clear();
    }

    /// <summary>Once a step: a finger may slide off what it pressed.</summary>
    public void FollowFingers()
    {
        // A Dictionary in current .NET allows removing entries inside this loop; adding one would
        // make the loop throw.
        foreach (var (finger, pointer) in pointers)
        {
            if (!currentObjects.TryGetValue(finger, out var held) || !held.IsAlive)
            {
                pointers.Remove(finger);
            }
            else if (FindCamera() is not { } eye || !Pick(eye.ScreenRay(gestures.GetTouch(finger).currentPosition), out var hit) || hit.Object != held)
            {
                // Taken out before the call, so the exit comes once and the later release brings
                // no OnColliderPointerUp. The finger goes on holding the object.
                pointers.Remove(finger);
                pointer.OnColliderPointerExit();
            }
        }
    }

    static bool IsOverUi(TouchInfo touch) => App.Current.Ui.IsPointerOverUi(touch.index);

    /// <summary>A copy, for a target may add components to its object.</summary>
    static IOrvaneRaycastTarget[] TargetsOf(SceneObject thing) => [.. thing.GetAll<IOrvaneRaycastTarget>()];

    Camera? FindCamera()
    {
        // A missing or dead camera gives way to Camera.Main and its mask; the result is null when
        // that isn't alive either.
        if (camera is not { IsAlive: true })
        {
            camera = null;
            SetCamera(Camera.Main);
        }
        return camera;
    }

    bool Pick(Ray ray, out RayHit hit)
    {
        var physics = App.Current.Physics;
        if (!physics.Raycast(ray, rayLength, hittableLayers, out hit))
        {
            return false;
        }
        // A last resort gives way only to a target behind it that is none itself; a thing without
        // a target changes nothing. The second ray leaves out the whole layer of the first hit:
        // for layer 3, 1 << 3 is 8, and a mask of 11 becomes 3.
        if (hit.Object.Get<IOrvaneRaycastTarget>()?.IsLastResort(hit.Collider) == true
            && physics.Raycast(ray, rayLength, hittableLayers & ~(1 << hit.Collider.Layer), out var behind)
            && behind.Object.Get<IOrvaneRaycastTarget>()?.IsLastResort(behind.Collider) == false)
        {
            hit = behind;
        }
        return true;
    }

    void OnPressed(TouchInfo touch)
    {
        // a finger that presses holds nothing, even if its last release was never reported
        currentObjects.Remove(touch.index);
        if (IsOverUi(touch) || App.Current.Mouse.MakesTwoFingers || FindCamera() is not { } eye || !Pick(eye.ScreenRay(touch.currentPosition), out var hit))
        {
            return;
        }
        pressed.Trigger(hit.Object);
        foreach (var target in TargetsOf(hit.Object))
        {
            target.OnPressed(hit);
            target.OnDrag(touch);
        }
        // TryAdd, for a listener or target may have called ForceCurrentObject meanwhile, and that
        // object must stay.
        currentObjects.TryAdd(touch.index, hit.Object);
        if (hit.Object.Get<IColliderPointer>() is { } pointer)
        {
            pointers[touch.index] = pointer;
            pointer.OnColliderPointerDown();
        }
    }

    /// <summary>Over the interface too: what stayed held would jump to the finger's next press.</summary>
    void OnReleased(TouchInfo touch)
    {
        // Cleared first, so that a release that held nothing can't hand an older object to a tap.
        lastObject = null;
        if (!currentObjects.Remove(touch.index, out var held))
        {
            return;
        }
        released.Trigger(held.IsAlive ? held : null);
        // The finger's entry in pointers may remain here; FollowFingers drops it, as it finds
        // nothing held any more.
        if (!held.IsAlive)
        {
            return;
        }
        foreach (var target in held.Get<ISoleReleaseTarget>() is { } sole ? [sole] : TargetsOf(held))
        {
            target.OnReleased();
        }
        if (pointers.Remove(touch.index, out var pointer))
        {
            pointer.OnColliderPointerUp();
        }
        // A release over the interface is still told, but no tap comes of it.
        lastObject = IsOverUi(touch) ? null : held;
    }

    void OnTapped(TouchInfo touch)
    {
        // The finger isn't checked, because the gesture service raises Tapped right after Released
        // for the same touch. The object is, as the release may have led to its end.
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

    void OnLongPressed(TouchInfo touch)
    {
        // Silent when the finger holds nothing or its object is gone.
        if (currentObjects.GetValueOrDefault(touch.index) is { IsAlive: true } held)
        {
            longPressed.Trigger(held);
        }
    }

    void OnDragBegan(TouchInfo touch)
    {
        if (currentObjects.GetValueOrDefault(touch.index) is { IsAlive: true } held)
        {
            dragBegan.Trigger(held, touch);
        }
    }
}
