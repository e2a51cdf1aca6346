namespace Orvane.Playset;

/// <summary>
/// The door of a room that comes in a bundle of its own. A tap on its sign opens the room or closes it.
/// The room's object is made with each opening and goes with each closing; what the child has placed in it is kept.
/// </summary>
/// <typeparam name="T">The component at the top of the room.</typeparam>
public abstract class PlaysetAddonController<T> : Component, IPlaysetAddonController where T : Component
{
    const string contentRoot = "Content/Orvane/";
    const float FadeSeconds = .5f, LeastSecondsBetween = 2;

    /// <summary>Until the curtain has closed, and as long as it stays so: it opens as the camera arrives.</summary>
    const float CloseSeconds = .32f, ClosedSeconds = .3f;

    public Animator? padlockAndKeyAnimator;
    public TappableInteractable unlockTrigger = null!;
    public Template? downloadingContentTemplate;
    public SceneObject downloadFeedbackPivot = null!;

    /// <summary>Hides how one picture gives way to the other.</summary>
    public Template? curtainTemplate;

    /// <summary>What fades as the room opens. All else outside is gone at once.</summary>
    public Renderer[] fadeElements = [];
    public TappableInteractable focusTrigger = null!;
    public TriggerableParticles? openFX, closeFX;

    /// <summary>Where the room is put up: before all else that a finger could reach. None: where the door is.</summary>
    public Transform? roomPosition;

    /// <summary>Where the camera flies to.</summary>
    public Transform? cameraPosition;

    /// <summary>Where the sign hangs in the open room, as its way out.</summary>
    public Transform? exitPosition;

    /// <summary>Hints at the padlock.</summary>
    public SceneObject? unlockIndicator;
    public float cameraFocusNearOffset = -25;
    public float unlockAnimationDuration = 3;
    public string bundleId = "playset_glimmer_holt_kitchen";
    public string templatePath = "IPs/glimmer_holt_kitchen/Pack1/Playsets/glimmer_holt_kitchen/KitchenRoom";

    /// <summary>For a scene that is nothing but its room.</summary>
    public bool isOpenFromStart;

    /// <summary>Whether the child left the playset from within a room of this kind.</summary>
    static bool shouldReopenRoom;

    readonly EventSlot<string> activityOpened = new(), activityClosed = new();
    AddonFlight? flight;
    AddonPicture? picture;
    Curtain? curtain;
    T? activityController;
    Transform sign = null!;
    Vector3 doorSign;
    bool onFocus, wasBarOpen;
    double lastFocusChange = double.NegativeInfinity;

    public int CollisionLayerMask { get; set; } = PlacementSearch.GroundMask;
    public bool IsInFocus => onFocus;
    public bool IsMoving => App.Clock.Time - lastFocusChange < LeastSecondsBetween;
    public Vector3? ViewOutside => flight?.Start;
    public string RoomName => templatePath[(templatePath.LastIndexOf('/') + 1)..];

    /// <summary>Both bring the bundle's name.</summary>
    public IEventRegister<string> ActivityOpened => activityOpened;
    public IEventRegister<string> ActivityClosed => activityClosed;

    internal AddonDownload<T> Download { get; private set; } = null!;

    StickerSelectMenuController? SideBar => App.Scenes.Find<PlaysetCanvasController>()?.stickerSelectMenu;

    public void OnChangeFocus() => OnFocus();

    protected override void OnCreate()
    {
        Download = new AddonDownload<T>(this);
        sign = focusTrigger.Transform;
        doorSign = sign.WorldPosition;
        unlockTrigger.Tapped.AddListener(Download.OnTriggered);
        focusTrigger.Tapped.AddListener(OnFocus);
    }

    protected override void OnBegin()
    {
        App.Scenes.Find<PlaysetCanvasController>()?.RegisterAddon(this);
        Download.Begin();
        if (Download.IsAddonAvailable)
        {
            shouldReopenRoom &= App.Scenes.Find<PlaysetController>() is { returnedFromColoring: true };
            if (shouldReopenRoom || isOpenFromStart)
            {
                ChangeFocus(atOnce: true);
                wasBarOpen = true;      // outside it would have come by now
            }
        }
    }

    protected override void OnTick()
    {
        if (onFocus)
        {
            flight?.Stay();
        }
    }

    /// <summary>Two children may tap two doors at once, or a door and a thing that is shown from near, but there is one camera.</summary>
    void OnFocus()
    {
        if (!App.Scenes.FindAll<IPlaysetAddonController>().Exists(room => room.IsMoving)
            && (onFocus || App.Scenes.Find<CameraController>() is not { IsFree: false }))
        {
            StartRoutine(DrawCurtain());
            ChangeFocus();
        }
    }

