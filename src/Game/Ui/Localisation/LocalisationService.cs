/*
 * Loads locales and strings in OnInitialize, then answers GetText from memory. Both files go
 * through Read, which turns a missing or damaged one into an empty collection, so start-up carries
 * on with the default locale, or with keys in place of texts. The console commands work on the
 * same state: set_lang assigns CurrentLocale and so raises LocaleChanged, while get_lang and
 * get_string only log.
 */
namespace Wrenfield.Localisation;

/// <summary>
/// A set of strings from two small files, in the first of their languages until another one is chosen. Nothing creates it by itself.
/// </summary>
public sealed class LocalisationService : Singleton<LocalisationService>, ILocalisationService
{
    const string SupportedLocalesPath = "Data/Localisation/Locales",
        StringItemsPath = "Data/Localisation/Strings", LocalisationLogChannel = "[Localisation] ";

    List<LocaleDefinition> locales = [];
    Dictionary<string, StringItemDefinition> textStrings = [];
    /// <summary>
    /// Null until OnInitialize has run. GetText doesn't reach it before then, because textStrings
    /// is still empty and the key is returned first.
    /// </summary>
    LocaleDefinition currentLocale = null!;

    public event Action<LocaleDefinition>? LocaleChanged;

    public IReadOnlyList<LocaleDefinition> SupportedLocales => locales;

    public LocaleDefinition CurrentLocale
    {
        get => currentLocale;
        set
        {
            // Compares instances, not the record's values: an equal copy still counts as a change.
            if (!ReferenceEquals(value, currentLocale))
            {
                // Stored before the event, so a handler that calls GetText already gets the new
                // language.
                currentLocale = value;
                LocaleChanged?.Invoke(value);
                Log.Info($"{LocalisationLogChannel}LocalisationService::SetCurrentLocale - Setting Locale to '{value}'.");
            }
        }
    }

    public string GetText(string key)
    {
        if (!textStrings.TryGetValue(key, out var item))
        {
            Log.Warning($"{LocalisationLogChannel}LocalisationService::GetValueFrom - The key '{key}' does not exist in the localisation data set.");
            return key;
        }
        // An empty translation counts as missing.
        if (item.Translations.GetValueOrDefault(currentLocale.UniqueIdentifier) is { Length: > 0 } text)
        {
            return text;
        }
        Log.Warning($"{LocalisationLogChannel}LocalisationService::GetValueFrom - Cannot find StringItem value for '{key}' in locale '{currentLocale}'");
        // With "FR" chosen and "EN" first in the list, a key without French text gives the English
        // one, and the key itself if that is missing or empty too.
        return item.Translations.GetValueOrDefault(locales[0].UniqueIdentifier) is { Length: > 0 } first ? first : key;
    }

    protected override void OnInitialize()
    {
        locales = Read(SupportedLocalesPath, LocaleDeserializer.Deserialize,
            "LocalisationManager::ReadLocales - An exception of type '{0}' occurred loading 'Data/Locales'");
        // Keeps locales[0] valid, which the start locale and GetText's fallback rely on.
        if (locales.Count == 0)
        {
            locales.Add(LocaleDefinition.Default);
        }
        // The doubled braces leave a plain {0} in the interpolated string, which Read fills with
        // the exception's type.
        textStrings = Read(StringItemsPath, StringItemDeserializer.Deserialize,
            $"LocalisationService::ReadStringsFrom - An exception of type '{{0}}' occurred loading '{StringItemsPath}'");
        // Sets the field, not the property, so the start locale raises no LocaleChanged.
        currentLocale = locales[0];
        ConsoleView.RegisterCommand("set_lang", SetLanguage);
        ConsoleView.RegisterCommand("get_lang", _ => Log.Info($"Current Locale: {currentLocale}"));
        ConsoleView.RegisterCommand("get_string", ShowStrings);
    }

    /// <summary>A file that is missing is as good as an empty one, and so is a damaged one, but that is told.</summary>
    T Read<T>(string path, Func<Stream, T> parse, string complaint) where T : new()
    {
        try
        {
            return App.Assets.Load<byte[]>(path) is { } file ? parse(new MemoryStream(file)) : new T();
        }
        catch (Exception error)
        {
            Log.Exception(error, LocalisationLogChannel + string.Format(complaint, error.GetType().Name));
            return new T();
        }
    }

    void SetLanguage(string[] words)
    {
        if (words.Length == 0)
        {
            Log.Error("Please specify a language");
        }
        else if (locales.Find(locale => locale.UniqueIdentifier == words[0]) is { } found)
        {
            CurrentLocale = found;
        }
        else
        {
            Log.Error($"'{words[0]}' is not a recognised locale.");
        }
    }

    void ShowStrings(string[] words)
    {
        if (words.Length == 0)
        {
            Log.Info("Strings Dataset:\n " + string.Join('\n', textStrings.Keys));
        }
        else if (textStrings.TryGetValue(words[0], out var item))
        {
            Log.Info(string.Join('\n', item.Translations.Select(translation => $"Locale: {translation.Key} Translation: {translation.Value}")));
        }
        else
        {
            Log.Error($"'{words[0]}' is not a recognised localised string.");
        }
    }
}
