using System.Text;
using System.Xml;
using System.Xml.Linq;

namespace Orvane.Data;

/// <summary>The XML files of the user's folder.</summary>
static class XmlFile
{
    public static readonly Encoding Utf8 = new UTF8Encoding(false);
    static readonly XmlReaderSettings reading = new() { DtdProcessing = DtdProcessing.Prohibit, IgnoreComments = true, IgnoreWhitespace = true };

    /// <returns>The root; another one than expected is an error.</returns>
    public static XElement Read(Stream stream, string root)
    {
        using var reader = XmlReader.Create(stream, reading);
        var element = XElement.Load(reader);
        return element.Name == root ? element : throw new InvalidDataException($"this holds a {element.Name}, not a {root}");
    }

    /// <summary>What the encoding lacks is written as a character reference.</summary>
    public static byte[] Write(XElement root, Encoding encoding)
    {
        using var memory = new MemoryStream();
        using (var writer = XmlWriter.Create(memory, new XmlWriterSettings { Encoding = encoding }))
        {
            root.WriteTo(writer);
        }
        return memory.ToArray();
    }
}
