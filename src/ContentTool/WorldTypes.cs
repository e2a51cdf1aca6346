/*
 * Builds C# source by reading other C# source as plain text: two regular expressions pick out the
 * namespace and the declarations, and nothing is compiled. Write goes through the files in turn
 * and appends one Add call for each class or record it accepts, with its full name and the first
 * path segment below the folder.
 */
using System.Text;
using System.Text.RegularExpressions;

namespace ContentTool;

/// <summary>
/// Writes the registration of the classes that content may name of the worlds: every public class below the folder that isn't abstract
/// and has no parameters. Native code has to know them beforehand.
/// </summary>
static partial class WorldTypes
{
    public static string Write(string folder)
    {
        var text = new StringBuilder("""
            namespace Orvane;

            static class WorldTypes
            {
                public static Engine.TypeRegistry AddWorlds(this Engine.TypeRegistry types) => types
            """);
        // Ordinal order keeps the output the same however the file system lists the files.
        foreach (string file in Directory.EnumerateFiles(folder, "*.cs", SearchOption.AllDirectories).Order(StringComparer.Ordinal))
        {
            string code = File.ReadAllText(file).ReplaceLineEndings("\n"), outer = "";
            string space = Namespace().Match(code) is { Success: true } named ? named.Groups[1].Value + "." : "";
            string world = Path.GetRelativePath(folder, file).Replace('\\', '/').Split('/')[0];
            foreach (Match type in Declaration().Matches(code))
            {
                bool nested = type.Groups["nested"].Length > 0;
                // Set before the filter, so that a class nested in a static or abstract one still
                // gets its outer name.
                outer = nested ? outer : type.Groups["name"].Value;
                if (type.Groups["how"].Value is var how && !how.Contains("abstract") && !how.Contains("static") && type.Groups["rest"].Value == "")
                {
                    string name = nested ? $"{outer}.{type.Groups["name"].Value}" : outer;
                    text.Append($"\n        .Add<global::{space}{name}>(\"{world}\")");
                }
            }
        }
        return text.Append(";\n}\n").ToString();
    }

    [GeneratedRegex(@"^namespace ([\w.]+);", RegexOptions.Multiline)]
    private static partial Regex Namespace();

    /// <summary>
    /// Four spaces of indent mark a nested class; a "&lt;" or "(" right after the name lands in
    /// rest, which Write turns away.
    /// </summary>
    [GeneratedRegex(@"^(?<nested>    )?public (?<how>(?:\w+ )*)(?:class|record) (?<name>\w+)(?<rest>[<(]?)", RegexOptions.Multiline)]
    private static partial Regex Declaration();
}
