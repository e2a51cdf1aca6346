namespace Orvane.Playset;

/// <summary>
/// A sticker that stands in a playset, with its foot at the object's place. Fingers, slots and props reach it through this component;
/// its companions do the work. It never destroys itself: it asks for that through <see cref="onRemoved"/>.
/// </summary>
public class StickerController : Component, ISoleReleaseTarget, IPlacedSticker
{
    /// <summary>The material slot of its mesh that shows the picture.</summary>
    public const int FaceSlot = 2;

    const float BadgeRadius = .33f;

    /// <summary>The add-on room in which it was made: it stays there.</summary>
    internal string? Room { get; set; } = OpenRoom;

    /// <summary>Brings the sticker's id and its object.</summary>
    public Action<string, SceneObject>? onRemoved;

    /// <summary>The first tap: it shows its edit badge now.</summary>
    public Action? OnTap;

    /// <summary>A tap while it shows the badge; brings the sticker's id.</summary>
    public Action<string>? OnDoubleTap;
    public Action? OnDragEnd;
    public Action? OnDragAction;

    readonly EventSlot<SceneObject, RayHit> onPressed = new();
    readonly EventSlot<SceneObject> onReleased = new(), onTapped = new();
    readonly EventSlot<TouchInfo> onDrag = new();
    bool _isInEditMode;

    /// <summary>A touch on this sticker tells all stickers to leave edit mode; this one lets that request pass.</summary>
    bool _ignoreEditDeactivation;
    SceneObject? editIcon;
    Collider? editIconCollider;
    Collider meshCollider = null!;
    Component grip = null!;

    /// <summary>Never raised, as <see cref="Tapped"/>.</summary>
    public IEventRegister<SceneObject, RayHit> Pressed => onPressed;

    /// <summary>Reaches only listeners without arguments.</summary>
    public IEventRegister<SceneObject> Released => onReleased;
    public IEventRegister<SceneObject> Tapped => onTapped;
    public IEventRegister<TouchInfo> Drag => onDrag;

    public StickerTransformController TransformController { get; private set; } = null!;
    public StickerInteractableController InteractableController { get; private set; } = null!;
    public StickerTouchController TouchController { get; private set; } = null!;
    public StickerRaycastData RaycastData { get; private set; } = null!;
    public StickerFlipController FlipController { get; private set; } = null!;
    public IRuntimeStickerData StickerData { get; private set; } = null!;

    /// <summary>Its entry in the playset's save; <see cref="SavedPlace"/> keeps it up to date.</summary>
    public PlaysetSaveUnit SaveData { get; private set; } = null!;
    public MeshRenderer MeshRenderer { get; private set; } = null!;

    /// <summary>Switches the card's own shape; the grip at its foot stays.</summary>
    public bool MeshColliderEnabled { get => meshCollider.Enabled; set => meshCollider.Enabled = value; }

    /// <summary>A finger finds it; switch it off for one that can't be seen.</summary>
    public bool IsTouchable { set => MeshColliderEnabled = grip.Enabled = value; }

    /// <summary>A worn hat has none: it would take hold of the hat where the child presses beside the wearer.</summary>
    internal bool HasGrip { set => grip.Enabled = value; }

    static string? OpenRoom => PlaysetAddonService.Current?.GetCurrentAddonController()?.RoomName;

    /// <summary>The sticker that it rides on.</summary>
    public StickerController? Carrier => Object.Parent?.Get<StickerController>();

