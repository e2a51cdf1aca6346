/*
 * Writes locales as XML, an "Items" root with one "Item" for each, by nested callbacks that fill
 * the element they are given to.
 */
using System.Xml;

namespace Wrenfield.Localisation;

/// <summary>Writes the file that <see cref="LocaleDeserializer"/> reads.</summary>
public static class LocaleSerializer
{
    public static void Serialize(IEnumerable<LocaleDefinition> items, string path)
    {
        using var writer = XmlWriter.Create(path, XmlExtensions.WriterSettings);
        writer.WriteElement("Items", () =>
        {
            foreach (var locale in items)
            {
                writer.WriteElement("Item", () =>
                {
                    // These four go out in the order in which LocaleDeserializer reads them;
                    // change both together.
                    writer.WriteElement("UniqueIdentifier", locale.UniqueIdentifier);
                    writer.WriteElement("SystemLanguage", locale.SystemLanguage.ToString());
                    writer.WriteElement("LanguageString", locale.LanguageString);
                    // Reading splits at commas, so a culture can't contain one.
                    writer.WriteElement("Locales", string.Join(',', locale.Locales));
                });
            }
        });
    }
}
