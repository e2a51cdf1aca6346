/*
 * Writes an Item for each definition, and in it a Locale for each translation, straight to the
 * path and in the order the collections yield them.
 */
using System.Xml;

namespace Wrenfield.Localisation;

/// <summary>Writes the file that <see cref="StringItemDeserializer"/> reads.</summary>
public static class StringItemSerializer
{
    public static void Serialize(IEnumerable<StringItemDefinition> items, string path)
    {
        using var writer = XmlWriter.Create(path, XmlExtensions.WriterSettings);
        writer.WriteElement("Items", () =>
        {
            foreach (var item in items)
            {
                writer.WriteElement("Item", () =>
                {
                    foreach (var (locale, text) in item.Translations)
                    {
                        writer.WriteStartElement("Locale");
                        writer.WriteAttributeString("Key", locale);
                        writer.WriteString(text);
                        // Keeps an empty text readable: WriteEndElement would close the Locale in
                        // its own start tag, and the deserializer answers that with a
                        // FormatException.
                        writer.WriteFullEndElement();
                    }
                    writer.WriteString("");         // an item without texts must not close itself
                }, new XmlExtensions.Attribute("Key", item.Key));
            }
        });
    }
}
