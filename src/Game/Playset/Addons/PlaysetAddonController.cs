using System.Collections;
using System.Numerics;

namespace Orvane.Playset;

/// <summary>
/// The door of a room that comes in a bundle of its own. A tap on its padlock fetches the bundle, one on its sign opens the room or closes it.
/// The room's object is made with each opening and goes with each closing; what the child has placed in it is kept.
/// </summary>
/// <typeparam name="T">The component at the top of the room.</typeparam>
public abstract class PlaysetAddonController<T> : Component, IPlaysetAddonController where T : Component
{
    const string contentRoot = "Content/Orvane/";
    const float FadeSeconds = .5f, FlightSeconds = 1, FlightBack = 20, LeastSecondsBetween = 2, PadlockSeconds = 1.9f;

    /// <summary>What lies outside is drawn behind all of the room while one fades into the other.</summary>
    const int Behind = 100;

    /// <summary>The shape of the window for which the camera's place is meant. A narrower one sees as much from further off.</summary>
    const float UsualAspect = 16 / 9f;

    public Animator? padlockAndKeyAnimator;
    public TappableInteractable unlockTrigger = null!;
    public Template? downloadingContentTemplate;
    public SceneObject downloadFeedbackPivot = null!;

    /// <summary>What the room hides; the engine needn't draw it then.</summary>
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
    T? activityController;
    CameraController? visitor;
    Renderer[] outside = [];
    Transform sign = null!;
    Vector3 doorSign;
    bool downloading, unlocking, onFocus, wasBarOpen;
    double lastFocusChange;
    float cameraDefaultNearOffset;

    public int CollisionLayerMask { get; set; } = PlacementSearch.GroundMask;
    public bool IsInFocus => onFocus;
    public string RoomName => templatePath[(templatePath.LastIndexOf('/') + 1)..];

    /// <summary>Both bring the bundle's name.</summary>
    public IEventRegister<string> ActivityOpened => activityOpened;
    public IEventRegister<string> ActivityClosed => activityClosed;

