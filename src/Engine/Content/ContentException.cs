using System.Xml;

namespace Engine;

/// <summary>Something is wrong in a text of the content; the message begins with its file and line.</summary>
public sealed class ContentException(string file, object? place, string problem) : Exception($"{file}:{(place as IXmlLineInfo)?.LineNumber ?? 0}: {problem}");
