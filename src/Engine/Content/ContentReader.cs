using System.Xml;
using System.Xml.Linq;

namespace Engine;

/// <summary>The file that is being read.</summary>
sealed class ContentReader
{
    /// <summary>No text of ours is a tenth as long or as deep. One that is would end the program, for want of memory or of stack.</summary>
    const int LongestText = 4 << 20, DeepestElement = 200;

    public ContentReader(AssetFile file)
    {
        File = file.Path;
        Assets = file.Assets;
        var settings = new XmlReaderSettings { DtdProcessing = DtdProcessing.Prohibit, IgnoreComments = true, MaxCharactersInDocument = LongestText };
        try
        {
            using var reader = XmlReader.Create(new MemoryStream(file.Bytes), settings);
            Root = XDocument.Load(reader, LoadOptions.SetLineInfo).Root!;
            if (Root.DescendantsAndSelf().FirstOrDefault(element => element.Ancestors().Skip(DeepestElement).Any()) is { } deep)
            {
                throw Error(deep, "too many elements inside each other");
            }
        }
        catch (XmlException error)
        {
            throw new ContentException(File, error.LineNumber, error.Message);
        }
    }

    public string File { get; }
    public Assets Assets { get; }
    public TypeRegistry Types => Assets.Types;
    public XElement Root { get; }

    public ContentException Error(object place, string problem) => new(File, place, problem);
}

/// <summary>A data record that is a file of its own.</summary>
static class DataText
{
    public static object Parse(AssetFile file, Type type, ContentAudit? audit = null)
    {
        var reader = new ContentReader(file);
        object made = reader.Root.Name.LocalName == type.Name
            ? ValuePlan.Parse(reader, type, reader.Root).Make(new BuildContext(null, audit))!
            : throw reader.Error(reader.Root, $"this holds a {reader.Root.Name.LocalName}, not a {type.Name}");
        audit?.Check([]);
        return made;
    }
}
