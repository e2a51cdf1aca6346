namespace Wrenfield.Localisation;

/// <summary>For tables with a language as their key.</summary>
public sealed class SystemLanguageComparer : IEqualityComparer<SystemLanguage>
{
    public static SystemLanguageComparer Instance { get; } = new();

    public bool Equals(SystemLanguage x, SystemLanguage y) => x == y;
    public int GetHashCode(SystemLanguage language) => (int)language;
}
