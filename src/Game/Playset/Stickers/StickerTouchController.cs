namespace Orvane.Playset;

/// <summary>What one finger does with a sticker: it carries it over the ground, into slots and to the bin, and turns it the way it goes.</summary>
public class StickerTouchController(StickerController sticker)
{
    /// <summary>Pixels that the last few moves must add up to for the sticker to turn round.</summary>
    const float FlipThreshold = 10;
    const int MaxDeltaXSamples = 5;

    /// <summary>Share of the screen's smaller side that a press may move before it is a drag.</summary>
    const float DragShare = .005f;

    /// <summary>The foot stands above the finger, which would hide it.</summary>
    const float FarthestAbove = 100, UnitsAbove = 1.1f;

    readonly Queue<float> deltaXHistory = new(MaxDeltaXSamples + 1);
    readonly StickerBinGesture bin = new(sticker);
    readonly StickerSlotGesture slots = new(sticker);
    TouchInfo? latestTouchInfo;

    /// <summary>The camera as it stood when the sticker last followed the finger.</summary>
    int seenCamera;

    public bool IsHeld => latestTouchInfo != null;
    public bool IsOverBin => bin.IsOverBin;

    /// <summary>From the first real move of a press until its end.</summary>
    public bool isDragging { get; private set; }

    /// <summary>What the sticker is carried along: in an add-on room, that of the room.</summary>
    protected virtual int CollisionLayerMask { get; } =
        PlaysetAddonService.Current?.GetCurrentAddonControllerCollisionLayerMask() ?? PlacementSearch.GroundMask;
    protected StickerController Sticker => sticker;

    public void OnDrag(TouchInfo touchInfo) => latestTouchInfo = touchInfo;

    /// <summary>For a new sticker: it is under the finger and carried from its first moment on.</summary>
    public void ForceStartTouch(TouchInfo touchInfo)
    {
        latestTouchInfo = touchInfo;
        if (Camera.Main is { } camera)
        {
            // where no ray meets anything, it hangs as far off as the middle of the stage
            var foot = new Vector3(AboveFinger(camera, touchInfo.currentPosition), camera.WorldToScreen(Vector3.Zero).Z);
            sticker.TransformController.SetPosition(camera.ScreenToWorld(foot));
            sticker.TransformController.UpdateTransform();
            StartDrag(touchInfo.currentPosition, camera);
            Follow(touchInfo.currentPosition, camera);
            sticker.TransformController.UpdateTransform();
        }
    }

    public void Update()
    {
        if (latestTouchInfo is not { } touch || sticker.TransformController.Lerping || Camera.Main is not { } camera)
        {
            return;
        }
        if (!isDragging)
        {
            var screen = App.Current.Screen.Size;
            if (Vector2.Distance(touch.currentPosition, touch.startPosition) <= DragShare * MathF.Min(screen.X, screen.Y))
            {
                return;
            }
            StartDrag(touch.startPosition, camera);
        }
        StickerCameraInterface.SetStickerActionInProgress(true);
        if (touch.phase == TouchPhase.Moved)
        {
            UpdateFacing(touch.deltaPosition.X);
            Follow(touch.currentPosition, camera);
            bin.OnMove(touch.currentPosition);
            return;
        }
        if (camera.Transform.Version != seenCamera)     // at the screen's edge the stage moves under a finger that rests
        {
            Follow(touch.currentPosition, camera);
        }
        bin.OnRest();
    }

    public void OnTapped()
    {
        if (!sticker.TransformController.Lerping && !isDragging)
        {
            SystemSFX.Sticker_Tap.Play();
            sticker.TransformController.Wobble();
        }
    }

    public void OnReleased()
    {
        if (latestTouchInfo is not { } touch)
        {
            return;
        }
        bool wasLifted = App.Current.Touches.TryGet(touch.index, out var finger) && finger.Phase == FingerPhase.Ended;
        if (wasLifted && isDragging && finger.Position != touch.currentPosition && Camera.Main is { } camera)
        {
            // a throw covers its last stretch in the step in which it lets go
            Follow(finger.Position, camera);
            sticker.TransformController.UpdateTransform();
            bin.OnMove(finger.Position);
        }
        EndTouch();
        // not by another child who has only tapped where its card stands unseen
        bin.OnRelease(mayRemove: wasLifted && StickerBinGesture.IsInRecyclingArea(finger.Position));
    }

