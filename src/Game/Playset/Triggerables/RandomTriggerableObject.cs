namespace Orvane.Playset;

/// <summary>Fires one of its members by chance, and none again before all had their turn.</summary>
public sealed class RandomTriggerableObject : TriggerableObject
{
    public TriggerableObject[] triggerables = [];

    readonly List<TriggerableObject> waiting = [];

    public override void Trigger()
    {
        if (waiting.Count == 0)
        {
            waiting.AddRange(triggerables);
            waiting.Shuffle();
        }
        if (waiting is [.., var next])
        {
            waiting.RemoveAt(waiting.Count - 1);
            next.Trigger();
        }
    }
}
