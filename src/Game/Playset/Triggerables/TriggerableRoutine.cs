namespace Orvane.Playset;

/// <summary>Answers with a routine; a tap on any of its props changes nothing until that has ended.</summary>
public abstract class TriggerableRoutine : TriggerableObject
{
    Routine? answer;

    public override void Trigger()
    {
        if (answer is not { IsRunning: true })
        {
            answer = StartRoutine(Answer());
        }
    }

    protected abstract IEnumerator Answer();
}
