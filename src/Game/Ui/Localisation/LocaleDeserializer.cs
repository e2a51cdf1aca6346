/*
 * Turns an XML stream into locale definitions: ReadItems steps from item to item, and each pass of
 * the loop consumes the elements inside one.
 */
using System.Xml;

namespace Wrenfield.Localisation;

/// <summary>Reads a list of locales. One wrong entry makes it fail.</summary>
public static class LocaleDeserializer
{
    public static List<LocaleDefinition> Deserialize(Stream stream)
    {
        using var reader = XmlReader.Create(stream, XmlExtensions.ReaderSettings);
        var locales = new List<LocaleDefinition>();
        foreach (var _ in reader.ReadItems())
        {
            // The reader only moves forward and arguments are evaluated left to right, so the
            // elements are read in this order. Split doesn't trim blanks around a culture.
            locales.Add(new LocaleDefinition(reader.ReadElement("UniqueIdentifier"), LanguageOf(reader.ReadElement("SystemLanguage")),
                reader.ReadElement("LanguageString"), reader.ReadElement("Locales").Split(',')));
        }
        return locales;
    }

    /// <summary>Numbers are no names.</summary>
    static SystemLanguage LanguageOf(string name) =>
        Enum.IsDefined(typeof(SystemLanguage), name) ? Enum.Parse<SystemLanguage>(name) : throw new FormatException($"there is no language '{name}'");
}
