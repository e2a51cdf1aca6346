namespace Orvane.Playset.Glimmerholt;

/// <summary>Now and then one of these stirs by itself, without a sound, as if it had been tapped.</summary>
public sealed class Fidgets : Component
{
    public Animator[] things = [];

    /// <summary>Seconds between two of them.</summary>
    public float shortest = 2, longest = 5;

    double next;

    protected override void OnBegin() => Rest();

    protected override void OnTick()
    {
        if (App.Clock.Time > next)
        {
            Rest();
            if (things[App.Random.Next(things.Length)] is { IsAlive: true, IsActive: true } thing)
            {
                thing.SetTrigger("Tapped");
            }
        }
    }

    void Rest() => next = App.Clock.Time + float.Lerp(shortest, longest, App.Random.NextSingle());
}
