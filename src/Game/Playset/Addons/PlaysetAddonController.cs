namespace Orvane.Playset;

/// <summary>
/// The door of a room that comes in a bundle of its own. A tap on its padlock fetches the bundle, one on its sign opens the room or closes it.
/// The room's object is made with each opening and goes with each closing; what the child has placed in it is kept.
/// </summary>
/// <typeparam name="T">The component at the top of the room.</typeparam>
public abstract partial class PlaysetAddonController<T> : Component, IPlaysetAddonController where T : Component
{
    const float PadlockSeconds = 1.9f;

    /// <summary>So much of the way in each step, until hardly any is left.</summary>
    const float MoveShare = .12f, LeastMove = .01f;

    public Animator? padlockAndKeyAnimator;
    public TappableInteractable unlockTrigger = null!;
    public Template? downloadingContentTemplate;
    public SceneObject downloadFeedbackPivot = null!;

    /// <summary>Hides how one picture gives way to the other, half a second after the tap.</summary>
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
    PlaysetAddonDownloadProgress? downloadingContent;
    Curtain? curtain;
    T? activityController;
    Transform sign = null!;
    Vector3 doorSign;
    bool downloading, unlocking, onFocus, wasBarOpen;
    double lastFocusChange = double.NegativeInfinity;
    float cameraDefaultNearOffset;

    public int CollisionLayerMask { get; set; } = PlacementSearch.GroundMask;
    public bool IsInFocus => onFocus;
    public bool IsMoving => App.Clock.Time - lastFocusChange < LeastSecondsBetween;
    public Vector3? ViewOutside { get; private set; }
    public string RoomName => templatePath[(templatePath.LastIndexOf('/') + 1)..];

    /// <summary>Both bring the bundle's name.</summary>
    public IEventRegister<string> ActivityOpened => activityOpened;
    public IEventRegister<string> ActivityClosed => activityClosed;

    StickerSelectMenuController? SideBar => App.Scenes.Find<PlaysetCanvasController>()?.stickerSelectMenu;
    static IAssetManager Bundles => GetService<IAssetManager>()!;
    bool IsAddonAvailable => Bundles.IsAssetBundleAvailable(bundleId);
    bool IsDownloading => Bundles.IsAssetBundleDownloadActiveOrPending(bundleId);

    public void OnChangeFocus() => OnFocus();

    protected override void OnCreate()
    {
        sign = focusTrigger.Transform;
        doorSign = sign.WorldPosition;
        unlockTrigger.Tapped.AddListener(OnTriggered);
        focusTrigger.Tapped.AddListener(OnFocus);
    }

    protected override void OnBegin()
    {
        App.Scenes.Find<PlaysetCanvasController>()?.RegisterAddon(this);
        if (IsAddonAvailable)
        {
            Show(sign: true, padlock: false);
            bool isBack = App.Scenes.Find<PlaysetController>() is { returnedFromColoring: true };
            shouldReopenRoom &= isBack;
            if (shouldReopenRoom || isOpenFromStart)
            {
                ChangeFocus(atOnce: true);
                wasBarOpen = true;      // outside it would have come by now
            }
        }
        else if (IsDownloading)
        {
            Log.Detail("PlaysetAddonController::DownloadInProgress");
            Show(sign: false, padlock: false);
            ShowDownload(isOurs: false);
        }
        else
        {
            Show(sign: false, padlock: true);
        }
    }

    /// <summary>Neither a window that changes its shape meanwhile nor the side bar may cut the room off.</summary>
    protected override void OnTick()
    {
        if (onFocus && visitor is { IsAlive: true } camera && camera.Transform.WorldPosition is var place
            && LookoutOf(camera) is var lookout && place != lookout)
        {
            camera.Transform.WorldPosition = Vector3.Distance(place, lookout) > LeastMove ? Vector3.Lerp(place, lookout, MoveShare) : lookout;
        }
    }

    void Show(bool sign, bool padlock)
    {
        focusTrigger.Object.ActiveSelf = sign;
        unlockTrigger.Object.ActiveSelf = padlock;
        padlockAndKeyAnimator?.Object.ActiveSelf = padlock;
    }

    void OnTriggered()
    {
        if (!downloading && !unlocking && activityController == null)
        {
            unlocking = true;
            unlockIndicator?.ActiveSelf = false;
            padlockAndKeyAnimator?.SetTrigger("Unlock");
            StartRoutine(Unlock());
        }
    }

    IEnumerator Unlock()
    {
        yield return Wait.Seconds(unlockAnimationDuration);
        DownloadAddon(OnDownloadStarted, OnContentReady, OnDownloadFailed);
        yield return Wait.Seconds(PadlockSeconds);
        if (unlocking)      // else it has failed, and the room is locked again
        {
            padlockAndKeyAnimator?.Object.ActiveSelf = false;
        }
    }

    void DownloadAddon(Action? onDownloadStarted, Action? onDownloadFinished, Action? onDownloadFailed)
    {
        onDownloadStarted?.Invoke();
        if (IsAddonAvailable)
        {
            onDownloadFinished?.Invoke();
        }
        else
        {
            Bundles.DownloadAssetBundleAsync(bundleId, _ => onDownloadFinished?.Invoke(),
                (_, _) => onDownloadFailed?.Invoke(), showPopupErrors: true);
        }
    }

    void OnDownloadStarted()
    {
        Log.Detail("KitchenRoomAddonController::OnDownloadStarted");
        ShowDownload(isOurs: true);
    }

    void ShowDownload(bool isOurs)
    {
        downloading = true;
        downloadingContent = downloadingContentTemplate?.Instantiate(downloadFeedbackPivot).Get<PlaysetAddonDownloadProgress>();
        StartRoutine(FollowDownload(isOurs));
    }

    /// <param name="isOurs">The door hears how it ends. It may not have begun: on a mobile network a parent is asked first.</param>
    IEnumerator FollowDownload(bool isOurs)
    {
        yield return null;
        while (downloadingContent != null && (isOurs || IsDownloading))
        {
            downloadingContent.SetProgress(Bundles.GetDownloadProgress(bundleId));
            yield return null;
        }
        if (downloadingContent != null)     // it was already running when the playset opened, so nobody else says how it ended
        {
            (IsAddonAvailable ? (Action)OnContentReady : OnDownloadFailed)();
        }
    }

    void OnContentReady()
    {
        if (Living is { } door)
        {
            door.EndDownload();
            door.focusTrigger.Object.ActiveSelf = true;
            door.unlockTrigger.Object.ActiveSelf = false;
        }
    }

    void OnDownloadFailed()
    {
        if (Living is { downloading: true } door)
        {
            door.EndDownload();
            door.downloading = door.unlocking = false;
            Log.Error("PlaysetAddonController::OnDownloadFailed");
            door.Show(sign: false, padlock: true);
        }
    }

    /// <summary>The child may have left and come back while the bundle was on its way.</summary>
    PlaysetAddonController<T>? Living => IsAlive ? this : App.Scenes.Find<PlaysetAddonController<T>>();

    void EndDownload()
    {
        downloadingContent?.Object.Destroy();
        downloadingContent = null;
    }
}
