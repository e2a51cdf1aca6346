namespace Wrenfield.Localisation;

/// <summary>A language that a set of strings is written in.</summary>
/// <param name="UniqueIdentifier">Names it in the strings: "EN".</param>
/// <param name="LanguageString">What it is called on the screen.</param>
/// <param name="Locales">The cultures that it serves: "en-US", "en-GB".</param>
public sealed record LocaleDefinition(string UniqueIdentifier, SystemLanguage SystemLanguage, string LanguageString, string[] Locales)
{
    public static LocaleDefinition Default => new("EN", SystemLanguage.English, "English", ["en-US", "en-GB", "en-IE"]);

    public override string ToString() => LanguageString;
}
