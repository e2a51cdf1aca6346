using System.Text;

namespace ContentTool;

/// <summary>"terms/CODE.txt" goes into the pack as it is, once it is found to have no other terms than the English ones.</summary>
static class Translation
{
    public const string English = "terms/en-US.txt";

    /// <summary>Names of recordings and of products: a language that has none of its own takes the English ones.</summary>
    static readonly string[] optional = ["AudioVO/", "CrossPromo/promoted_",
        "AppSettings/app_name", "NativeLocalization/display_name", "MainMenuCanvas/mm_logo",
        "Messages/ms_support_email_address", "SettingsCanvas/sc_copyright"];

    public static IEnumerable<Product> Make(Source source)
    {
        var (texts, english) = Read(source);
        Refuse("unknown terms", texts.Keys.Except(english.Keys));
        Refuse("{0} is lost or added in", texts.Keys.Where(key => texts[key].Contains("{0}") != english[key].Contains("{0}")));
        return [new Product(source.Path, source.Bytes)];

        void Refuse(string what, IEnumerable<string> keys)
        {
            if (string.Join(", ", keys) is { Length: > 0 } all)
            {
                throw source.Error(null, $"{what}: {all}");
            }
        }
    }

    /// <summary>Names what nobody has translated yet. Until then the program shows the English text.</summary>
    public static IEnumerable<Product> Check(Source source)
    {
        var (texts, english) = Read(source);
        string missing = string.Join(", ", english.Keys.Where(key => texts.GetValueOrDefault(key, "") == "" && !optional.Any(key.StartsWith)));
        return [Findings.Of(source, missing == "" ? [] : [source.Error(1, $"not translated yet, so they are shown in English: {missing}")])];
    }

    static (IReadOnlyDictionary<string, string> Texts, IReadOnlyDictionary<string, string> English) Read(Source source) =>
        (TermTable.Parse(source.Path, source.Text).Texts, TermTable.Parse(English, Encoding.UTF8.GetString(source.With[English])).Texts);
}
