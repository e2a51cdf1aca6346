using System.Diagnostics.CodeAnalysis;
using System.Xml;
using System.Xml.Schema;
using System.Xml.Serialization;

namespace Orvane.Core;

/// <summary>A dictionary that can stand in a record saved as XML: an item for each entry, with its key and value.</summary>
[XmlRoot("dictionary")]
[UnconditionalSuppressMessage("Trimming", "IL2026", Justification = PlainValues)]
[UnconditionalSuppressMessage("AOT", "IL3050", Justification = PlainValues)]
public class SerializableDictionary<TKey, TValue> : Dictionary<TKey, TValue>, IXmlSerializable where TKey : notnull
{
    const string PlainValues = "Keys and values are texts and numbers, which the serialiser writes without looking into their types.";

    static readonly XmlSerializer keys = new(typeof(TKey)), values = new(typeof(TValue));

    /// <summary>Keeps the declarations out that a value would bring as a file of its own.</summary>
    static readonly XmlSerializerNamespaces bare = new([XmlQualifiedName.Empty]);

    public XmlSchema? GetSchema() => null;

    public void WriteXml(XmlWriter writer)
    {
        foreach (var (key, value) in this)
        {
            writer.WriteStartElement("item");
            writer.WriteStartElement("key");
            keys.Serialize(writer, key, bare);
            writer.WriteEndElement();
            writer.WriteStartElement("value");
            values.Serialize(writer, value, bare);
            writer.WriteEndElement();
            writer.WriteEndElement();
        }
    }

    /// <summary>Adds what stands there. Anything unexpected, a key that is there already too, is an error.</summary>
    public void ReadXml(XmlReader reader)
    {
        bool isEmpty = reader.IsEmptyElement;
        reader.Read();
        if (isEmpty)
        {
            return;
        }
        while (reader.MoveToContent() != XmlNodeType.EndElement)
        {
            reader.ReadStartElement("item");
            reader.ReadStartElement("key");
            var key = (TKey?)keys.Deserialize(reader) ?? throw new XmlException("a key has no value");
            reader.ReadEndElement();
            reader.ReadStartElement("value");
            var value = (TValue)values.Deserialize(reader)!;
            reader.ReadEndElement();
            Add(key, value);
            reader.ReadEndElement();
        }
        reader.ReadEndElement();
    }
}
