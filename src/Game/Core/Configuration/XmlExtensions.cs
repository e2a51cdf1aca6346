/*
 * Extends XmlWriter and XmlReader with the few steps that small files need. WriteMeta and ReadMeta
 * are counterparts for a store of texts; the typed readers all get their text from ReadElement,
 * which moves the reader past the element, so calls must follow the order in the file.
 */
using System.Globalization;
using System.Xml;

namespace Wrenfield.Collections;

/// <summary>Small XML files, element by element. Readers expect to stand on the element that they read.</summary>
public static class XmlExtensions
{
    /// <summary>
    /// The line break is fixed, so that files come out the same on every platform.
    /// </summary>
    public static readonly XmlWriterSettings WriterSettings = new() { Indent = true, NewLineChars = "\n" };
    public static readonly XmlReaderSettings ReaderSettings = new() { IgnoreComments = true, IgnoreWhitespace = true };

    public readonly record struct Attribute(string Key, string Value);

    public static void WriteElement(this XmlWriter writer, string name, Action? body, params ReadOnlySpan<Attribute> attributes)
    {
        writer.WriteStartElement(name);
        foreach (var (key, value) in attributes)
        {
            writer.WriteAttributeString(key, value);
        }
        // Attributes have to be written before this, as the writer refuses them once content has
        // begun. Without a body the element closes in its short form.
        body?.Invoke();
        writer.WriteEndElement();
    }

    public static void WriteElement(this XmlWriter writer, string name, string? text)
    {
        writer.WriteStartElement(name);
        writer.WriteString(text);
        writer.WriteFullEndElement();
    }

    /// <summary>A "Meta" element for each text, with its key and value.</summary>
    public static void WriteMeta(this XmlWriter writer, IReadOnlyDataStore store)
    {
        foreach (var (key, value) in store.Items)
        {
            writer.WriteElement("Meta", null, new Attribute("Key", key), new Attribute("Value", value));
        }
    }

    /// <summary>Takes in all "Meta" elements that follow here.</summary>
    public static IDataStore ReadMeta(this XmlReader reader, IDataStore store)
    {
        // Stops at the first thing that is no "Meta" element, such as the parent's end tag, and
        // leaves the reader there.
        while (reader.IsStartElement("Meta"))
        {
            if (reader["Key"] is { } key && reader["Value"] is { } value)
            {
                // A key that comes twice keeps its last value; an element lacking either attribute
                // is passed over.
                store[key] = value;
            }
            // Moves past the element with all it contains; without this the loop would never end.
            reader.Skip();
        }
        return store;
    }

    /// <summary>The element's text; an empty element gives the empty text, whatever its name.</summary>
    public static string ReadElement(this XmlReader reader, string name)
    {
        if (reader.IsEmptyElement)
        {
            reader.Skip();
            return "";
        }
        // Throws an XmlException when the element has another name or contains child elements.
        return reader.ReadElementString(name);
    }

    public static bool ReadBoolean(this XmlReader reader, string name) => bool.TryParse(reader.ReadElement(name), out bool value) && value;

    /// <summary>
    /// Text that is no number, or one too large for an int, gives 0, the same as a written 0.
    /// </summary>
    public static int ReadInt32(this XmlReader reader, string name) =>
        int.TryParse(reader.ReadElement(name), CultureInfo.InvariantCulture, out int value) ? value : 0;

    /// <summary>
    /// The decimal sign is a point, whatever the device's language.
    /// </summary>
    public static float ReadSingle(this XmlReader reader, string name) =>
        float.TryParse(reader.ReadElement(name), NumberStyles.Any, CultureInfo.InvariantCulture, out float value) ? value : 0;

    /// <summary>Year, month and day with "/" between them.</summary>
    public static DateTime ReadDate(this XmlReader reader, string name)
    {
        string text = reader.ReadElement(name);
        // Empty text gives 0001-01-01. "2024/2" has two parts and throws the FormatException;
        // "2024/2/30" has three, but the DateTime constructor refuses it.
        return text == "" ? default : text.Split('/') is [var year, var month, var day]
            ? new DateTime(int.Parse(year, CultureInfo.InvariantCulture),
                int.Parse(month, CultureInfo.InvariantCulture), int.Parse(day, CultureInfo.InvariantCulture))
            : throw new FormatException($"'{text}' is no date like 2024/2/29");
    }
}
