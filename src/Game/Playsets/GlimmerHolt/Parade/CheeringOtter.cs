namespace Orvane.Playset.Glimmerholt;

/// <summary>Some of the family can't stand still while a parade is on.</summary>
public sealed class CheeringOtter : Component
{
    public TappableInteractable[] otters = [];

    RedCarpet? carpet;
    double next;

    protected override void OnBegin() => carpet = App.Scenes.Find<RedCarpet>();

    protected override void OnTick()
    {
        if (carpet is { State: RedCarpet.ParadeState.ON } && App.Clock.Time > next)
        {
            next = App.Clock.Time + .5 + App.Random.NextSingle() * .6;
            otters[App.Random.Next(otters.Length)].OnTapped();
        }
    }
}
