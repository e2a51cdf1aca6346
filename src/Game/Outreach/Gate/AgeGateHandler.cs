namespace Orvane.Outreach;

/// <summary>Asks the same question as the gate of the menus, in a look of its own: nobody knows what the child sees when a link comes.</summary>
public sealed class AgeGateHandler : Singleton<AgeGateHandler>, IAgeGateService
{
    GateProperties? ownProperties;
    OnAgeGateClosed? _closeDelegate;
    AgeGate? gate;

    /// <summary>As long as nobody sets them, they speak the language of the moment.</summary>
    public GateProperties Properties { get => ownProperties ?? new(); set => ownProperties = value; }

    public bool ShowAgeGate(OnAgeGateClosed onClosed)
    {
        if (gate is { IsAlive: true })
        {
            return false;
        }
        gate = App.Assets.Load<Template>("Templates/Gate/LinkGate")?.Instantiate(Object).Get<AgeGate>();
        if (gate == null)
        {
            Log.Error("AgeGateHandler::ShowAgeGate - there is no gate, so the link stays closed");
            return false;
        }
        _closeDelegate = onClosed;
        gate.Object.Get<GateLook>()?.Show(Properties);
        gate.Show(() => OnGateClosed("success"), () => OnGateClosed("failed"), () => OnGateClosed("closed"));
        return true;
    }

    public void BackButton() => gate?.ExitAgeGateButton();

    /// <summary>The gate is free again before anyone hears of it: what a link does may fail.</summary>
    void OnGateClosed(string message)
    {
        var closed = _closeDelegate;
        (gate, _closeDelegate) = (null, null);
        try
        {
            closed?.Invoke(message);
        }
        catch (Exception error)
        {
            Log.Exception(error, "AgeGateHandler::OnGateClosed - what followed the gate failed");
        }
    }
}
