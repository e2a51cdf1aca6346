namespace Wrenfield.Localisation;

/// <summary>A string in all languages that it has.</summary>
public sealed class StringItemDefinition(string key)
{
    public string Key => key;

    /// <summary>By the locale's identifier.</summary>
    public Dictionary<string, string> Translations { get; } = [];

    public override string ToString() => key;
}
