/*
 * Starts the app with its built-in content and checks which language its texts and voice lines
 * come in. One test restarts it on the same folder to see that a chosen language is kept. Another
 * walks through the XML content and puts each term it names to the rule that validates
 * localisation keys.
 */
using System.Reflection;
using System.Xml.Linq;

namespace Game.Tests.Core;

public class LocalisationTests
{
    static TestApp Start(string? folder = null) => new(GameTypes.Register, folder, TestApp.BuiltIn);

    [Theory]
    [InlineData("de-AT en", "Ja")]
    [InlineData("fi fr-CA", "Oui")]
    [InlineData("en-GB de", "Yes")]
    [InlineData("fi", "Yes")]
    public void The_first_start_is_in_the_language_of_the_system(string system, string yes)
    {
        using var test = Start();
        // Set after the start but before a text is read, so the language must not be settled
        // earlier than that. For "fi fr-CA" Finnish is passed over and Canadian French gives
        // "Oui"; "fi" alone ends in English.
        test.App.SystemLanguages = system.Split(' ');
        Assert.Equal(yes, LocalisedTexts.Messages.ms_yes);
    }

    [Fact]
    public void A_chosen_language_is_there_after_a_restart_and_speaks_English_for_want_of_recordings()
    {
        string folder = Directory.CreateTempSubdirectory().FullName;
        using (Start(folder))
        {
            Localisation.Instance.SetLanguage(Localisation.Instance.Languages.Single(l => l.Code == "pl"));
        }
        using (var second = Start(folder))
        {
            // The system now asks for German, so "Tak" can only come from the choice saved in the
            // folder.
            second.App.SystemLanguages = ["de"];
            Assert.Equal("Tak", LocalisedTexts.Messages.ms_yes);
            Assert.All(second.App.Assets.Load<TermTable>("Terms/en-US")!.Texts.Keys.Where(key => key.StartsWith("AudioVO/")),
                key => Assert.NotNull(VoiceLines.Find(key)));
        }
        Directory.Delete(folder, true);
    }

    [Fact]
    public void Content_names_only_terms_that_exist()
    {
        using var test = Start();
        var assets = test.App.Assets;
        var rule = new IsLocalisationKeyAttribute();
        // An attribute counts only if a public member of the same name on the element's type bears
        // the key rule. Its value may hold several terms parted by semicolons, and each is checked
        // alone.
        var errors =
            from path in assets.Paths
            where path.EndsWith(".xml")
            from element in XElement.Parse(assets.Load<string>(path)!).DescendantsAndSelf()
            from field in element.Attributes()
            where assets.Types.Find(element.Name.LocalName)?.Type.GetMember(field.Name.LocalName).Any(m => m.IsDefined(rule.GetType())) == true
            from term in field.Value.Split(';', StringSplitOptions.TrimEntries)
            where !rule.IsStringValid(term, out _)
            select $"{path}: {term}";
        Assert.Empty(errors);
        // Shows that the rule does refuse an unknown term; otherwise the empty list above would
        // prove nothing.
        Assert.False(rule.IsStringValid("Messages/ms_maybe", out string? error));
        Assert.Equal("Invalid localisation key Messages/ms_maybe", error);
    }

    [Theory]
    [InlineData(6, "Messages/ms_error_no_wifi")]
    [InlineData(12, "Messages/ms_error_unspecified")]
    [InlineData(-1, "Messages/ms_error_unspecified")]
    public void Every_code_has_a_message(int code, string key) => Assert.Equal(key, ((DialogString)code).GetLocalisedKey());
}
