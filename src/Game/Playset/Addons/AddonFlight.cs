namespace Orvane.Playset;

/// <summary>The way of the view into an add-on room and back to where it was.</summary>
/// <param name="door">Holds the view meanwhile.</param>
/// <param name="lookout">From where the whole room is seen in a window of the usual shape.</param>
sealed class AddonFlight(Component door, CameraController camera, Transform lookout, Vector3 room)
{
    const float Seconds = 1;

    /// <summary>The shape of the window for which the lookout is meant. A narrower one sees as much from further off.</summary>
    const float UsualAspect = 16 / 9f;

    /// <summary>So much of the way in each step, until hardly any is left.</summary>
    const float MoveShare = .12f, LeastMove = .01f;

    readonly float cameraDefaultNearOffset = camera.bounds.nearOffset;
    bool hasArrived;

    /// <summary>The view from before, to which it returns.</summary>
    public Vector3 Start { get; } = camera.Transform.Position;

    /// <summary>In a narrow window further back the way it looks, and so that the room stands beside the open side bar.</summary>
    Vector3 Goal
    {
        get
        {
            var (screen, place, look) = (App.Current.Screen.Size, lookout.WorldPosition, camera.Transform.Forward);
            float away = room.Z - place.Z;
            float behindBar = UIOrientationSetup.isTablet && camera.stickerSelectMenu?.panel is { IsOut: true } bar
                ? bar.Object.Rect.ScreenArea.Width / screen.X : 0;
            float free = screen.X * (1 - behindBar);
            float back = away * MathF.Max(0, UsualAspect * screen.Y / free - 1);
            float seen = 2 * (away + back) * MathF.Tan(float.DegreesToRadians(camera.thisCamera.FieldOfView) / 2) * screen.X / screen.Y;
            return place - look / look.Z * back + new Vector3(seen * behindBar / 2, 0, 0);
        }
    }

    /// <param name="atOnce">It is there before anything is seen.</param>
    public IEnumerator FlyIn(float nearOffset, bool atOnce)
    {
        camera.PauseTouchMovement(door);
        camera.bounds.nearOffset = nearOffset;
        camera.Transform.Rotation = new Vector3(camera.bounds.cameraTilt, 0, 0);        // one that has never moved looks straight ahead
        yield return null;
        var (from, fov) = (camera.Transform.WorldPosition, camera.thisCamera.FieldOfView);
        yield return Utils.DoActionForDuration(atOnce ? 0 : Seconds, share =>
        {
            camera.Transform.WorldPosition = Angles.Arc(from, Goal, share);
            camera.thisCamera.FieldOfView = float.Lerp(fov, camera.bounds.fovMin, share);
        });
        hasArrived = true;
    }

    /// <summary>For each step in the open room: neither a window that changes its shape nor the side bar may cut it off.</summary>
    public void Stay()
    {
        if (hasArrived && camera.Transform.WorldPosition is var place && Goal is var goal && place != goal)
        {
            camera.Transform.WorldPosition = Vector3.Distance(place, goal) > LeastMove ? Vector3.Lerp(place, goal, MoveShare) : goal;
        }
    }

    /// <summary>To the view from before, or as near as the window's shape allows by now: the camera mustn't jump when it is free again.</summary>
    public IEnumerator FlyOut()
    {
        yield return null;
        var bounds = camera.bounds;
        bounds.nearOffset = cameraDefaultNearOffset;
        var (from, fov) = (camera.Transform.Position, camera.thisCamera.FieldOfView);
        yield return Utils.DoActionForDuration(Seconds, share =>
        {
            var to = bounds.GetClosestInternalPosition(Start);
            camera.Transform.Position = Angles.Arc(from, to, share);
            camera.thisCamera.FieldOfView = float.Lerp(fov, bounds.GetFovForPosition(to), share);
        });
        camera.ResumeTouchMoevement(door);
    }
}
