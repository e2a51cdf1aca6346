using System.Globalization;

namespace Backend.Wrenfield;

/// <summary>
/// Stands where others have a server that watches: it keeps events and properties in memory, for developers, and sends nothing anywhere.
/// Its values come from a file of the content.
/// </summary>
public sealed class LocalBackend
{
    public const string ValuesPath = "Data/Config/BackendValues";
    const int MostEvents = 1000;

    readonly Queue<AnalyticsEvent> events = new();
    OrderedDictionary<string, string> values = [];
    IReadOnlyDictionary<string, object> defaults = new Dictionary<string, object>();

    /// <summary>The newest events, screen views among them.</summary>
    public IReadOnlyCollection<AnalyticsEvent> Events => events;
    public Dictionary<string, string> UserProperties { get; } = [];
    public IEnumerable<string> Keys => values.Keys.Union(defaults.Keys);

    public void LogEvent(AnalyticsEvent analyticsEvent)
    {
        events.Enqueue(analyticsEvent);
        if (events.Count > MostEvents)
        {
            events.Dequeue();
        }
    }

    /// <summary>What holds as long as no fetch has brought another value.</summary>
    public void SetDefaults(IReadOnlyDictionary<string, object> values) => defaults = values;

    /// <summary>Reads all values afresh; a damaged file throws and changes nothing.</summary>
    public void Fetch()
    {
        if (App.Current.Assets.Load<string>(ValuesPath) is { } text)
        {
            values = RemoteConfigText.ReadTexts(text);
        }
    }

    public string GetText(string key) =>
        values.GetValueOrDefault(key) ?? Convert.ToString(defaults.GetValueOrDefault(key), CultureInfo.InvariantCulture) ?? "";
    public long GetInteger(string key) => long.TryParse(GetText(key), CultureInfo.InvariantCulture, out long whole) ? whole : (long)GetNumber(key);
    public double GetNumber(string key) => double.TryParse(GetText(key), CultureInfo.InvariantCulture, out double number) ? number : 0;
    public bool GetFlag(string key) => bool.TryParse(GetText(key), out bool flag) && flag;
}
