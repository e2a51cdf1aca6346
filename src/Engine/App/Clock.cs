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

    /// <summary>Steps since the start.</summary>
    public long Step { get; private set; }

    /// <summary>Seconds of logic since the start: a whole number of steps.</summary>
    public double Time => Step / (double)StepsPerSecond;

    /// <summary>Length of a step in seconds.</summary>
    public float Delta => StepSeconds;

    /// <summary>Seconds on the wall between the last two pictures: more than a step's on a machine that can't keep up.</summary>
    public float FrameSeconds { get; set; } = StepSeconds;

    /// <summary>Seconds on the wall since the start, also while the program stands still.</summary>
    public double RealTime => provider.GetElapsedTime(start).TotalSeconds;

    public DateTime Now => provider.GetLocalNow().DateTime;
    public DateTime UtcNow => provider.GetUtcNow().UtcDateTime;

    internal void Advance() => Step++;
}