    /// <summary>The sticker rests in its slot, stays where it is or slides to the ground.</summary>
    public void EndTouch()
    {
        if (IsHeld && !sticker.TransformController.Lerping)
        {
            if (sticker.InteractableController.IsInInteractable)
            {
                sticker.InteractableController.RestOnInteractable();
            }
            else
            {
                DragEndTouch();
            }
        }
        LetGo();
    }

    /// <summary>Forgets the finger and decides nothing.</summary>
    internal void LetGo()
    {
        latestTouchInfo = null;
        if (isDragging)
        {
            SetDraggingSticker(false);
        }
    }

    /// <summary>
    /// Where the foot is carried, so that the hand doesn't hide it. Seen from far
    /// away it is nearer to the finger: so many pixels would be another storey.
    /// </summary>
    protected static Vector2 AboveFinger(Camera camera, Vector2 finger)
    {
        var eye = camera.Transform;
        var stage = eye.WorldPosition - eye.Forward * (eye.WorldPosition.Z / eye.Forward.Z);
        float unit = camera.WorldToScreen(stage + eye.Up).Y - camera.WorldToScreen(stage).Y;
        return finger with { Y = finger.Y + MathF.Min(FarthestAbove, unit * UnitsAbove * StickerFactory.stickerScale) };
    }

    protected static bool Cast(Camera camera, Vector2 pixel, int mask, out RayHit hit) =>
        App.Current.Physics.Raycast(camera.ScreenRay(pixel), PlacementSearch.RayLength, mask, out hit);

    /// <summary>Where the foot goes that is seen at this pixel; null when there is nothing behind it.</summary>
    protected virtual Vector3? FindPosition(Camera camera, Vector2 foot) => Cast(camera, foot, CollisionLayerMask, out var hit) ? hit.Point : null;

    /// <summary>Walls end the ray too, and nobody stands on a wall.</summary>
    protected virtual bool HasFloor(Camera camera, Vector2 foot) => Cast(camera, foot, CollisionLayerMask, out var hit)
        && hit.Collider.Layer is (int)LayerMaskIds.LayerMaskID.PLACEMENT_MESH or (int)LayerMaskIds.LayerMaskID.STICKER;

    protected virtual void DragEndTouch()
    {
        var transform = sticker.TransformController;
        transform.CheckAndSetLastValidGroundPosition();
        if (transform.CurrentGroundPositionIsValid)
        {
            SystemSFX.Sticker_Place.Play();
            transform.WobbleSubtle();
            sticker.SavePlace();
        }
        else
        {
            transform.DropToNearestValidPosition();
        }
    }

    protected virtual void SetDraggingSticker(bool isDragging)
    {
        this.isDragging = isDragging;
        StickerCameraInterface.SetStickerActionInProgress(isDragging);
    }

    void StartDrag(Vector2 finger, Camera camera)
    {
        SystemSFX.Sticker_Pickup.Play();
        SetDraggingSticker(true);
        bin.OnPickUp();
        slots.OnPickUp(finger, camera);
    }

    void UpdateFacing(float deltaX)
    {
        if (deltaXHistory.Count > MaxDeltaXSamples)
        {
            deltaXHistory.Dequeue();
        }
        deltaXHistory.Enqueue(deltaX);
        float sum = 0;
        foreach (float delta in deltaXHistory)
        {
            sum += delta;
        }
        if (MathF.Abs(sum) > FlipThreshold)
        {
            sticker.FlipController.SetFacingDirection(sum > 0 ? StickerFacing.Right : StickerFacing.Left);
        }
    }

    void Follow(Vector2 finger, Camera camera)
    {
        finger = Vector2.Clamp(finger, Vector2.Zero, App.Current.Screen.Size);      // a mouse can leave the window, and would set the sticker down where no camera comes
        seenCamera = camera.Transform.Version;
        var foot = AboveFinger(camera, finger);
        var position = FindPosition(camera, foot);
        if (!slots.OnMove(finger, foot, HasFloor(camera, foot), camera) && position is { } place)
        {
            sticker.TransformController.SetPosition(place);
            sticker.TransformController.CheckAndSetLastValidGroundPosition();
        }
        StickerCameraInterface.SetStickerDragScreenPosition(finger);
        StickerCameraInterface.SetStickerDragWorldPosition(sticker.Transform.WorldPosition);
    }
}
