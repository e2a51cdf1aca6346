namespace Orvane.Playset;

/// <summary>The flight with which a playset opens. A touch cuts it short; after either the side bar comes in.</summary>
public sealed class CameraIntroAnimation : Component
{
    public Transform targetCamera = null!;
    public List<Movement> movements = [];

    /// <summary>For games that need the whole flight.</summary>
    public bool preventInterruption;

    readonly EventSlot finished = new();
    CameraBounds bounds = null!;
    bool isCameraPositionSet, hasEnded;

    /// <summary>The flight has played to its end.</summary>
    public IEventRegister Finished => finished;

    /// <summary>The way that the camera still has before it, in the world.</summary>
    public Vector3 WayAhead => isCameraPositionSet || hasEnded || movements.Count == 0 ? default
        : bounds.Transform.ToWorld(bounds.GetClosestInternalPosition(movements[^1].endPosition)) - targetCamera.WorldPosition;

    public void PreventInterruption() => preventInterruption = true;

    /// <summary>Instead of the flight: a child who comes back sees the view that it left.</summary>
    public void SetCameraPosition(Vector3 position)
    {
        isCameraPositionSet = true;
        StopRoutines();
        targetCamera.Position = bounds.GetClosestInternalPosition(position);
    }

    protected override void OnCreate()
    {
        bounds = App.Scenes.Find<CameraBounds>()!;
        if (movements.Count > 0)
        {
            targetCamera.Position = bounds.GetClosestInternalPosition(movements[0].startPosition);     // the first picture comes before the first step
        }
    }

    protected override void OnBegin()
    {
        if (!isCameraPositionSet)
        {
            StartRoutine(Fly());
        }
    }

    protected override void OnTick()
    {
        if (!preventInterruption && App.Touches.Count > 0)
        {
            StopRoutines();
            End();
        }
    }

    void End()
    {
        if (!hasEnded)
        {
            hasEnded = true;
            if (PlaysetAddonService.Current?.GetCurrentAddonController() == null)       // a child who comes back into a room has no use for the bar yet
            {
                App.Scenes.Find<PlaysetCanvasController>()?.ShowStickerbookWindow();
            }
        }
    }

    IEnumerator Fly()
    {
        foreach (var movement in movements)
        {
            Vector3 start = bounds.GetClosestInternalPosition(movement.startPosition), end = bounds.GetClosestInternalPosition(movement.endPosition);
            for (float time = 0; time < movement.duration;)
            {
                time += App.Clock.Delta;
                targetCamera.Position = Vector3.Lerp(start, end, movement.curve.Evaluate(time / movement.duration));
                yield return null;
            }
        }
        finished.Trigger();
        End();
    }

    /// <summary>One leg of the flight, between local positions of the camera.</summary>
    public sealed class Movement
    {
        public float duration;

        /// <summary>From the share of the time to the share of the way.</summary>
        public Curve curve = Curve.Smooth((0, 0), (1, 1));
        public Vector3 startPosition, endPosition;
    }
}
