namespace Engine;

/// <summary>Motions one after another or side by side, with pauses and calls between them; itself a motion that can repeat.</summary>
public sealed class MotionSequence : Motion
{
    readonly List<(float Start, Motion? Motion, Action? Call)> parts = [];
    float length, lastStart, reached = -1;

    public MotionSequence(object? target = null) : base(target)
    {
        With(Ease.Linear);
        App.Current.Motions.Start(this);
    }

    public override float Length => length;

    public MotionSequence Append(Motion motion) => Insert(length, motion);

    /// <summary>Runs beside the motion that was added last.</summary>
    public MotionSequence Join(Motion motion) => Insert(lastStart, motion);

    public MotionSequence Insert(float start, Motion motion)
    {
        App.Current.Motions.Release(motion);
        Add(start, motion, null);
        length = MathF.Max(length, start + motion.Total);
        lastStart = start;
        return this;
    }

    public MotionSequence Wait(float seconds)
    {
        length += seconds;
        return this;
    }

    public MotionSequence Call(Action call)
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
                var (start, motion, call) = parts[i];
                if (motion != null && start + motion.Total >= reached)
                {
                    motion.Goto(seconds - start);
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
                if (parts[i].Motion is { } motion && parts[i].Start <= reached && parts[i].Start + motion.Total > seconds)
                {
                    motion.Goto(MathF.Max(0, seconds - parts[i].Start));
                }
            }
        }
        reached = seconds > 0 ? seconds : -1;
    }

    void Add(float start, Motion? motion, Action? call)
    {
        int at = parts.FindIndex(p => p.Start > start);
        parts.Insert(at < 0 ? parts.Count : at, (start, motion, call));
    }
}
