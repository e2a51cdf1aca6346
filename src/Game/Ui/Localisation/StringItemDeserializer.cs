/*
 * Builds the string table in one forward pass over the XML; a missing key, locale or text ends the
 * whole read with a FormatException.
 */
using System.Xml;

namespace Wrenfield.Localisation;

/// <summary>Reads a set of strings. Of two with the same key the later one counts.</summary>
public static class StringItemDeserializer
{
    public static Dictionary<string, StringItemDefinition> Deserialize(Stream stream)
    {
        using var reader = XmlReader.Create(stream, XmlExtensions.ReaderSettings);
        var items = new Dictionary<string, StringItemDefinition>();
        foreach (string? key in reader.ReadItems())
        {
            var item = new StringItemDefinition(key ?? throw new FormatException("an item has no key"));
            while (reader.IsStartElement("Locale"))
            {
                string locale = reader["Key"] ?? throw new FormatException($"a text of '{key}' has no locale");
                // A self-closed element throws, but a start and end tag with nothing between give
                // an empty text. ReadElementString steps past the end tag, which moves the loop
                // on.
                item.Translations[locale] = !reader.IsEmptyElement ? reader.ReadElementString()
                    : throw new FormatException($"'{key}' has no text in '{locale}'");
            }
            items[key] = item;
        }
        return items;
    }
}
