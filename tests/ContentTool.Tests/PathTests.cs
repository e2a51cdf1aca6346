using System.Runtime.CompilerServices;

namespace ContentTool.Tests;

public class PathTests
{
    /// <summary>Content writes "/" everywhere. On Windows the system's way to take a path apart turns it, and nothing is found any more.</summary>
    [Fact]
    public void No_path_of_content_loses_its_slashes_on_Windows() =>
        Assert.DoesNotContain(Directory.EnumerateFiles(Path.Combine(Here(), "../../src/ContentTool"), "*.cs", SearchOption.AllDirectories)
            .SelectMany(File.ReadLines), line => line.Contains("GetDirectoryName") && !line.Contains(@".Replace('\\', '/')"));

    static string Here([CallerFilePath] string file = "") => Path.GetDirectoryName(file)!;
}
