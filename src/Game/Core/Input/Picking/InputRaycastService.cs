/*
 * Turns finger gestures into events and calls on the scene object under the finger, with a single
 * currentObject for all fingers. A press picks and replaces it; a release goes through LetGo,
 * which tells the targets and leaves the object in lastObject for the tap that follows. Subclasses
 * change the picking and the reactions by overriding Pick and the On methods, and share
 * lastObject, hittableLayers and the event slots. Calling SetCamera is optional, as FindCamera
 * turns to Camera.Main.
 */
namespace Wrenfield.Inputs.Services;

/// <summary>
/// Picks with a ray from the camera. This is the plain way, for scenes without an interface: one thing is held at a time, whichever finger it is.
/// </summary>
public class InputRaycastService : IInputRaycastService
{
    protected const float rayLength = 500;

    protected readonly IInputGestureService gestures;
    protected readonly EventSlot<SceneObject> pressed = new(), tapped = new();
    protected readonly EventSlot<SceneObject?> released = new(), longPressed = new();
    protected readonly EventSlot<SceneObject, TouchInfo> dragBegan = new();

    /// <summary>What the latest release let go of: a tap follows its release at once.</summary>
    protected SceneObject? lastObject;

    protected int hittableLayers;
    SceneObject? currentObject;
    Camera? camera;

    public InputRaycastService(IInputGestureService gestures)
    {
        this.gestures = gestures;
        // The handlers are virtual, so a subclass's overrides are what gets subscribed here,
        // before its own constructor body runs.
        AddGestureListeners();
    }

    public IEventRegister<SceneObject> RaycastPressed => pressed;
    public IEventRegister<SceneObject?> RaycastReleased => released;
    public IEventRegister<SceneObject> RaycastTapped => tapped;
    public IEventRegister<SceneObject?> RaycastLongPressed => longPressed;
    public IEventRegister<SceneObject, TouchInfo> RaycastDragBegan => dragBegan;

    /// <summary>
    /// A null or dead camera is ignored. Otherwise the camera's mask replaces what SetLayerMask
    /// set.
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

    public virtual void ForceCurrentObject(SceneObject sceneObject, int touchIndex)
    {
        // Lets the object held before hear its release. touchIndex isn't used, since one object
        // serves for all fingers.
        LetGo();
        currentObject = sceneObject;
    }

    public void AddGestureListeners()
    {
        gestures.Pressed.AddListener(OnPressed);
        gestures.Released.AddListener(OnReleased);
        gestures.Tapped.AddListener(OnTapped);
        gestures.LongPressed.AddListener(OnLongPressed);
        gestures.DragBegan.AddListener(OnDragBegan);
    }

    public virtual void RemoveGestureListeners()
    {
        gestures.Pressed.RemoveListener(OnPressed);
        gestures.Released.RemoveListener(OnReleased);
        gestures.Tapped.RemoveListener(OnTapped);
        gestures.LongPressed.RemoveListener(OnLongPressed);
        gestures.DragBegan.RemoveListener(OnDragBegan);
        (camera, currentObject, lastObject) = (null, null, null);      // a scene that is remembered stays in memory whole
    }

    /// <summary>
    /// The search is repeated at each call until a living camera is found, so a scene may bring its
    /// camera late.
    /// </summary>
    protected Camera? FindCamera()
    {
        if (camera is not { IsAlive: true })
        {
            camera = null;
            SetCamera(Camera.Main);
        }
        return camera;
    }

    protected virtual bool Pick(Ray ray, out RayHit hit) => App.Current.Physics.Raycast(ray, rayLength, hittableLayers, out hit);

    protected virtual void OnPressed(TouchInfo touch)
    {
        if (FindCamera() is not { } eye)
        {
            return;
        }
        // Set before anyone is told, so an object that a listener or target forces meanwhile stays
        // held.
        currentObject = Pick(eye.ScreenRay(touch.currentPosition), out var hit) ? hit.Object : null;
        if (currentObject is { } thing)
        {
            pressed.Trigger(thing);
            foreach (var target in TargetsOf(thing))
            {
                target.OnPressed();
                target.OnDrag(touch);
            }
        }
    }

    protected virtual void OnReleased(TouchInfo touch) => LetGo();

    protected virtual void OnTapped(TouchInfo touch)
    {
        if (lastObject is { IsAlive: true } thing)
        {
            tapped.Trigger(thing);
            foreach (var target in TargetsOf(thing))
            {
                target.OnTapped();
            }
        }
        // Used up, so that one release serves one tap at most.
        lastObject = null;
    }

    /// <summary>Also heard over nothing.</summary>
    protected virtual void OnLongPressed(TouchInfo touch) => longPressed.Trigger(currentObject is { IsAlive: true } held ? held : null);

    protected virtual void OnDragBegan(TouchInfo touch)
    {
        // Unlike a long press, a drag over nothing is not reported.
        if (currentObject is { IsAlive: true } held)
        {
            dragBegan.Trigger(held, touch);
        }
    }

    /// <summary>A copy, for a target may add components to its object.</summary>
    static IRaycastTarget[] TargetsOf(SceneObject thing) => [.. thing.GetAll<IRaycastTarget>()];

    void LetGo()
    {
        // Set even when nothing is held, so that a tap over nothing finds no older object.
        lastObject = currentObject is { IsAlive: true } held ? held : null;
        if (currentObject == null)
        {
            return;
        }
        // Emptied before the release is told, so an object that a listener forces meanwhile isn't
        // lost.
        currentObject = null;
        released.Trigger(lastObject);
        foreach (var target in lastObject == null ? [] : TargetsOf(lastObject))
        {
            target.OnReleased();
        }
    }
}
