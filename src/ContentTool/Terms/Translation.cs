using System.Text;

namespace ContentTool;

/// <summary>"terms/CODE.txt" goes into the pack as it is, once it is found to have the English terms: all of them and no others.</summary>
static class Translation
{
    public const string English = "terms/en-US.txt";

    /// <summary>Names of recordings and of products: a language that has none of its own takes the English ones.</summary>
    static readonly string[] optional = ["AudioVO/", "CrossPromo/promoted_",
        "AppSettings/app_name", "NativeLocalization/display_name", "MainMenuCanvas/mm_logo",
        "Messages/ms_support_email_address", "SettingsCanvas/sc_copyright"];

    public static IEnumerable<Product> Make(Source source)
    {
        var english = TermTable.Parse(English, Encoding.UTF8.GetString(source.With[English])).Texts;
        var texts = TermTable.Parse(source.Path, source.Text).Texts;
        Refuse("unknown terms", texts.Keys.Except(english.Keys));
        Refuse("missing terms", english.Keys.Where(key => texts.GetValueOrDefault(key, "") == "" && !optional.Any(key.StartsWith)));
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
}
