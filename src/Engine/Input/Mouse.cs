using System.Numerics;

namespace Engine;

/// <summary>
/// Makes fingers of the mouse, so that all code knows only touches: the left button is finger 0, the right button two fingers
/// mirrored about the press point (a pinch), the middle button two fingers side by side. The wheel pinches under the pointer.
/// </summary>
public sealed class Mouse(Touches touches, Func<Vector2> screenSize)
{
    const float PinchRadius = 60, SideBySide = 12;
    const float WheelNotch = 26;                // pixels that each of the two fingers travels for one notch
    const int WheelSteps = 5;

    Vector2 center;
    int held = -1;
    float wheelRadius, wheelTarget;
    int wheelRest;

    public enum Button { Left, Middle, Right }

    /// <summary>Where the pointer is, also without a button down. Pixels from the bottom left.</summary>
    public Vector2 Position { get; private set; }

    /// <summary>The fingers of now come from the wheel or a further button: they move the view, and what they happen to land on isn't meant.</summary>
    public bool MakesTwoFingers => wheelRest > 0 || held > (int)Button.Left;

    public void Down(Button button, Vector2 position)
    {
        Position = position;
        if (held >= 0)
        {
            return;
        }
        EndWheel();
        held = (int)button;
        center = position;
        touches.Down(0, First(position));
        if (button != Button.Left)
        {
            touches.Down(1, Second(position));
        }
    }

    public void Move(Vector2 position)
    {
        Position = position;
        if (held >= 0)
        {
            touches.Move(0, First(position));
            touches.Move(1, Second(position));
        }
    }

    public void Up(Button button, Vector2 position)
    {
        Position = position;
        if (held == (int)button)
        {
            touches.Up(0, First(position));
            touches.Up(1, Second(position));
            held = -1;
        }
    }

    /// <summary>The window took the fingers away; the button may still be down but means nothing any more.</summary>
    public void Forget()
    {
        held = -1;
        wheelRest = 0;
    }

    /// <summary>Notches away from the user are positive and spread the fingers.</summary>
    public void Wheel(float notches)
    {
        if (held >= 0 || notches == 0)
        {
            return;
        }
        if (wheelRest == 0)
        {
            center = Position;
            wheelRadius = notches > 0 ? PinchRadius : PinchRadius + WheelNotch * WheelSteps;
            wheelTarget = wheelRadius;
            touches.Down(0, center - new Vector2(wheelRadius, 0));
            touches.Down(1, center + new Vector2(wheelRadius, 0));
        }
        wheelTarget = Math.Clamp(wheelTarget + notches * WheelNotch, 8, MathF.Max(screenSize().X, 100));
        wheelRest = WheelSteps + 1;
    }

    internal void Step()
    {
        if (wheelRest == 0)
        {
            return;
        }
        if (--wheelRest == 0)
        {
            wheelRest = 1;
            EndWheel();
            return;
        }
        wheelRadius += (wheelTarget - wheelRadius) / wheelRest;
        touches.Move(0, center - new Vector2(wheelRadius, 0));
        touches.Move(1, center + new Vector2(wheelRadius, 0));
    }

    void EndWheel()
    {
        if (wheelRest > 0)
        {
            wheelRest = 0;
            touches.Up(0, center - new Vector2(wheelRadius, 0));
            touches.Up(1, center + new Vector2(wheelRadius, 0));
        }
    }

    Vector2 First(Vector2 position) => held switch
    {
        (int)Button.Left => position,
        (int)Button.Middle => position - new Vector2(SideBySide, 0),
        _ => position - new Vector2(PinchRadius, 0),
    };

    /// <summary>While pinching, the second finger mirrors the first about the press point.</summary>
    Vector2 Second(Vector2 position) => held == (int)Button.Middle ? position + new Vector2(SideBySide, 0) : 2 * center - First(position);
}
