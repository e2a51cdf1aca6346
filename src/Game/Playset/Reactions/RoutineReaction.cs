namespace Orvane.Playset;

/// <summary>A prop that answers a tap with a routine; it hears no further one until that has ended.</summary>
public abstract class RoutineReaction : TappableInteractable
{
    Routine? answer;

    protected bool IsRunning => answer is { IsRunning: true };

    public override void OnTapped()
    {
        base.OnTapped();
        if (!IsRunning)
        {
            answer = StartRoutine(Answer());
        }
    }

    protected abstract IEnumerator Answer();
}
