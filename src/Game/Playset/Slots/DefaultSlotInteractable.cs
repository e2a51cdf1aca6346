namespace Orvane.Playset;

/// <summary>
/// A slot to derive from; overrides call their base. It believes every call: a sticker that is only dragged across is reported as removed.
/// </summary>
public class DefaultSlotInteractable : Component, ISlotInteractable
{
    public Vector3 offset;

    /// <summary>Added to the slot's own angles.</summary>
    public Vector3 rotation;
    public Vector3 scale = Vector3.One;
    public Collider? collisionMesh;

    protected SceneObject? placedSticker;
    protected StickerTransformController? transformController;

    readonly EventSlot<SceneObject> onStickerPlaced = new();
    readonly EventSlot onStickerRemoved = new();
    Collider? thisCollider;

    public IEventRegister<SceneObject> StickerPlaced => onStickerPlaced;
    public IEventRegister StickerRemoved => onStickerRemoved;
    public bool IsOccupied => placedSticker is { IsAlive: true };

    /// <summary>While it tells of a guest who was saved here and is back: that one is no news.</summary>
    public bool IsRestoring { get; private set; }
    public Collider? CollisionMesh => collisionMesh;

    public virtual Vector3 GetOffset() => offset;
    public virtual Vector3 GetScale() => scale;
    public virtual Vector3 GetRotation() => Transform.WorldRotation + rotation;
    public string GetSlotID() => ISlotInteractable.IdOf(Object);

    public void OnStickerLoadedInSlot(SceneObject stickerSceneObject)
    {
        IsRestoring = true;
        OnStickerPlaced(stickerSceneObject);
        IsRestoring = false;
    }

    public virtual void OnStickerPlaced(SceneObject stickerSceneObject)
    {
        placedSticker = stickerSceneObject;
        transformController = stickerSceneObject.Get<StickerController>()?.TransformController;
        thisCollider?.Enabled = false;
        onStickerPlaced.Trigger(stickerSceneObject);
    }

    public virtual void OnStickerRemoved()
    {
        (placedSticker, transformController) = (null, null);
        thisCollider?.Enabled = true;
        onStickerRemoved.Trigger();
    }

    protected override void OnCreate() => thisCollider = Object.Get<Collider>();
}
