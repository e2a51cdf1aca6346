namespace Wrenfield.Core;

/// <summary>Something that happened, with what is worth knowing about it, all as text.</summary>
public sealed class AnalyticsEvent(string name)
{
    public string Name { get; } = name;
    public Dictionary<string, string> Values { get; } = [];

    /// <summary>Sets a parameter, in place of an earlier one of the name.</summary>
    public void Add(string key, string value) => Values[key] = value;
}
