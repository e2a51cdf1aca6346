namespace Orvane.Playset;

/// <summary>How the room opens and closes: one picture gives way to the other while the camera flies, and the sign goes along as the way out.</summary>
public abstract partial class PlaysetAddonController<T>
{
    const string contentRoot = "Content/Orvane/";
    const float FadeSeconds = .5f, CurtainSeconds = .62f, FlightSeconds = 1, LeastSecondsBetween = 2;

    /// <summary>The shape of the window for which the camera's place is meant. A narrower one sees as much from further off.</summary>
    const float UsualAspect = 16 / 9f;

    AddonPicture? picture;
    CameraController? visitor;

    /// <summary>
    /// The camera's place in the open room: in a narrow window further back
    /// the way it looks, and so that the room stands beside the open side bar.
    /// </summary>
    Vector3 LookoutOf(CameraController camera)
    {
        var place = cameraPosition!.WorldPosition;
        float away = (roomPosition ?? Transform).WorldPosition.Z - place.Z;
        float behindBar = UIOrientationSetup.isTablet && SideBar?.panel is { IsOut: true } bar
            ? bar.Object.Rect.ScreenArea.Width / App.Screen.Size.X : 0;
        float free = App.Screen.Size.X * (1 - behindBar);
        float back = away * MathF.Max(0, UsualAspect * App.Screen.Size.Y / free - 1);
        float seen = 2 * (away + back) * MathF.Tan(float.DegreesToRadians(camera.thisCamera.FieldOfView) / 2) * App.Screen.Size.X / App.Screen.Size.Y;
        var look = camera.Transform.Forward;
        return place - look / look.Z * back + new Vector3(seen * behindBar / 2, 0, 0);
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

    /// <summary>It opens as the camera arrives.</summary>
    IEnumerator DrawCurtain()
    {
        curtain ??= curtainTemplate?.Instantiate().GetBelow<Curtain>(inactive: true);
        curtain?.Object.ActiveSelf = true;
        yield return Wait.Seconds(CurtainSeconds);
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
        var made = Bundles.LoadAsset<Template>(bundleId, contentRoot + templatePath);
        if (made == null)
        {
            return false;
        }
        // known before the room is made: what stands in it asks who is in focus
        PlaysetAddonService.Current?.SetActiveAddonController(this);
        var room = made.Instantiate(worldPosition: (roomPosition ?? Transform).WorldPosition);
        room.Name = RoomName;       // a bundle may spell its files in small letters
        activityController = room.Get<T>();
        PlaysetAddonService.Current?.Stickers.EnterRoom(room);
        picture = App.Scenes.Find<CameraController>() is { } camera ? new AddonPicture(camera.thisCamera, room, Object) : null;
        picture?.ShowOutside();
        StartRoutine(Fade(1, 0, atOnce ? 0 : FadeSeconds, () =>
        {
            SetFadeElements(false);
            picture?.ShowRoom();
        }));
        HangSign(exitPosition == null ? sign.WorldPosition : exitPosition.WorldPosition, 1, .5f);
        wasBarOpen = SideBar is { IsStickerbookOpen: true };
        SideBar?.ManualStickerbookState(false);
        openFX?.Trigger();
        if (cameraPosition != null)
        {
            StartRoutine(FlyIn(atOnce ? 0 : FlightSeconds));
        }
        activityOpened.Trigger(bundleId);
        LogView(bundleId);
        return true;
    }

    void CloseActivity()
    {
        var room = activityController!.Object;
        PlaysetAddonService.Current?.Stickers.Freeze(room.Name);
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
        if (visitor != null)
        {
            StartRoutine(FlyOut(visitor));
            visitor = null;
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

    IEnumerator FlyIn(float seconds)
    {
        if (App.Scenes.Find<CameraController>() is not { } camera)
        {
            yield break;
        }
        cameraDefaultNearOffset = camera.bounds.nearOffset;
        ViewOutside = camera.Transform.Position;
        camera.PauseTouchMovement(this);
        camera.bounds.nearOffset = cameraFocusNearOffset;
        camera.Transform.Rotation = new Vector3(camera.bounds.cameraTilt, 0, 0);        // one that has never moved looks straight ahead
        yield return null;
        var (from, fov) = (camera.Transform.WorldPosition, camera.thisCamera.FieldOfView);
        yield return Utils.DoActionForDuration(seconds, share =>
        {
            camera.Transform.WorldPosition = Angles.Arc(from, LookoutOf(camera), share);
            camera.thisCamera.FieldOfView = float.Lerp(fov, camera.bounds.fovMin, share);
        });
        visitor = camera;
    }

    /// <summary>Back to the view from before, or as near to it as the window's shape allows by now: the camera mustn't jump when it is free again.</summary>
    IEnumerator FlyOut(CameraController camera)
    {
        yield return null;
        var bounds = camera.bounds;
        bounds.nearOffset = cameraDefaultNearOffset;
        var (start, fov) = (camera.Transform.Position, camera.thisCamera.FieldOfView);
        yield return Utils.DoActionForDuration(FlightSeconds, share =>
        {
            var to = bounds.GetClosestInternalPosition(ViewOutside!.Value);
            camera.Transform.Position = Angles.Arc(start, to, share);
            camera.thisCamera.FieldOfView = float.Lerp(fov, bounds.GetFovForPosition(to), share);
        });
        camera.ResumeTouchMoevement(this);
    }
}
