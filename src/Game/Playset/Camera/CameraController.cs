using static Orvane.Playset.PlaysetInteraction;

namespace Orvane.Playset;

/// <summary>
/// The eye of a playset. One finger pans and two zoom, and what they took hold of stays under them; after a swipe it glides on,
/// and it scrolls by itself while a sticker is dragged to an edge of the window.
/// </summary>
public sealed class CameraController : Component, IInteractable
{
    const int NoFinger = -1;
    const int TouchLayers = (int)(LayerMaskIds.LayerMask.COLLIDES_WITH_STICKER | LayerMaskIds.LayerMask.CAMERA_TOUCH_HIT_BOX);

    /// <summary>A glide of less than this in a step can't be seen, and would only keep the whole window drawing.</summary>
    const float Standstill = 1e-4f;

    /// <summary>A notch of the wheel is a wide pinch: taken whole, two of them would go from one end of the zoom to the other.</summary>
    const float MouseShare = .35f;

    /// <summary>How fast a glide dies away.</summary>
    public float cameraInertia = 7;
    public CameraBounds bounds = null!;

    /// <summary>Share of the window's height in which a dragged sticker scrolls the view.</summary>
    public float dragMargin = .05f;

    /// <summary>Units a second at the very edge.</summary>
    public float dragSpeed = 3;

    readonly HashSet<Component> holders = [];
    IInputGestureService? gestureService;
    int panTouchID = NoFinger, pinchTouchA = NoFinger, pinchTouchB = NoFinger;
    float previousPinchMagnitude;

    /// <summary>What the gesture holds.</summary>
    Vector3 worldSpaceGestureTarget;

    /// <summary>The move of the last step.</summary>
    Vector3 cameraMomentum;

    public Camera thisCamera { get; private set; } = null!;

    /// <summary>Fingers on the strip that it covers are not the camera's.</summary>
    public StickerSelectMenuController? stickerSelectMenu
    {
        get;
        set
        {
            field = value;
            bounds.SideBar = value?.panel;
        }
    }

    public void OnAwake()
    {
        if (thisCamera == null)
        {
            ServiceContainer.AddServiceForActiveSceneDuration(this);
        }
        thisCamera = Object.Get<Camera>()!;
        cameraMomentum = Vector3.Zero;
    }

    /// <summary>Nobody has taken over the view. Whoever was switched off or destroyed has let go of it.</summary>
    public bool IsFree
    {
        get
        {
            holders.RemoveWhere(static holder => !holder.IsActive);
            return holders.Count == 0;
        }
    }

    /// <summary>
    /// For games that take over the view: until it is resumed the camera may be put anywhere. Two children may play two of them:
    /// it is free again when both have resumed it.
    /// </summary>
    /// <param name="by">Whoever names itself also lets go when it is switched off.</param>
    public void PauseTouchMovement(Component? by = null)
    {
        holders.Add(by ?? this);
        cameraMomentum = Vector3.Zero;
    }

    /// <summary>The fingers that still pull take hold anew: all of their way since then would come as one jolt.</summary>
    public void ResumeTouchMoevement(Component? by = null)
    {
        holders.Remove(by ?? this);
        if (PlaysetInteraction.Type == InteractionType.PANNING && panTouchID != NoFinger)
        {
            TakeHold(PlaceOf(panTouchID));
        }
        else if (PlaysetInteraction.Type == InteractionType.PINCHING && pinchTouchA != NoFinger)
        {
            TakeHold(PlaceOf(pinchTouchA), PlaceOf(pinchTouchB));
        }
    }

    /// <summary>Forgets the fingers and stops the glide.</summary>
    public void ResetInputVariables()
    {
        OnPinchEnded();
        if (panTouchID != NoFinger && PlaysetInteraction.Type == InteractionType.PANNING)
        {
            PlaysetInteraction.Type = InteractionType.NONE;
        }
        panTouchID = NoFinger;
        worldSpaceGestureTarget = cameraMomentum = Vector3.Zero;
    }

    protected override void OnCreate()
    {
        OnAwake();
        Move(Vector3.Zero);
    }

    protected override void OnActivate()
    {
        gestureService = GetService<IInputGestureService>();
        gestureService?.Pressed.AddListener(OnPressed);
        gestureService?.Released.AddListener(OnReleased);
        gestureService?.PinchBegan.AddListener(OnPinchBegan);
        gestureService?.OnPinchEnded.AddListener(OnPinchEnded);
    }

    protected override void OnDeactivate()
    {
        ResetInputVariables();
        gestureService?.Pressed.RemoveListener(OnPressed);
        gestureService?.Released.RemoveListener(OnReleased);
        gestureService?.PinchBegan.RemoveListener(OnPinchBegan);
        gestureService?.OnPinchEnded.RemoveListener(OnPinchEnded);
    }

    /// <summary>Every finger ends when the focus goes. One that is down when it comes has brought the window to the front, and counts.</summary>
    protected override void OnFocusChanged(bool focused)
    {
        if (!focused)
        {
            ResetInputVariables();
        }
    }

    protected override void OnPauseChanged(bool paused) => ResetInputVariables();

