namespace Orvane;

/// <summary>The languages that are offered, in the order in which they are shown.</summary>
public sealed class LanguageList
{
    public List<Language> Languages = [];
}
