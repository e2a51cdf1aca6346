using System.Numerics;

namespace Engine;

public enum Repeat
{
    /// <summary>Every run begins where the first did.</summary>
    Restart,

    /// <summary>There and back.</summary>
    PingPong,

    /// <summary>Every run begins where the one before ended.</summary>
    Further,
}

/// <summary>
/// A change over time: a move, a fade, or a <see cref="TweenSequence"/> of them. It starts by itself in the next round of tweens
/// and belongs to a target: when that is destroyed the tween ends in silence.
/// </summary>
public abstract partial class Tween(object? target)
{
    /// <summary>A sum of steps may fall short of the whole second by this much.</summary>
    const float Rounding = 1e-4f;

    Func<float, float> ease = Ease.Default;
    Action? updated, completed, killed;
    Repeat repeat;
    int runs = 1;
    float time, delay;
    bool begun;

    public object? Target { get; } = target;
    public bool IsRunning { get; internal set; }
    public bool IsPaused { get; private set; }

    /// <summary>Seconds of one run.</summary>
    public abstract float Length { get; }

    internal float Total => runs < 0 ? float.PositiveInfinity : delay + Length * runs;

    /// <summary>Leads any value to a goal.</summary>
    public static Tween To(object? target, Func<float> get, Action<float> set, float goal, float seconds) =>
        Start(new ValueTween<float>(target, get, set, _ => goal, float.Lerp, seconds));
    public static Tween To(object? target, Func<Vector2> get, Action<Vector2> set, Vector2 goal, float seconds) =>
        Start(new ValueTween<Vector2>(target, get, set, _ => goal, Vector2.Lerp, seconds));
    public static Tween To(object? target, Func<Vector3> get, Action<Vector3> set, Vector3 goal, float seconds) =>
        Start(new ValueTween<Vector3>(target, get, set, _ => goal, Vector3.Lerp, seconds));
    public static Tween To(object? target, Func<Color> get, Action<Color> set, Color goal, float seconds) =>
        Start(new ValueTween<Color>(target, get, set, _ => goal, Color.Lerp, seconds));

    internal static Tween Start(Tween tween)
    {
        App.Current.Tweens.Start(tween);
        return tween;
    }

    public Tween With(Func<float, float> ease)
    {
        this.ease = ease;
        return this;
    }

    /// <summary>Waits before the first run.</summary>
    public Tween After(float seconds)
    {
        delay = seconds;
        return this;
    }

    /// <summary>Repeats the tween; for ever when <paramref name="runs"/> is -1.</summary>
    public Tween Repeated(int runs = -1, Repeat repeat = Repeat.Restart)
    {
        (this.runs, this.repeat) = (runs, repeat);
        return this;
    }

    /// <summary>Calls with every step of the tween, beside what was added before.</summary>
    public Tween OnUpdate(Action call)
    {
        updated += call;
        return this;
    }

    /// <summary>Calls once it has run to its end.</summary>
    public Tween Then(Action call)
    {
        completed += call;
        return this;
    }

    public Tween OnKill(Action call)
    {
        killed += call;
        return this;
    }

    public void Pause() => IsPaused = true;

    /// <summary>Goes on after a pause.</summary>
    public void Play()
    {
        IsPaused = false;
        App.Current.Tweens.Start(this);
    }

    /// <summary>Back to the beginning, where it stands still.</summary>
    public void Rewind()
    {
        Goto(0);
        Pause();
    }

    public void Restart()
    {
        Goto(0);
        Play();
    }

    /// <summary>Ends it where it is, or at its goal; then its last call is made too.</summary>
    public void Kill(bool complete = false)
    {
        if (!IsRunning)
        {
            return;
        }
        IsRunning = false;
        if (complete && runs > 0)
        {
            Goto(Total);
            completed?.Invoke();
        }
        killed?.Invoke();
    }

    internal void Step(float seconds)
    {
        Goto(time + seconds);
        updated?.Invoke();
        if (time >= Total - Rounding && IsRunning)
        {
            IsRunning = false;
            completed?.Invoke();
        }
    }

    /// <summary>Puts everything where it is at that time, forwards or back.</summary>
    internal void Goto(float to)
    {
        int before = RunAt(time, out _), now = RunAt(to, out float within);
        time = MathF.Min(to, Total);
        if (!begun)
        {
            if (to < delay - Rounding)          // what has no length ends in this very step, or is never shown
            {
                return;
            }
            begun = true;
            Begin();
        }
        if (now > before && repeat == Repeat.Restart)
        {
            Show(Length, 0);            // the old run to its end, then back to where all runs begin
            Show(0, 0);
        }
        Show(repeat == Repeat.PingPong && now % 2 == 1 ? Length - within : within, repeat == Repeat.Further ? now : 0);
    }

    /// <summary>The first run starts: notes where the target is now.</summary>
    protected virtual void Begin() { }

    /// <summary>Shows the state at a time of a run.</summary>
    /// <param name="seconds">Time in the run.</param>
    /// <param name="way">The eased share of the way, whole runs that lie behind added.</param>
    protected abstract void Set(float seconds, float way);

    void Show(float seconds, int run) => Set(seconds, run + ease(Length > 0 ? seconds / Length : 1));

    int RunAt(float at, out float within)
    {
        float running = MathF.Max(0, at - delay);
        int run = Length > 0 ? (int)((running + Rounding) / Length) : 0;
        if (runs > 0 && run >= runs)
        {
            run = runs - 1;
            within = Length;
            return run;
        }
        within = MathF.Max(0, running - run * Length);
        return run;
    }
}
