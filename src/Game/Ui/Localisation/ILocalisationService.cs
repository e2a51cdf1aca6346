namespace Wrenfield.Localisation;

/// <summary>Strings for tools and libraries that bring their own. The program's screens read terms instead.</summary>
public interface ILocalisationService
{
    LocaleDefinition CurrentLocale { get; set; }
    event Action<LocaleDefinition>? LocaleChanged;
    IReadOnlyList<LocaleDefinition> SupportedLocales { get; }

    /// <summary>The key itself when there is no text.</summary>
    string GetText(string key);
}
