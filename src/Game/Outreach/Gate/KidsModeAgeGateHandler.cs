namespace Orvane.Outreach;

/// <summary>The gate of devices made for children, which ask for the parents' own number. No desktop has one, so it never opens.</summary>
public sealed class KidsModeAgeGateHandler : Singleton<KidsModeAgeGateHandler>, IAgeGateService
{
    public GateProperties Properties { get; set; } = new();

    public bool ShowAgeGate(OnAgeGateClosed onClosed)
    {
        Log.Info("[KidsModeAgeGateHandler::ShowAgeGate] - Not supported");
        return false;
    }

    /// <summary>The device sees to it.</summary>
    public void BackButton() { }
}
