/*
 * Checks which text a key yields in a locale, and that the deserialisers read back what the
 * serialisers wrote. The first test hands its two data files to the app, switches the locale by a
 * console command and looks the keys up through the service. The second goes through a temporary
 * file and sets up no app.
 */
namespace Game.Tests.Ui;

public class LocalisationServiceTests
{
    const string Locales = """
        <Items>
          <Item><UniqueIdentifier>EN</UniqueIdentifier><SystemLanguage>English</SystemLanguage><LanguageString>English</LanguageString><Locales>en-US,,en-GB</Locales></Item>
          <Item><UniqueIdentifier>DE</UniqueIdentifier><SystemLanguage>German</SystemLanguage><LanguageString>Deutsch</LanguageString><Locales /></Item>
        </Items>
        """;
    const string Strings = """
        <Items><Item Key="hi"><Locale Key="EN">Hello</Locale><Locale Key="DE">Hallo</Locale></Item><Item Key="bye"><Locale Key="EN">Bye</Locale></Item></Items>
        """;

    /// <summary>
    /// DE has no "bye", so the EN text steps in, and "no" has no text in either and comes back as
    /// the key. The identifier is matched by case, so "de" yields the EN text. An empty EN text
    /// counts as missing and gives the key "hi".
    /// </summary>
    [Theory]
    [InlineData(Locales, Strings, "EN", "hi bye no", "Hello Bye no")]
    [InlineData(Locales, Strings, "DE", "hi bye no", "Hallo Bye no")]
    [InlineData(Locales, Strings, "de", "hi", "Hello")]
    [InlineData("<Items/>", Strings, "DE", "hi", "Hello")]
    [InlineData("<Items><Item/></Items>", Strings, "DE", "hi", "Hello")]
    [InlineData(Locales, "<Items><Item Key='hi'><Locale Key='EN'/></Item></Items>", "EN", "hi", "hi")]
    public void Strings_come_in_the_current_locale_or_the_first_or_as_their_keys(string locales,
        string strings, string locale, string keys, string texts)
    {
        using var test = new TestApp(null, null, ("Data/Localisation/Locales.xml", locales), ("Data/Localisation/Strings.xml", strings));
        var service = LocalisationService.Instance;
        ConsoleView.ExecuteCommand("set_lang", [locale]);
        Assert.Equal(texts, string.Join(' ', keys.Split(' ').Select(service.GetText)));
    }

    [Fact]
    public void What_is_written_is_read_again()
    {
        string file = Path.GetTempFileName();
        // The empty text must come back as an empty entry instead of vanishing, and the "<" needs
        // escaping in XML.
        var item = new StringItemDefinition("hi") { Translations = { ["EN"] = "", ["DE"] = "a < b" } };
        StringItemSerializer.Serialize([item, new("none")], file);
        // Reading from a copy in memory leaves the file closed, so it can be written again and
        // deleted below.
        var items = StringItemDeserializer.Deserialize(new MemoryStream(File.ReadAllBytes(file)));
        Assert.Equal(item.Translations, items["hi"].Translations);
        Assert.Empty(items["none"].Translations);

        LocaleSerializer.Serialize([LocaleDefinition.Default], file);
        Assert.Equal(LocaleDefinition.Default.Locales, LocaleDeserializer.Deserialize(new MemoryStream(File.ReadAllBytes(file))).Single().Locales);
        File.Delete(file);
    }
}
