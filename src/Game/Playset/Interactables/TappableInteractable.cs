namespace Orvane.Playset;

/// <summary>
/// A prop that answers a finger; it needs a collider on its own object. An override that doesn't call its base keeps the event from all who listen.
/// </summary>
public class TappableInteractable : Component, IOrvaneRaycastTarget, IInteractable, IChecked
{
    /// <summary>Carries the cue that invites a first touch.</summary>
    public SceneObject? highlightSceneObject;

    protected ITappableInteractableHighlight? highlight;

    readonly EventSlot<SceneObject, RayHit> onPressed = new();
    readonly EventSlot<SceneObject> onReleased = new(), onTapped = new();
    readonly EventSlot<TouchInfo> onDrag = new();

    public IEventRegister<SceneObject, RayHit> Pressed => onPressed;
    public IEventRegister<SceneObject> Released => onReleased;
    public IEventRegister<SceneObject> Tapped => onTapped;
    public IEventRegister<TouchInfo> Drag => onDrag;

    public virtual void OnAwake() { }
    public virtual void OnStart() { }

    public virtual void OnPressed(RayHit hit)
    {
        highlight?.OnTapped();
        onPressed.Trigger(Object, hit);
    }

    public virtual void OnReleased() => onReleased.Trigger(Object);
    public virtual void OnTapped() => onTapped.Trigger(Object);
    public virtual void OnDrag(TouchInfo touchInfo) => onDrag.Trigger(touchInfo);

    public virtual IEnumerable<string?> Problems(Assets content) =>
        [highlightSceneObject != null && highlightSceneObject.Get<ITappableInteractableHighlight>() == null
            ? $"'{highlightSceneObject.Name}' is no cue for taps" : null];

    protected override void OnCreate() => highlight = highlightSceneObject?.Get<ITappableInteractableHighlight>();
}
