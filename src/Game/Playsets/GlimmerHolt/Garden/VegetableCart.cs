namespace Orvane.Playset.Glimmerholt;

/// <summary>Takes what was picked, and gives way a little under each vegetable.</summary>
public sealed class VegetableCart : Component
{
    public TriggerableSquash triggerableSquash = null!;
    public Transform[] dropPositions = [];

    public Transform[] DropPositions => dropPositions;

    public void DroppedIntoCart() => triggerableSquash.Trigger();
}
