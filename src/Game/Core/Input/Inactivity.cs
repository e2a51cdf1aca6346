namespace Orvane;

/// <summary>
/// Tells screens that the child has stopped touching, so that they can nudge: with a wink after a while (CTA), with a spoken hint later (VO).
/// Adding a callback doesn't start the time; the next touch or reset does.
/// </summary>
public sealed class Inactivity : Singleton<Inactivity>
{
    public enum InactivityType { CTA, VO }

    readonly Timer prompt = new(8), voice = new(15);

    bool IsWaitingForInactivity => prompt.Callbacks.Count + voice.Callbacks.Count > 0;

    public void AddInactivityEvent(Action callback, InactivityType type) => TimerOf(type).Callbacks.Add(callback);

    public void RemoveInactivityEvent(Action callback, InactivityType type)
    {
        var callbacks = TimerOf(type).Callbacks;
        if (callbacks.LastIndexOf(callback) is >= 0 and var last)
        {
            callbacks.RemoveAt(last);
        }
    }

    public void ResetInactivityTimer()
    {
        foreach (var timer in (ReadOnlySpan<Timer>)[prompt, voice])
        {
            timer.Due = IsWaitingForInactivity ? App.Clock.Time + timer.Threshold : null;
        }
    }

    protected override void OnTick()
    {
        if (IsWaitingForInactivity && App.Touches.Count > 0)
        {
            ResetInactivityTimer();
        }
        Check(prompt);
        Check(voice);
    }

    Timer TimerOf(InactivityType type) => type == InactivityType.CTA ? prompt : voice;

    void Check(Timer timer)
    {
        if (timer.Due - App.Clock.Time < Clock.StepSeconds / 2)
        {
            timer.Due = IsWaitingForInactivity ? App.Clock.Time + timer.Threshold : null;
            foreach (var callback in timer.Callbacks.ToArray())
            {
                callback();
            }
        }
    }

    sealed class Timer(float threshold)
    {
        public readonly List<Action> Callbacks = [];

        /// <summary>When it calls next; null while it stands still.</summary>
        public double? Due;
        public float Threshold => threshold;
    }
}
