/*
 * Turns taps and calls from props into a swing that runs over several ticks. OpenDoor and
 * CloseDoor both go through Swing, which picks a motion, sets the state and announces the start;
 * OnTick then moves animationT, poses the pivots and announces the arrival. State, motion and
 * animationT belong together: CalculateDoorT reads all three while the door moves.
 */
namespace Orvane.Playset;

/// <summary>
/// A door, lid or hatch that its props open and shut, also in mid-swing. It stands beside its sound player, which needs "open" and "close".
/// </summary>
public sealed class DoorContainer : Component
{
    const string OpenSound = "open", CloseSound = "close";

    public enum State { Open, Opening, Closed, Closing }

    public List<TappableInteractable> triggers = [];
    public List<DoorPivot> doorPivots = [];

    /// <summary>Motions of its own; each swing takes one by chance. Without any it swings evenly.</summary>
    public List<DoorAnimation> openDoorAnimations = [], closeDoorAnimations = [];

    /// <summary>Swings a second.</summary>
    public float defaultSpeed = 3;
    public State state = State.Closed;

    readonly EventSlot OnOpening = new(), OnOpened = new(), OnClosing = new(), OnClosed = new();
    /// <summary>
    /// Null for an even swing at defaultSpeed. Only Swing sets it, so it outlasts the arrival.
    /// </summary>
    DoorAnimation? motion;
    /// <summary>
    /// Progress of the swing, not the angle: it counts up while opening and down while closing.
    /// </summary>
    float animationT;

    public IEventRegister Opening => OnOpening;
    public IEventRegister Opened => OnOpened;
    public IEventRegister Closing => OnClosing;
    public IEventRegister Closed => OnClosed;
    public State CurrentState => state;

    /// <summary>From 0, shut, to 1, open.</summary>
    public float AnimationT => animationT;

    public void OpenDoor() => Swing(State.Opening, from: State.Closed, back: State.Closing, openDoorAnimations, OpenSound, OnOpening);
    public void CloseDoor() => Swing(State.Closing, from: State.Open, back: State.Opening, closeDoorAnimations, CloseSound, OnClosing);

    /// <summary>How far it stands open. A lively motion swings beyond 0 and 1.</summary>
    public float CalculateDoorT() => state switch
    {
        State.Open => 1,
        State.Closed => 0,
        State.Opening => motion?.EvaluateAnimation(animationT) ?? Ease.SmoothStep(animationT),
        _ => 1 - motion?.EvaluateAnimation(1 - animationT) ?? Ease.SmoothStep(animationT),
    };

    /// <summary>
    /// A swing from rest doesn't set it, so it must fit the authored state: an open door at 0 would
    /// be shut in its first closing tick.
    /// </summary>
    protected override void OnCreate() => animationT = state == State.Open ? 1 : 0;

    protected override void OnBegin() => triggers.AddTapListener(OnTapped);

    protected override void OnTick()
    {
        if (state is State.Open or State.Closed)
        {
            return;
        }
        float way = App.Clock.Delta * (motion?.speed ?? defaultSpeed);
        animationT = Math.Clamp(animationT + (state == State.Opening ? way : -way), 0, 1);
        EventSlot? arrived = null;
        // Clamp returns the bound itself, so the exact comparison holds.
        if (state == State.Opening && animationT == 1)
        {
            (state, arrived) = (State.Open, OnOpened);
        }
        else if (state == State.Closing && animationT == 0)
        {
            (state, arrived) = (State.Closed, OnClosed);
        }
        foreach (var pivot in doorPivots)
        {
            pivot.SetRotationT(CalculateDoorT());
        }
        // Last, so that listeners find the pivots in their final pose and may start the next
        // swing.
        arrived?.Trigger();
    }

    void OnTapped()
    {
        if (state is State.Open or State.Opening)
        {
            CloseDoor();
        }
        else
        {
            OpenDoor();
        }
    }

    void Swing(State to, State from, State back, List<DoorAnimation> motions, string sound, EventSlot begins)
    {
        // Turned round in mid-swing: CalculateDoorT must run before state and motion change, and a
        // lively motion may give 1.1, hence the clamp.
        if (state == back)
        {
            (animationT, motion) = (Math.Clamp(CalculateDoorT(), 0, 1), null);
        }
        else if (state == from)
        {
            motion = motions.Count > 0 ? motions[App.Random.Next(motions.Count)] : null;
        }
        else
        {
            // Already there or on its way: no sound, no event.
            return;
        }
        Object.Sounds?.Play(sound);
        state = to;
        begins.Trigger();
    }
}
