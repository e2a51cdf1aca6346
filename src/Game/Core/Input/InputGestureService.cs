/*
 * Turns the touch records of the input service into press, release, tap, long press, drag and
 * pinch events. Each update reads ActiveTouches, keeps the seen ones in fingers, raises events by
 * the phase of each, and looks at the pinch last. It should run once for each update of the input
 * service, since a second run would report the same Began and Released again. Unseen touches count
 * for the pinch alone.
 */
namespace Wrenfield.Inputs.Services;

/// <summary>Makes gestures of the touches of each step.</summary>
public sealed class InputGestureService(IInputService input, IInputGestureSettings settings) : IInputGestureService, IUpdatable
{
    /// <summary>A drag that turns back by this many degrees or more adds nothing to its path.</summary>
    const float BackwardAngle = 90;

    readonly EventSlot<TouchInfo[]> pinchBegan = new();
    readonly EventSlot onPinchEnded = new();
    readonly EventSlot<TouchInfo> pressed = new(), released = new(), tapped = new(), longPressed = new(), dragBegan = new();
    /// <summary>
    /// longPresses holds the touches whose long press was already reported, until their release;
    /// without it the event would come in every step of a hold.
    /// </summary>
    readonly List<TouchInfo> fingers = new(5), longPresses = new(5);
    bool pinching;
    float pinchZero, pinchDistance;

    public IReadOnlyList<TouchInfo> Fingers => fingers;
    public IEventRegister<TouchInfo> Pressed => pressed;
    public IEventRegister<TouchInfo> Released => released;
    public IEventRegister<TouchInfo> Tapped => tapped;
    public IEventRegister<TouchInfo> LongPressed => longPressed;
    public IEventRegister<TouchInfo> DragBegan => dragBegan;
    public IEventRegister<TouchInfo[]> PinchBegan => pinchBegan;
    public IEventRegister OnPinchEnded => onPinchEnded;

    /// <summary>
    /// 1 when the pinch begins: fingers 200 apart at first and 300 now give 1.1 on a screen 1000
    /// high. After the pinch the last value stays.
    /// </summary>
    public float GetPinchValue() => (pinchDistance - pinchZero) / settings.ScreenHeight + 1;
    public TouchInfo GetTouch(int uniqueIndex) => input.GetTouch(uniqueIndex);
    public IInputService GetInputService() => input;

    public void Update() => UpdateGestures();

    public void UpdateGestures()
    {
        var touches = input.ActiveTouches;
        fingers.Clear();
        foreach (var touch in touches)
        {
            if (!touch.isUnseen)
            {
                fingers.Add(touch);
            }
        }
        foreach (var touch in fingers)
        {
            switch (touch.phase)
            {
                case TouchPhase.Began:
                    pressed.Trigger(touch);
                    break;
                case TouchPhase.Stationary or TouchPhase.Moved:
                    CheckLongPress(touch);
                    if (touch.phase == TouchPhase.Moved && touch.totalDistance > settings.DragBeginThreshold)
                    {
                        SampleDrag(touch);
                    }
                    break;
                case TouchPhase.Released:
                    Release(touch);
                    break;
            }
        }
        UpdatePinch(touches);
    }

    void CheckLongPress(TouchInfo touch)
    {
        // Goes by the straight way from the start, not by the path: a finger that went 30 out and
        // 30 back is at 0 here, while its totalDistance is 60.
        if (settings.CurrentTime - touch.startTime >= settings.HoldTimeThreshold
            && !longPresses.Contains(touch) && Distance(touch) < settings.DragBeginThreshold)
        {
            longPresses.Add(touch);
            longPressed.Trigger(touch);
        }
    }

    /// <summary>The path gets the place of the step before, so that it stays smooth where the finger trembles.</summary>
    void SampleDrag(TouchInfo touch)
    {
        // Only the touchdown is in the path yet. The place added below makes it two, so the drag
        // begins once for each press.
        if (touch.pathPositions.Count == 1)
        {
            dragBegan.Trigger(touch);
        }
        else if (Angle(touch.currentPosition - touch.pathPositions[^1], touch.deltaPosition) >= BackwardAngle)
        {
            // With the path ending at (10, 0), a step from (20, 0) to (15, 0) compares (5, 0) with
            // (-5, 0): 180 degrees, so nothing is added.
            return;
        }
        touch.pathPositions.Add(touch.currentPosition - touch.deltaPosition);
    }

    void Release(TouchInfo touch)
    {
        // Must come before the tap, as the raycast services note at the release what the tap is
        // for.
        released.Trigger(touch);
        if (touch.endTime - touch.startTime < settings.TapTimeThreshold && touch.totalDistance <= settings.DragBeginThreshold)
        {
            tapped.Trigger(touch);
        }
        longPresses.Remove(touch);
    }

    void UpdatePinch(TouchInfo[] touches)
    {
        // A third finger ends the pinch too. A released touch still counts in its own step, so
        // lifting one ends it a step later.
        if (touches.Length != 2)
        {
            if (pinching)
            {
                pinching = false;
                onPinchEnded.Trigger();
            }
            return;
        }
        if (!pinching)
        {
            // Seen fingers must drag first: one of them has to be moving and away from its start.
            // If the first touch is unseen, the pinch begins at once.
            if (!touches[0].isUnseen
                && !Array.Exists(touches, t => t.phase == TouchPhase.Moved && Distance(t) > settings.DragBeginThreshold))
            {
                return;
            }
            pinching = true;
            pinchBegan.Trigger(touches);
            pinchZero = Vector2.Distance(touches[0].currentPosition, touches[1].currentPosition);
        }
        pinchDistance = Vector2.Distance(touches[0].currentPosition, touches[1].currentPosition);
    }

    static float Distance(TouchInfo touch) => Vector2.Distance(touch.startPosition, touch.currentPosition);

    /// <summary>Degrees between two directions, 0 when one of them is none.</summary>
    static float Angle(Vector2 a, Vector2 b)
    {
        float lengths = a.Length() * b.Length();
        // Rounding can bring the quotient just past 1, where Acos would give NaN.
        return lengths < 1e-10f ? 0 : MathF.Acos(Math.Clamp(Vector2.Dot(a, b) / lengths, -1, 1)) * (180 / MathF.PI);
    }
}
