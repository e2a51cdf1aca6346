namespace Engine;

/// <summary>
/// The program's clocks. Logic counts fixed steps, so that a prop behaves alike on every machine;
/// real time and the date come from the time provider, which a test replaces.
/// </summary>
public sealed class Clock(TimeProvider provider)
{
    public const int StepsPerSecond = 60;
    public const float StepSeconds = 1f / StepsPerSecond;

    readonly long start = provider.GetTimestamp();

    /// <summary>What a slow pace has saved up of the next step.</summary>
    float saved;

    /// <summary>
    /// How fast time passes in the scenes: every step at 1, every tenth at 0.1, none at 0. What outlives the scenes goes on as ever.
    /// </summary>
    public float Pace { get; set; } = 1;

    /// <summary>In this step the scenes hold still.</summary>
    public bool StandsStill { get; private set; }

    /// <summary>Steps since the start, also those in which the scenes held still.</summary>
    public long Frame { get; private set; }

    /// <summary>Seconds since the start by these.</summary>
    public double Uptime => Frame / (double)StepsPerSecond;

    /// <summary>Steps since the start.</summary>
    public long Step { get; private set; }

    /// <summary>Seconds of logic since the start: a whole number of steps.</summary>
    public double Time => Step / (double)StepsPerSecond;

    /// <summary>Length of a step in seconds.</summary>
    public float Delta => StepSeconds;

    /// <summary>Seconds on the wall between the last two pictures: more than a step's on a machine that can't keep up.</summary>
    public float FrameSeconds { get; set; } = StepSeconds;

    /// <summary>Seconds of work in the last frame, and those of them that went into its picture. Zeros where nobody draws.</summary>
    public (float All, float Drawing) FrameWork { get; set; }

    /// <summary>Seconds on the wall since the start, also while the program stands still.</summary>
    public double RealTime => provider.GetElapsedTime(start).TotalSeconds;

    public DateTime Now => provider.GetLocalNow().DateTime;
    public DateTime UtcNow => provider.GetUtcNow().UtcDateTime;

    internal void Advance()
    {
        Frame++;
        saved = MathF.Min(saved + Pace, 1);
        StandsStill = saved < .999f;
        if (!StandsStill)
        {
            saved = 0;
            Step++;
        }
    }
}
