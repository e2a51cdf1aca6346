using System.Xml;

namespace Engine;

/// <summary>Something is wrong in a text of the content; the message begins with its file and line.</summary>
/// <param name="place">What was read there (an XML node), or the number of the line.</param>
public sealed class ContentException(string file, object? place, string problem) : Exception($"{file}:{LineOf(place)}: {problem}")
{
    public string File => file;
    public int Line => LineOf(place);
    public string Problem => problem;

    /// <summary>The path of an asset that may be what is really wrong.</summary>
    public string? Cause { get; init; }

    static int LineOf(object? place) => (place as IXmlLineInfo)?.LineNumber ?? place as int? ?? 0;
}
