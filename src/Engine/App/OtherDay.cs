namespace Engine;

/// <summary>The system's time, but begun on another day: for what changes with the calendar.</summary>
public sealed class OtherDay(DateOnly today) : TimeProvider
{
    readonly TimeSpan shift = today.ToDateTime(TimeOnly.MinValue) - DateTime.Today;

    public override DateTimeOffset GetUtcNow() => base.GetUtcNow() + shift;
}