    /// <summary>Once, when the object has its size, its collider and the card as its first child.</summary>
    /// <param name="customMirroredMaterial">The face for looking the other way, when plain mirroring won't do.</param>
    public void Init(IRuntimeStickerData stickerData, PlaysetSaveUnit saveUnit, Material stickerMaterial, Material? customMirroredMaterial)
    {
        (StickerData, SaveData) = (stickerData, saveUnit);
        meshCollider = Object.Get<Collider>()!;
        MeshRenderer = Object.Children[0].Get<MeshRenderer>()!;
        editIcon = Object.Find("editIcon");
        if (editIcon != null)
        {
            Object.Add(editIconCollider = new SphereCollider { Center = editIcon.Transform.Position, Radius = BadgeRadius, Mask = 0, Enabled = false });
        }
        ShowEditIcon(false);

        InteractableController = new StickerInteractableController(this);
        FlipController = new StickerFlipController(this, stickerMaterial, customMirroredMaterial);
        RaycastData = new StickerRaycastData(meshCollider);
        (TransformController, TouchController) = InitControllers();

        // A carried sticker stands above the finger, so the place below its foot takes hold of it too.
        grip = Object.Add(new BoxCollider { Size = new Vector3(1.25f, 1, 4), Center = new Vector3(0, 0, -2), OwnLayer = (int)LayerMaskIds.LayerMaskID.STICKER_GRIP, Mask = 0 });
    }

    /// <summary>As it stands now, turned and scaled.</summary>
    public float GetHeight() => meshCollider.Bounds.Size.Y;
    public float GetWidth() => meshCollider.Bounds.Size.X;

    /// <summary>Its card has no hole or end at this place, as seen from its foot.</summary>
    internal bool IsMetAt(Vector3 place) => meshCollider.IsMetBy(new Ray(Transform.ToWorld(place) - Vector3.UnitZ, Vector3.UnitZ), 2);

    public bool IsCollidingWithLayer(int layerMask)
    {
        var bounds = meshCollider.Bounds;
        return App.Physics.OverlapBoxAny(bounds.Center, bounds.Extents, Transform.WorldTurn, layerMask);
    }

    /// <summary>The grip is unseen and reaches far: a hat's would cover all of its wearer.</summary>
    public bool IsLastResort(Collider collider) => collider.Layer == (int)LayerMaskIds.LayerMaskID.STICKER_GRIP;

    public virtual void OnPressed(RayHit hit)
    {
        SystemSFX.Playset_Sticker_Select.Play();
        _ignoreEditDeactivation |= _isInEditMode;
    }

    public virtual void OnDrag(TouchInfo touchInfo)
    {
        if (Room != OpenRoom)
        {
            return;     // the curtain is still closing: the finger would carry it onto the floor of the room
        }
        TouchController.OnDrag(touchInfo);
        onDrag.Trigger(touchInfo);
        OnDragAction?.Invoke();
    }

    public virtual void OnReleased()
    {
        if (!TouchController.IsHeld)
        {
            return;
        }
        SystemSFX.Playset_Sticker_Release.Play();
        TouchController.OnReleased();
        OnDragEnd?.Invoke();
        onReleased.Trigger();
    }

    public virtual void OnTapped()
    {
        TouchController.OnTapped();
        _ignoreEditDeactivation = true;
        if (_isInEditMode)
        {
            OnDoubleTap?.Invoke(SaveData.instanceID.stickerID);
            return;
        }
        _isInEditMode = true;
        SystemSFX.Playset_Sticker_Edit.Play();
        ShowEditIcon(true);
        OnTap?.Invoke();
    }

    public void TurnOFfEditMode()
    {
        if (_ignoreEditDeactivation)
        {
            _ignoreEditDeactivation = false;
            return;
        }
        _isInEditMode = false;
        ShowEditIcon(false);
    }

    /// <summary>While the badge shows, a tap on it is one on the sticker.</summary>
    public void ShowEditIcon(bool show)
    {
        editIcon?.ActiveSelf = show;
        editIconCollider?.Enabled = show;
    }

    /// <summary>Asks to be taken out of the playset.</summary>
    internal void Remove() => onRemoved?.Invoke(SaveData.instanceID.stickerID, Object);

    protected virtual (StickerTransformController, StickerTouchController) InitControllers() => (new(this), new(this));

    protected override void OnTick()
    {
        TouchController.Update();
        TransformController.Update();

        // the badge is a sign and must read the same on a sticker that has turned round
        if (editIcon is { ActiveSelf: true, Transform: { WorldScale.X: < 0 } badge })
        {
            badge.Scale = badge.Scale with { X = -badge.Scale.X };
        }
    }

    protected override void OnTeardown() => TouchController.LetGo();
}
