using System.Numerics;

namespace Engine;

/// <summary>
/// Makes fingers of the mouse, so that all code knows only touches: the left button is finger 0, the right button two fingers mirrored about
/// the press point (a pinch that opens to the right and upwards), the middle button two fingers side by side. The wheel pinches under the pointer.
/// Pairs touch down only once the mouse moves: so a middle click is a quick tap of two fingers however slow it was, and a right click is nothing.
/// </summary>
public sealed class Mouse(Touches touches, Func<Vector2> screenSize)
{
    const float PinchRadius = 190, LeastRadius = 8, SideBySide = 12, Tremble = 8;
    const float WheelNotch = 26;                // pixels that each of the two fingers travels for one notch, in a window of the usual width
    const float UsualWidth = 1920;

    /// <summary>Longer than a tap, or a slight turn of the wheel would pass for one.</summary>
    const int WheelSteps = 8;

    Button? held;
    bool isPairDown;
    Vector2 center;
    float wheelRadius, wheelTarget;
    int wheelRest;

    public enum Button { Left, Middle, Right }

    /// <summary>Where the pointer is, also without a button down. Pixels from the bottom left.</summary>
    public Vector2 Position { get; private set; }

    /// <summary>Without a mouse, never.</summary>
    public bool IsInWindow { get; private set; }

    /// <summary>
    /// The fingers of now come from the wheel or a further button: they move the view, and what they happen to land on isn't meant.
    /// </summary>
    public bool MakesTwoFingers => touches.TryGet(0, out var finger) && finger.IsUnseen;

    /// <summary>For the few things that a further button does by itself, under the pointer.</summary>
    public bool IsHeld(Button button) => held == button;

    public void Down(Button button, Vector2 position)
    {
        Position = position;
        if (held != null)
        {
            return;
        }
        EndWheel();
        (held, center, isPairDown) = (button, position, false);
        if (button == Button.Left)
        {
            touches.Down(0, position);
        }
    }

    public void Move(Vector2 position)
    {
        (Position, IsInWindow) = (position, true);
        if (held == Button.Left)
        {
            touches.Move(0, position);
        }
        else if (held != null && (isPairDown || Vector2.Distance(center, position) > Tremble))
        {
            HoldPair();
            MovePair(held == Button.Middle ? position : center, RadiusAt(position));
        }
    }

    public void Up(Button button, Vector2 position)
    {
        if (held != button)
        {
            return;
        }
        Move(position);
        if (button == Button.Left)
        {
            touches.Up(0, position);
        }
        else if (isPairDown)
        {
            LiftPair(button == Button.Middle ? position : center, RadiusAt(position));
        }
        else if (button == Button.Middle)
        {
            HoldPair();
            LiftPair(center, SideBySide);
        }
        held = null;
    }

    public void Leave() => IsInWindow = false;

    /// <summary>The window took the fingers away; the button may still be down but means nothing any more.</summary>
    public void Forget() => (held, wheelRest) = (null, 0);

    /// <summary>Notches away from the user are positive and spread the fingers.</summary>
    public void Wheel(float notches)
    {
        if (held != null || notches == 0)
        {
            return;
        }
        float width = screenSize().X, dense = MathF.Max(width / UsualWidth, 1);        // what is zoomed has more pixels there too
        float most = MathF.Max(width, 2 * PinchRadius), way = notches * WheelNotch * dense;
        if (wheelTarget + way < LeastRadius || wheelTarget + way > most)
        {
            EndWheel();         // the fingers can't go further: they take a new grip
        }
        if (wheelRest == 0)
        {
            (center, wheelRadius, wheelTarget) = (Position, PinchRadius * dense, PinchRadius * dense);
            PutPairDown(wheelRadius);
        }
        wheelTarget = Math.Clamp(wheelTarget + way, LeastRadius, most);
        wheelRest = WheelSteps + 1;
    }

    internal void Step()
    {
        if (wheelRest == 1)
        {
            EndWheel();
        }
        else if (wheelRest > 1)
        {
            wheelRadius += (wheelTarget - wheelRadius) / --wheelRest;
            MovePair(center, wheelRadius);
        }
    }

    float RadiusAt(Vector2 position) =>
        held == Button.Middle ? SideBySide : MathF.Max(LeastRadius, PinchRadius + Vector2.Dot(position - center, Vector2.One));

    void EndWheel()
    {
        if (wheelRest > 0)
        {
            wheelRest = 0;
            LiftPair(center, wheelTarget);
        }
    }

    void HoldPair()
    {
        if (!isPairDown)
        {
            isPairDown = true;
            PutPairDown(RadiusAt(center));
        }
    }

    void PutPairDown(float radius)
    {
        touches.Down(0, center - new Vector2(radius, 0), isUnseen: true);
        touches.Down(1, center + new Vector2(radius, 0), isUnseen: true);
    }

    void MovePair(Vector2 middle, float radius)
    {
        touches.Move(0, middle - new Vector2(radius, 0));
        touches.Move(1, middle + new Vector2(radius, 0));
    }

    void LiftPair(Vector2 middle, float radius)
    {
        touches.Up(0, middle - new Vector2(radius, 0));
        touches.Up(1, middle + new Vector2(radius, 0));
    }
}
