namespace Orvane;

/// <summary>
/// The texts in the family's language: the one they chose, or else the system's, or else English.
/// Code reads them through <see cref="LocalisedTexts"/>, scenes through <see cref="Localize"/>.
/// </summary>
public sealed class Localisation : Singleton<Localisation>
{
    const string LanguageSetting = "Orvane.Settings.Language";

    static readonly Language english = new() { Name = "English", Code = "en-US" };

    TermTable? table, englishTable;

    /// <summary>Without those for whose script this machine has no font.</summary>
    public IReadOnlyList<Language> Languages { get; private set; } = [];
    public Language CurrentLanguage { get; private set; } = english;

    /// <summary>Right-to-left texts come as they are stored: <see cref="Text"/> puts them in order when it shows them.</summary>
    /// <param name="term">Category and name: "Messages/ms_info_processing".</param>
    /// <returns>null when no table holds it.</returns>
    public string? GetLocalization(string term) =>
        table?.Texts.GetValueOrDefault(term) is { Length: > 0 } text ? text : englishTable?.Texts.GetValueOrDefault(term);

    /// <summary>Every <see cref="Localize"/> follows at once, and the next start begins with this language.</summary>
    public void SetLanguage(Language language)
    {
        Use(language);
        App.Settings.Set(LanguageSetting, language.Code);
        App.Settings.Save();
        foreach (var label in App.Scenes.FindAll<Localize>())
        {
            label.Show();
        }
        foreach (var page in App.Scenes.FindAll<ReadingSide>())
        {
            page.Show();
        }
    }

    protected override void OnInitialize()
    {
        Languages = App.Assets.Find<LanguageList>("Terms/Languages")?.Languages.FindAll(language => App.Fonts.CanShow(language.Name)) ?? [english];
        englishTable = TableOf(english);
        string[] wishes = [App.Settings.GetText(LanguageSetting), .. App.SystemLanguages];
        Use(wishes.Select(Find).FirstOrDefault(found => found != null) ?? Find(english.Code) ?? english);
    }

    /// <summary>Austria is served by "de", Britain by "en-US".</summary>
    Language? Find(string code) =>
        Languages.FirstOrDefault(l => l.Code == code) ?? Languages.FirstOrDefault(l => l.Code.Split('-')[0] == code.Split('-')[0]);

    void Use(Language language)
    {
        CurrentLanguage = language;
        table = TableOf(language);
        App.Fonts.Language = language.Code;
    }

    TermTable? TableOf(Language language) => App.Assets.Find<TermTable>($"Terms/{language.Code}");
}
