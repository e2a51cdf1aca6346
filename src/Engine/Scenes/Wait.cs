namespace Engine;

/// <summary>When a routine began to wait.</summary>
public readonly record struct WaitStart(double Time, double RealTime, Clock Clock)
{
    public double Elapsed => Clock.Time - Time;
    public double RealElapsed => Clock.RealTime - RealTime;
}

/// <summary>
/// What a routine can yield. The simplest wait is <c>yield return null</c>: until the next step.
/// A wait keeps nothing of the routine that uses it, so one object serves again and again.
/// </summary>
public abstract class Wait
{
    public static readonly Wait EndOfFrame = new Condition(static (in WaitStart _) => true) { Phase = RoutinePhase.EndOfFrame };
    public static readonly Wait PhysicsStep = new Condition(static (in WaitStart _) => true) { Phase = RoutinePhase.Physics };

    internal RoutinePhase Phase { get; private init; } = RoutinePhase.Step;

    /// <summary>Asked once a step.</summary>
    protected internal abstract bool IsOver(in WaitStart start);

    /// <summary>Seconds of the program's own time.</summary>
    public static Wait Seconds(float seconds) => new Condition((in WaitStart start) => start.Elapsed >= seconds - Clock.StepSeconds / 100);

    /// <summary>Seconds on the wall.</summary>
    public static Wait RealSeconds(float seconds) => new Condition((in WaitStart start) => start.RealElapsed >= seconds);

    public static Wait Until(Func<bool> condition) => new Condition((in WaitStart _) => condition());
    public static Wait While(Func<bool> condition) => new Condition((in WaitStart _) => !condition());
    public static Wait For(Task task) => new Condition((in WaitStart _) => task.IsCompleted);

    delegate bool Test(in WaitStart start);

    sealed class Condition(Test test) : Wait
    {
        protected internal override bool IsOver(in WaitStart start) => test(start);
    }
}

enum RoutinePhase { Step, Physics, EndOfFrame }