    IEnumerator DrawCurtain()
    {
        curtain ??= curtainTemplate?.Instantiate().GetBelow<Curtain>(inactive: true);
        curtain?.Object.ActiveSelf = true;
        yield return Wait.Seconds(CloseSeconds);
        picture?.Show(ofRoom: onFocus);
        yield return Wait.Seconds(ClosedSeconds);
        curtain?.Object.ActiveSelf = false;
    }

    /// <param name="atOnce">The child comes back into the open room: the playset outside isn't to be seen before.</param>
    void ChangeFocus(bool atOnce = false)
    {
        if (onFocus)
        {
            CloseActivity();
        }
        else if (!OpenActivity(atOnce))
        {
            return;
        }
        shouldReopenRoom = onFocus = !onFocus;
        lastFocusChange = App.Clock.Time;
    }

    /// <returns>false when the bundle lacks its room.</returns>
    bool OpenActivity(bool atOnce)
    {
        if (GetService<IAssetManager>()?.LoadAsset<Template>(bundleId, contentRoot + templatePath) is not { } made)
        {
            return false;
        }
        PlaysetStickers.LetGo();        // before the room hides the ground on which they land
        // known before the room is made: what stands in it asks who is in focus
        PlaysetAddonService.Current?.SetActiveAddonController(this);
        var place = (roomPosition ?? Transform).WorldPosition;
        var room = made.Instantiate(worldPosition: place);
        room.Name = RoomName;       // a bundle may spell its files in small letters
        activityController = room.Get<T>();
        PlaysetAddonService.Current?.Stickers.EnterRoom(room);
        if (App.Scenes.Find<CameraController>() is { } camera)
        {
            picture = new AddonPicture(camera.thisCamera, room, Object);
            picture.Show(ofRoom: atOnce);
            if (cameraPosition != null)
            {
                flight = new AddonFlight(this, camera, cameraPosition, place);
                StartRoutine(flight.FlyIn(cameraFocusNearOffset, atOnce));
            }
        }
        StartRoutine(Fade(1, 0, atOnce ? 0 : FadeSeconds, () => SetFadeElements(false)));
        HangSign(exitPosition == null ? sign.WorldPosition : exitPosition.WorldPosition, 1, .5f);
        wasBarOpen = SideBar is { IsStickerbookOpen: true };
        SideBar?.ManualStickerbookState(false);
        openFX?.Trigger();
        activityOpened.Trigger(bundleId);
        LogView(bundleId);
        return true;
    }

    void CloseActivity()
    {
        var room = activityController!.Object;
        PlaysetAddonService.Current?.Stickers.Freeze(room);
        PlaysetAddonService.Current?.SetActiveAddonController(null);
        SetFadeElements(true);
        StartRoutine(Fade(0, 1, FadeSeconds, () =>
        {
            PlaysetAddonService.Current?.Stickers.LeaveRoom(room.Name);
            room.Destroy();
            picture?.ShowAll();
            (activityController, picture) = (null, null);
        }));
        HangSign(doorSign, .5f, 1);
        if (wasBarOpen)
        {
            SideBar?.ManualStickerbookState(true);
        }
        closeFX?.Trigger();
        if (flight != null)
        {
            StartRoutine(flight.FlyOut());
        }
        activityClosed.Trigger(bundleId);
        if (ServiceContainer.HasService<PlaysetService>())
        {
            LogView(GetService<PlaysetService>()!.Name);
        }
    }

    static void LogView(string name) => GetService<AnalyticsService>()?.LogScreenView("activity_playset_" + name, "Playset");

    void SetFadeElements(bool on) => Array.ForEach(fadeElements, element => element.Object.ActiveSelf = on);

    IEnumerator Fade(float initial, float final, float seconds, Action then)
    {
        yield return null;
        yield return Utils.DoActionForDuration(seconds, share =>
            Array.ForEach(fadeElements, element => element.Overrides.Set("_Alpha", float.Lerp(initial, final, share))), then);
    }

    void HangSign(Vector3 place, float initial, float final)
    {
        var from = sign.WorldPosition;
        Tween.To(sign, () => 0f, share => sign.WorldPosition = Vector3.Lerp(from, place, share), 1, FadeSeconds);
        sign.Scale = new Vector3(initial);
        sign.ScaleTo(new Vector3(final), FadeSeconds);
    }
}
