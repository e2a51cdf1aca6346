namespace Orvane.Playset.Mistwold;

/// <summary>Tells the giant that the boat passes.</summary>
public sealed class BoatTrigger : Component
{
    const string TriggerName = "BoatTrigger";

    protected override void OnVolumeEnter(Collider other)
    {
        if (other.Object.Name == TriggerName)
        {
            MistwoldEvent.Send(MistwoldEvent.BoatEvent);
        }
    }
}
