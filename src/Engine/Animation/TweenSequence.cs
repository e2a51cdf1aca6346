namespace Engine;

/// <summary>Tweens one after another or side by side, with pauses and calls between them; itself a tween that can repeat.</summary>
public sealed class TweenSequence : Tween
{
    readonly List<(float Start, Tween? Tween, Action? Call)> parts = [];
    float length, lastStart, reached = -1;

    public TweenSequence(object? target = null) : base(target)
    {
        With(Ease.Linear);
        App.Current.Tweens.Start(this);
    }

    public override float Length => length;

    public TweenSequence Append(Tween tween) => Insert(length, tween);

    /// <summary>Runs beside the tween that was added last.</summary>
    public TweenSequence Join(Tween tween) => Insert(lastStart, tween);

    public TweenSequence Insert(float start, Tween tween)
    {
        App.Current.Tweens.Release(tween);
        Add(start, tween, null);
        length = MathF.Max(length, start + tween.Total);
        lastStart = start;
        return this;
    }

    public TweenSequence Wait(float seconds)
    {
        length += seconds;
        return this;
    }

    public TweenSequence Call(Action call)
    {
        Add(length, null, call);
        return this;
    }

    /// <summary>Passes through all parts between the last time and this one, so that what ends in between stands at its end.</summary>
    protected override void Set(float seconds, float way)
    {
        if (seconds >= reached)
        {
            for (int i = 0; i < parts.Count && parts[i].Start <= seconds; i++)
            {
                var (start, tween, call) = parts[i];
                if (tween != null && start + tween.Total >= reached)
                {
                    tween.Goto(seconds - start);
                }
                else if (start > reached)
                {
                    call?.Invoke();
                }
            }
        }
        else
        {
            for (int i = parts.Count - 1; i >= 0; i--)
            {
                if (parts[i].Tween is { } tween && parts[i].Start <= reached && parts[i].Start + tween.Total > seconds)
                {
                    tween.Goto(MathF.Max(0, seconds - parts[i].Start));
                }
            }
        }
        reached = seconds > 0 ? seconds : -1;
    }

    void Add(float start, Tween? tween, Action? call)
    {
        int at = parts.FindIndex(p => p.Start > start);
        parts.Insert(at < 0 ? parts.Count : at, (start, tween, call));
    }
}
