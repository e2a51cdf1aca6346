/*
 * Turns a store of texts into XML and back: a root element with one "Meta" element for each text.
 * Loading passes from the asset's bytes through a stream to a reader, and ReadMeta fills the
 * store; saving runs through WriteMeta into memory and then to the file.
 */
using System.Xml;

namespace Wrenfield.Core;

/// <summary>The form in which a build's configuration is kept.</summary>
public static class ConfigurationSerializer
{
    const string rootName = "Configuration";

    /// <summary>An empty store when the program has no such file; a damaged one throws.</summary>
    public static IDataStore LoadFromResources(string path)
    {
        if (App.Current.Assets.Load<byte[]>(path) is not { } file)
        {
            return new DataStore();
        }
        using var stream = new MemoryStream(file);
        try
        {
            return Deserialize(stream);
        }
        catch (XmlException error)
        {
            throw new ContentException(path, error.LineNumber, error.Message);
        }
    }

    public static IDataStore Deserialize(Stream stream)
    {
        using var reader = XmlReader.Create(stream, XmlExtensions.ReaderSettings);
        return Deserialize(reader);
    }

    public static IDataStore Deserialize(XmlReader reader)
    {
        var store = new DataStore();
        // Another root gives an empty store. So does an empty root, which has no end tag for
        // ReadEndElement to consume.
        if (reader.IsStartElement(rootName) && !reader.IsEmptyElement)
        {
            reader.ReadStartElement(rootName);
            reader.ReadMeta(store);
            reader.ReadEndElement();
        }
        return store;
    }

    public static void Serialize(IReadOnlyDataStore store, string path)
    {
        using var memory = new MemoryStream();
        // The writer has to be closed before the bytes are taken, since it holds back text until
        // then.
        using (var writer = XmlWriter.Create(memory, XmlExtensions.WriterSettings))
        {
            writer.WriteElement(rootName, () => writer.WriteMeta(store));
        }
        AtomicFile.Write(path, memory.ToArray());
    }
}
