using System.Text;
using System.Xml;
using System.Xml.Linq;

namespace Orvane.Data;

/// <summary>The XML files of the user's folder.</summary>
static class XmlFile
{
    public static readonly Encoding Utf8 = new UTF8Encoding(false);
    static readonly XmlReaderSettings reading = new()
    {
        DtdProcessing = DtdProcessing.Prohibit,
        IgnoreComments = true,
        IgnoreWhitespace = true,
        MaxCharactersInDocument = 2 << 20,
    };

    /// <summary>Nothing of ours lies deeper. What does would take minutes to read, and then end the program.</summary>
    const int MostDepth = 20;

    /// <returns>The root; another one than expected is an error.</returns>
    public static XElement Read(Stream stream, string root)
    {
        using (var depths = XmlReader.Create(stream, reading))
        {
            while (depths.Read())
            {
                if (depths.Depth > MostDepth)
                {
                    throw new InvalidDataException($"this is nested more than {MostDepth} deep");
                }
            }
        }
        stream.Position = 0;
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