    /// <summary>Late: by now a sticker has taken its finger for itself, and the opening flight has moved.</summary>
    protected override void OnLateTick()
    {
        if (!IsFree)
        {
            return;
        }
        var glide = cameraMomentum * (1 - Math.Clamp(cameraInertia * App.Clock.Delta, 0, 1));
        cameraMomentum = Vector3.Zero;
        Move(Vector3.Zero);         // the window may have another shape by now
        switch (PlaysetInteraction.Type)
        {
            case InteractionType.PANNING when panTouchID != NoFinger:
                Pan(PlaceOf(panTouchID));
                break;
            case InteractionType.PINCHING when pinchTouchA != NoFinger:
                Pinch(PlaceOf(pinchTouchA), PlaceOf(pinchTouchB));
                break;
            case InteractionType.STICKER_ACTION:
                EdgeScroll(StickerCameraInterface.GetStickerDragScreenPosition());
                break;
            case InteractionType.NONE when glide.Length() > Standstill:
                Move(glide);
                break;
        }
    }

    void Move(Vector3 by)
    {
        cameraMomentum += by;
        Transform.Position = bounds.GetClosestInternalPosition(Transform.Position + by);
        Transform.Rotation = new Vector3(bounds.cameraTilt, 0, 0);
        thisCamera.FieldOfView = bounds.GetFovForPosition(Transform.Position);
    }

    Vector2 PlaceOf(int finger) => gestureService!.GetTouch(finger).currentPosition;

    /// <summary>At the depth of what the gesture holds.</summary>
    float UnitsPerPixel =>
        1 / (thisCamera.WorldToScreen(worldSpaceGestureTarget + Transform.Right).X - thisCamera.WorldToScreen(worldSpaceGestureTarget).X);

    void Pan(Vector2 pointer) => Move(new Vector3((thisCamera.WorldToScreen(worldSpaceGestureTarget).XY() - pointer) * UnitsPerPixel, 0));

    void Pinch(Vector2 a, Vector2 b)
    {
        var pinchMidPoint = (a + b) / 2;
        float distance = Vector2.Distance(a, b), zoom = bounds.GetZoomAmount(Transform.Position);
        float pinchDelta = (distance - previousPinchMagnitude) * (App.Mouse.MakesTwoFingers ? MouseShare : 1);
        previousPinchMagnitude = distance;
        if (pinchDelta > 0 ? zoom < 1 : zoom > 0)
        {
            var towards = Vector3.TransformNormal(thisCamera.ScreenRay(pinchMidPoint).Direction, bounds.WorldToLocalMatrix);
            Move(towards * (UnitsPerPixel * pinchDelta / MathF.Tan(float.DegreesToRadians(thisCamera.FieldOfView / 2))));
        }
        Pan(pinchMidPoint);
    }

    void EdgeScroll(Vector2 finger)
    {
        var size = App.Screen.Size;
        float margin = dragMargin * size.Y;
        Move(new Vector3(Depth(finger.X, size.X), Depth(finger.Y, size.Y), 0) * dragSpeed * App.Clock.Delta);

        // a mouse can leave the window, and must not scroll faster there
        float Depth(float at, float length) => Math.Clamp((at <= margin ? at - margin : MathF.Max(margin - (length - at), 0)) / margin, -1, 1);
    }

    void OnPressed(TouchInfo touch)
    {
        if (PlaysetInteraction.Type is InteractionType.NONE or InteractionType.PANNING && IsOnScene(touch) && TakeHold(touch.currentPosition))
        {
            stickerSelectMenu?.OnEditModeOffButton(true);
            panTouchID = touch.index;
            PlaysetInteraction.Type = InteractionType.PANNING;
        }
    }

    void OnReleased(TouchInfo touch)
    {
        if (touch.index == panTouchID && PlaysetInteraction.Type == InteractionType.PANNING)
        {
            PlaysetInteraction.Type = InteractionType.NONE;
            panTouchID = NoFinger;
        }
    }

    void OnPinchBegan(TouchInfo[] touches)
    {
        if (PlaysetInteraction.Type == InteractionType.STICKER_ACTION || touches is not [var a, var b])
        {
            return;
        }
        if ((App.Mouse.MakesTwoFingers ? IsOnScene((a.currentPosition + b.currentPosition) / 2) : IsOnScene(a) && IsOnScene(b))
            && TakeHold(a.currentPosition, b.currentPosition))
        {
            (pinchTouchA, pinchTouchB) = (a.index, b.index);
            PlaysetInteraction.Type = InteractionType.PINCHING;
        }
    }

    void OnPinchEnded()
    {
        pinchTouchA = pinchTouchB = NoFinger;
        if (PlaysetInteraction.Type == InteractionType.PINCHING)
        {
            PlaysetInteraction.Type = InteractionType.NONE;
        }
    }

    /// <summary>Buttons and dialogs keep their fingers too.</summary>
    bool IsOnScene(TouchInfo touch) => !App.Ui.IsPointerOverUi(touch.index) && IsOnScene(touch.currentPosition);

    bool IsOnScene(Vector2 point) =>
        point.X < App.Screen.Size.X - (stickerSelectMenu is { IsActive: true } ? stickerSelectMenu.panel.CoveredWidth : 0);

    bool TakeHold(Vector2 a, Vector2 b)
    {
        previousPinchMagnitude = Vector2.Distance(a, b);
        return TakeHold((a + b) / 2);
    }

    bool TakeHold(Vector2 point)
    {
        bool found = App.Physics.Raycast(thisCamera.ScreenRay(point), bounds.farOffset * 20, TouchLayers, out var hit);
        if (!found)
        {
            Log.Error("No camera movement hitbox detected! Check that playset is configured correctly!");
        }
        worldSpaceGestureTarget = hit.Point;
        return found;
    }
}
