/*
 * Takes reports of use and drops them, as its virtual methods are empty. The two Send overloads
 * that take a name build an event and pass it to the virtual Send, so a subclass that overrides
 * that one gets these too.
 */
namespace Wrenfield.Core;

/// <summary>Hears what the family uses. This one keeps it to itself.</summary>
public class AnalyticsService
{
    public virtual void LogScreenView(string screenName, string? className) { }
    public virtual void LogAgeGate(AgeGateResult result, string screenLocation) { }
    public virtual void SettingAnalytic(string buttonName, string newValue) { }
    public virtual void Send(AnalyticsEvent analyticsEvent) { }

    public void Send(string name) => Send(new AnalyticsEvent(name));

    public void Send(string name, string parameterName, string value)
    {
        var analyticsEvent = new AnalyticsEvent(name);
        analyticsEvent.Add(parameterName, value);
        Send(analyticsEvent);
    }
}