    StickerSelectMenuController? SideBar => App.Scenes.Find<PlaysetCanvasController>()?.stickerSelectMenu;
    static IAssetManager Bundles => ServiceContainer.GetService<IAssetManager>()!;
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
                ChangeFocus();
            }
        }
        else if (IsDownloading)
        {
            Log.Info("PlaysetAddonController::DownloadInProgress");
            Show(sign: false, padlock: false);
            ShowDownload();
        }
        else
        {
            Show(sign: false, padlock: true);
        }
    }

    /// <summary>A window that changes its shape meanwhile must not cut the room off.</summary>
    protected override void OnTick()
    {
        if (onFocus && visitor is { IsAlive: true } camera && camera.Transform.WorldPosition != LookoutOf(camera))
        {
            camera.Transform.WorldPosition = LookoutOf(camera);
        }
    }

    protected override void OnTeardown()
    {
        unlockTrigger.Tapped.RemoveListener(OnTriggered);
        focusTrigger.Tapped.RemoveListener(OnFocus);
    }

    /// <summary>The camera's place in the open room: in a narrow window further back the way it looks.</summary>
    Vector3 LookoutOf(CameraController camera)
    {
        var place = cameraPosition!.WorldPosition;
        float away = (roomPosition ?? Transform).WorldPosition.Z - place.Z;
        var look = camera.Transform.Forward;
        return place - look / look.Z * (away * MathF.Max(0, UsualAspect * App.Screen.Size.Y / App.Screen.Size.X - 1));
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
            Bundles.DownloadAssetBundleAsync(bundleId, _ => onDownloadFinished?.Invoke(), (_, _) => onDownloadFailed?.Invoke(), showPopupErrors: true);
        }
    }

    void OnDownloadStarted()
    {
        Log.Info("KitchenRoomAddonController::OnDownloadStarted");
        ShowDownload();
    }

    void ShowDownload()
    {
        downloading = true;
        downloadingContent = downloadingContentTemplate?.Instantiate(downloadFeedbackPivot).Get<PlaysetAddonDownloadProgress>();
        StartRoutine(FollowDownload());
    }

    IEnumerator FollowDownload()
    {
        yield return null;
        while (IsDownloading)
        {
            downloadingContent?.SetProgress(Bundles.GetDownloadProgress(bundleId));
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

    void OnFocus()
    {
        if (App.Clock.Time - lastFocusChange >= LeastSecondsBetween)
        {
            ChangeFocus();
        }
    }

    void ChangeFocus()
    {
        if (onFocus)
        {
            CloseActivity();
        }
        else if (!OpenActivity())
        {
            return;
        }
        shouldReopenRoom = onFocus = !onFocus;
        lastFocusChange = App.Clock.Time;
    }

    /// <returns>false when the bundle lacks its room.</returns>
    bool OpenActivity()
    {
        var made = Bundles.GetAsset<Template>(bundleId, contentRoot + templatePath, false, [".template"]);
        if (made == null)
        {
            return false;
        }
        outside = [.. App.Scenes.FindAll<Renderer>().Where(renderer => !IsOwn(renderer.Object))];
        Push(-Behind);
        // known before the room is made: what stands in it asks who is in focus
        PlaysetAddonService.Current?.SetActiveAddonController(this);
        var room = made.Instantiate(worldPosition: (roomPosition ?? Transform).WorldPosition);
        room.Name = RoomName;       // a bundle may spell its files in small letters
        activityController = room.Get<T>();
        PlaysetAddonService.Current?.Furnish(room);
        StartRoutine(Fade(room, 1, 0, () =>
        {
            SetFadeElements(false);
            ShowOutside(false);
        }));
        HangSign(exitPosition == null ? sign.WorldPosition : exitPosition.WorldPosition, 1, .5f);
        wasBarOpen = SideBar is { IsStickerbookOpen: true };
        SideBar?.ManualStickerbookState(false);
        openFX?.Trigger();
        if (cameraPosition != null)
        {
            StartRoutine(FlyIn());
        }
        activityOpened.Trigger(bundleId);
        LogView(bundleId);
        return true;
    }

    void CloseActivity()
    {
        var room = activityController!.Object;
        PlaysetAddonService.Current?.Freeze(room);
        PlaysetAddonService.Current?.SetActiveAddonController(null);
        SetFadeElements(true);
        ShowOutside(true);
        StartRoutine(Fade(room, 0, 1, () =>
        {
            PlaysetAddonService.Current?.Clear(room);
            room.Destroy();
            Push(Behind);
            activityController = null;
        }));
        HangSign(doorSign, .5f, 1);
        if (wasBarOpen)
        {
            SideBar?.ManualStickerbookState(true);
        }
        closeFX?.Trigger();
        if (visitor != null)
        {
            StartRoutine(FlyOut(visitor));
            visitor = null;
        }
        activityClosed.Trigger(bundleId);
        if (ServiceContainer.HasService<PlaysetService>())
        {
            LogView(ServiceContainer.GetService<PlaysetService>()!.Name);
        }
    }

    static void LogView(string name) => ServiceContainer.GetService<AnalyticsService>()?.LogScreenView("activity_playset_" + name, "Playset");

    void SetFadeElements(bool on)
    {
        foreach (var element in fadeElements)
        {
            element.Object.ActiveSelf = on;
        }
    }

    /// <summary>The room fills the window: what lies behind it would only cost time.</summary>
    void ShowOutside(bool on)
    {
        foreach (var renderer in outside.Where(renderer => renderer.IsAlive))
        {
            renderer.Enabled = on;
        }
    }

    void Push(int order)
    {
        foreach (var renderer in outside)
        {
            renderer.Order += order;
        }
    }

    bool IsOwn(SceneObject thing) => thing == Object || (thing.Parent is { } parent && IsOwn(parent));

    /// <summary>The room comes as the playset's elements go, and the other way round.</summary>
    IEnumerator Fade(SceneObject room, float initial, float final, Action then)
    {
        var furniture = room.GetAllBelow<Renderer>(inactive: true).ToArray();
        SetAlpha(furniture, 1 - initial);
        yield return null;
        double start = App.Clock.Time;
        for (float share = 0; share < 1;)
        {
            yield return null;
            share = MathF.Min((float)(App.Clock.Time - start) / FadeSeconds, 1);
            SetAlpha(fadeElements, float.Lerp(initial, final, share));
            SetAlpha(furniture, 1 - float.Lerp(initial, final, share));
        }
        then();
    }

    static void SetAlpha(Renderer[] renderers, float alpha)
    {
        foreach (var renderer in renderers.Where(renderer => renderer.IsAlive))
        {
            renderer.Overrides.Set("_Alpha", alpha);
        }
    }

    void HangSign(Vector3 place, float initial, float final)
    {
        var from = sign.WorldPosition;
        Tween.To(sign, () => 0f, share => sign.WorldPosition = Vector3.Lerp(from, place, share), 1, FadeSeconds);
        sign.Scale = new Vector3(initial);
        sign.ScaleTo(new Vector3(final), FadeSeconds);
    }

    IEnumerator FlyIn()
    {
        if (App.Scenes.Find<CameraController>() is not { } camera)
        {
            yield break;
        }
        cameraDefaultNearOffset = camera.bounds.nearOffset;
        camera.PauseTouchMovement();
        camera.bounds.nearOffset = cameraFocusNearOffset;
        camera.Transform.Rotation = new Vector3(camera.bounds.cameraTilt, 0, 0);        // one that has never moved looks straight ahead
        yield return null;
        double start = App.Clock.Time;
        var (from, fov) = (camera.Transform.WorldPosition, camera.thisCamera.FieldOfView);
        for (float share = 0; share < 1;)
        {
            yield return null;
            share = MathF.Min((float)(App.Clock.Time - start) / FlightSeconds, 1);
            camera.Transform.WorldPosition = Angles.Arc(from, LookoutOf(camera), share);
            camera.thisCamera.FieldOfView = float.Lerp(fov, camera.bounds.fovMin, share);
        }
        visitor = camera;
    }

    /// <summary>Back as far as the playset allows, so that the camera need not jump when it is free again.</summary>
    IEnumerator FlyOut(CameraController camera)
    {
        yield return null;
        var bounds = camera.bounds;
        bounds.nearOffset = cameraDefaultNearOffset;
        double begin = App.Clock.Time;
        var (start, fov) = (camera.Transform.Position, camera.thisCamera.FieldOfView);
        var to = bounds.GetClosestInternalPosition(start with { Z = start.Z - FlightBack });
        for (float share = 0; share < 1;)
        {
            yield return null;
            share = MathF.Min((float)(App.Clock.Time - begin) / FlightSeconds, 1);
            camera.Transform.Position = Angles.Arc(start, to, share);
            camera.thisCamera.FieldOfView = float.Lerp(fov, bounds.GetFovForPosition(to), share);
        }
        camera.ResumeTouchMoevement();
    }
}
