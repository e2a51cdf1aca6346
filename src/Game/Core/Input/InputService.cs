/*
 * Keeps one record for each finger id and changes it in place. Update first ends the touches
 * released in the step before, then starts or follows the fingers that are reported now;
 * ActiveTouches picks out the records that are not ended. A release thus stays visible from one
 * Update to the next, and readers have to act on it in that time. Ended records are used again
 * when the same id touches down, until ClearTouches drops them.
 */
using System.Runtime.InteropServices;

namespace Wrenfield.Inputs.Services;

/// <summary>Reads the fingers of each step into their records.</summary>
public sealed class InputService : IInputService, IUpdatable
{
    /// <summary>
    /// Compared with a squared length: a step shorter than 0.00001 counts as standing still.
    /// </summary>
    const float NoMove = 1e-10f;

    readonly List<TouchInfo> touches = [];
    readonly List<TouchInfo> active = new(5);

    /// <summary>Stays the same array while the same fingers are down: it is asked for in every step.</summary>
    TouchInfo[] handedOut = [];

    public TouchInfo[] ActiveTouches
    {
        get
        {
            active.Clear();
            foreach (var touch in touches)
            {
                if (touch.phase != TouchPhase.Ended)
                {
                    active.Add(touch);
                }
            }
            // Only the records and their order decide, not their phases. A change makes a new
            // array, so a caller that loops over the old one isn't disturbed.
            return handedOut.AsSpan().SequenceEqual(CollectionsMarshal.AsSpan(active)) ? handedOut : handedOut = [.. active];
        }
    }

    public TouchInfo GetTouch(int index) => Find(index) ?? throw new KeyNotFoundException($"InputService::GetTouch - finger {index} was never seen");

    public TouchInfo CreateTouch(int pointerId, Vector2 position) => StartTouch(pointerId, position);

    public void ClearTouches() => touches.Clear();

    public void Update()
    {
        // Must come before the fingers are read, or a release of this step would end before anyone
        // sees it.
        foreach (var touch in touches)
        {
            if (touch.phase == TouchPhase.Released)
            {
                touch.phase = TouchPhase.Ended;
            }
        }
        var fingers = App.Current.Touches.Current;
        for (int i = 0; i < fingers.Count; i++)
        {
            var finger = fingers[i];
            if (finger.Phase == FingerPhase.Began)
            {
                StartTouch(finger.Id, finger.Position, finger.IsUnseen);
            }
            else if (Find(finger.Id) is { phase: not TouchPhase.Ended } touch)          // else the records were cleared while it was down
            {
                Follow(touch, finger);
            }
        }
    }

    /// <summary>The time of the steps: a picture that is slow to draw must not turn a tap into a long press.</summary>
    static float Now => (float)App.Current.Clock.Time;

    TouchInfo? Find(int index)
    {
        foreach (var touch in touches)
        {
            if (touch.index == index)
            {
                return touch;
            }
        }
        return null;
    }

    TouchInfo StartTouch(int index, Vector2 position, bool isUnseen = false)
    {
        var touch = Find(index);
        if (touch == null)
        {
            touches.Add(touch = new TouchInfo { index = index });
        }
        // A known finger's old record is started over; only endTime and endPosition keep their
        // values until the next release.
        touch.startTime = Now;
        touch.phase = TouchPhase.Began;
        touch.isUnseen = isUnseen;
        touch.startPosition = touch.currentPosition = position;
        touch.deltaPosition = Vector2.Zero;
        touch.totalDistance = 0;
        touch.pathPositions.Clear();
        // A path of one place is how the gesture service knows that no drag has begun.
        touch.pathPositions.Add(position);
        return touch;
    }

    static void Follow(TouchInfo touch, in Finger finger)
    {
        if (finger.IsOver)
        {
            ReleaseTouch(touch, finger.Position);
        }
        else
        {
            SetTouchPosition(touch, finger.Position);
        }
    }

    static void ReleaseTouch(TouchInfo touch, Vector2 position)
    {
        // currentPosition and totalDistance stay as the step before left them; the last place goes
        // only to endPosition and the path.
        touch.endTime = Now;
        touch.endPosition = position;
        touch.pathPositions.Add(position);
        touch.phase = TouchPhase.Released;
    }

    static void SetTouchPosition(TouchInfo touch, Vector2 position)
    {
        touch.deltaPosition = position - touch.currentPosition;
        touch.currentPosition = position;
        touch.phase = touch.deltaPosition.LengthSquared() < NoMove ? TouchPhase.Stationary : TouchPhase.Moved;
        // The length of the whole way: 3 right and 3 left make 6, though the finger is back where
        // it was.
        touch.totalDistance += touch.deltaPosition.Length();
    }
}
