namespace Orvane.Playset;

/// <summary>A prop that a tap sets going for a while; it hears no further one until it rests.</summary>
public abstract class TimedReaction : TappableInteractable
{
    float time;

    protected bool IsRunning { get; private set; }

    /// <summary>How long it goes on.</summary>
    protected abstract float Seconds { get; }

    /// <summary>What the sound player has for it; empty for silence.</summary>
    protected virtual string SoundId => "";

    public override void OnTapped()
    {
        base.OnTapped();
        if (IsRunning)
        {
            return;
        }
        if (SoundId != "")
        {
            Object.Sounds?.Play(SoundId);
        }
        (IsRunning, time) = (true, 0);
        Begin();
    }

    protected override void OnTick()
    {
        if (!IsRunning)
        {
            return;
        }
        Show(time / Seconds);
        time += App.Clock.Delta;
        if (time >= Seconds)
        {
            IsRunning = false;
            Rest();
        }
    }

    protected virtual void Begin() { }

    /// <param name="share">Of its time, from 0 to 1.</param>
    protected abstract void Show(float share);

    /// <summary>Back to where it stood.</summary>
    protected abstract void Rest();
}
