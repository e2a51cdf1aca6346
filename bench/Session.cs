using System.Text;

namespace Bench;

/// <summary>One run of the program on a screen of its own, for a child who has seen the first hints.</summary>
sealed class Session : IDisposable
{
    /// <summary>A family starts the program for the first time only once, and from then on it has its shaders.</summary>
    static readonly DirectoryInfo shaders = Directory.CreateDirectory(Path.Combine(AppContext.BaseDirectory, "shaders"));

    readonly string folder = Directory.CreateTempSubdirectory("orvane-bench-").FullName;

    /// <param name="script">Commands; the log names each when it begins, so a "move" serves as a mark.</param>
    /// <param name="host">Has the worlds; without one they lie beside the program.</param>
    /// <param name="traced">Off where memory counts for long: the trace stays in it until the end.</param>
    /// <param name="files">What earlier runs have left.</param>
    public Session(string program, string size, string? scene, string script, string? host = null, bool traced = true, params IEnumerable<(string Path, byte[] Bytes)> files)
    {
        Screen = new Desk(size);
        // the level of detail is held, so that all machines draw the same
        const string settings = "Orvane.Painting.PaintingCurrentFTUEStep\tint\t2\nQualityLevel\tint\t2\nLockQuality\tint\t2\n";
        foreach (var (path, bytes) in files.Prepend(TextFile("settings.txt", settings)).Append(TextFile("script.txt", script)))
        {
            Directory.CreateDirectory(Path.GetDirectoryName(Path.Combine(folder, path))!);
            File.AppendAllBytes(Path.Combine(folder, path), bytes);
        }
        Directory.CreateSymbolicLink(Path.Combine(folder, "Shaders"), shaders.FullName);
        string[] arguments = ["--size", size, "--data", folder, "--script", Path.Combine(folder, "script.txt")];
        Started = Trace.Now;
        Program = new Running(Screen.Start(program, [.. arguments, .. Switch("--scene", scene), .. Switch("--host", host),
            .. Switch("--trace", traced ? Path.Combine(folder, "trace.txt") : null)]));
    }

    public Desk Screen { get; }
    public Running Program { get; }
    public double Started { get; }

    public static (string Path, byte[] Bytes) TextFile(string path, string text) => (path, Encoding.UTF8.GetBytes(text));

    public Trace End()
    {
        Program.End();
        return new Trace(Path.Combine(folder, "trace.txt"));
    }

    public void Dispose()
    {
        Program.Dispose();
        Screen.Dispose();
        Directory.Delete(folder, recursive: true);
    }

    static string[] Switch(string name, string? value) => value == null ? [] : [name, value];
}
