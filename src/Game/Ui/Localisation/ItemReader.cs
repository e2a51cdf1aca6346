using System.Xml;

namespace Wrenfield.Localisation;

/// <summary>What the files of locales and strings have in common: "Items" with an "Item" each.</summary>
static class ItemReader
{
    /// <summary>The keys of the items, each while the reader stands inside its item.</summary>
    public static IEnumerable<string?> ReadItems(this XmlReader reader)
    {
        if (!reader.IsStartElement("Items") || reader.IsEmptyElement)
        {
            yield break;
        }
        reader.ReadStartElement();
        while (reader.IsStartElement("Item"))
        {
            string? key = !reader.IsEmptyElement ? reader["Key"] : throw new FormatException("an item is empty");
            reader.ReadStartElement();
            yield return key;
            reader.ReadEndElement();
        }
    }
}
