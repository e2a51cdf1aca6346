using System.Text;
using System.Xml;
using System.Xml.Linq;

namespace ContentTool;

/// <summary>An authored file, with the others that it is made with.</summary>
/// <param name="Path">Below the content folder, or below the bundle's own.</param>
/// <param name="Bundle">The bundle that it belongs to, or null for built-in content.</param>
sealed record Source(string Path, string? Bundle, byte[] Bytes, IReadOnlyDictionary<string, byte[]> With)
{
    /// <summary>The path without its first folder and its extension: "pages/A/B/C.svg" is "A/B/C".</summary>
    public string Name => System.IO.Path.ChangeExtension(Path[(Path.IndexOf('/') + 1)..], null);

    /// <summary>The folders of a path as content writes it; the system's own way would turn their slashes on Windows.</summary>
    public static string FolderOf(string path) => path[..path.LastIndexOf('/')];

    public string Text => Encoding.UTF8.GetString(Bytes).TrimStart('\uFEFF');

    /// <summary>The text as elements that know their lines.</summary>
    public XElement Xml
    {
        get
        {
            try
            {
                return XElement.Parse(Text, LoadOptions.SetLineInfo);
            }
            catch (XmlException error)
            {
                throw Error(error.LineNumber, error.Message);
            }
        }
    }

    /// <summary>One of the files that it is made with.</summary>
    public Source Other(string path) => this with { Path = path, Bytes = With[path] };

    /// <param name="place">An XML node that was read with its line, or the number of a line.</param>
    public ContentException Error(object? place, string problem) => new(Path, place, problem);
}
