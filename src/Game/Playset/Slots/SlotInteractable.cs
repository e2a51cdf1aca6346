namespace Orvane.Playset;

/// <summary>A slot whose sticker is back after a restart. Props react to it through its events.</summary>
public sealed class SlotInteractable : Component, ISlotInteractable, IInteractable, IChecked
{
    public Vector3 Offset;

    /// <summary>Added to the slot's own angles.</summary>
    public Vector3 EulerAngles;
    public Vector3 Scale = Vector3.One;

    /// <summary>A wagon's side or a quilt, which hides so much of its guest. Who is small sits higher.</summary>
    public float Covered;

    /// <summary>Which way its guest looks: who drives looks ahead. Invalid: as it came.</summary>
    public StickerFacing Facing = StickerFacing.Invalid;

    /// <summary>Carries the cue that asks for a sticker.</summary>
    public SceneObject? highlightSceneObject;

    readonly EventSlot<StickerController> onStickerPlaced = new(), onStickerLoadedInSlot = new();
    readonly EventSlot onStickerRemoved = new(), onAwakened = new(), onStarted = new();
    ISlotInteractableHighlight? highlight;
    Collider? slotCollider;
    StickerController? placedSticker;

    public IEventRegister<StickerController> StickerPlaced => onStickerPlaced;
    public IEventRegister<StickerController> StickerLoadedInSlot => onStickerLoadedInSlot;
    public IEventRegister StickerRemoved => onStickerRemoved;
    public IEventRegister OnAwakened => onAwakened;
    public IEventRegister OnStarted => onStarted;
    public bool IsOccupied => placedSticker is { IsAlive: true };
    public Collider? CollisionMesh => slotCollider;

    public void OnAwake() => onAwakened.Trigger();
    public void OnStart() => onStarted.Trigger();

    public Vector3 GetOffset() => Offset;
    public Vector3 GetRotation() => Transform.WorldRotation + EulerAngles;
    public Vector3 GetScale() => Scale;
    float ISlotInteractable.Covered => Covered;
    public string GetSlotID() => ISlotInteractable.IdOf(Object);

    public void OnStickerPlaced(SceneObject stickerSceneObject)
    {
        if (!IsOccupied)
        {
            onStickerPlaced.Trigger(Attach(stickerSceneObject));
        }
    }

    public void OnStickerLoadedInSlot(SceneObject stickerSceneObject) => onStickerLoadedInSlot.Trigger(Attach(stickerSceneObject));

    public void OnStickerRemoved()
    {
        if (placedSticker != null)
        {
            Detach();
            slotCollider?.Enabled = true;
            onStickerRemoved.Trigger();
        }
    }

    /// <summary>The cue stays away after a sticker has left, until a prop asks for it.</summary>
    public void ResetSlotHighlight() => highlight?.ResetSlotTrigger();

    public IEnumerable<string?> Problems(Assets content) =>
        [highlightSceneObject != null && highlightSceneObject.Get<ISlotInteractableHighlight>() == null
            ? $"'{highlightSceneObject.Name}' is no cue for stickers" : null];

    protected override void OnCreate()
    {
        slotCollider = Object.Get<Collider>();
        highlight = highlightSceneObject?.Get<ISlotInteractableHighlight>();
    }

    protected override void OnTeardown() => Detach();

    StickerController Attach(SceneObject sticker)
    {
        Detach();
        placedSticker = sticker.Get<StickerController>()!;
        placedSticker.onRemoved += OnStickerDeleted;
        slotCollider?.Enabled = false;          // other stickers no longer find it
        if (Facing != StickerFacing.Invalid)
        {
            placedSticker.FlipController.SetFacingDirection(Facing);
        }
        highlight?.OnStickerPlaced();
        return placedSticker;
    }

    void Detach()
    {
        placedSticker?.onRemoved -= OnStickerDeleted;
        placedSticker = null;
    }

    void OnStickerDeleted(string stickerId, SceneObject sticker) => OnStickerRemoved();
}
