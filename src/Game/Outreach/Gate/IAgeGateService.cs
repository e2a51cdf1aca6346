namespace Orvane.Outreach;

/// <param name="message">"success" when a grown-up has passed, in any case of the letters.</param>
public delegate void OnAgeGateClosed(string message);

/// <summary>The gate for links that come from outside. It can open over any scene, also over the splash.</summary>
public interface IAgeGateService
{
    GateProperties Properties { get; set; }

    /// <returns>false while one is open: its callback stays.</returns>
    bool ShowAgeGate(OnAgeGateClosed onClosed);
    void BackButton();
}
