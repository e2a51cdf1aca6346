namespace Engine;

/// <summary>One file of content on its way to becoming an asset.</summary>
public readonly record struct AssetFile(string Path, byte[] Bytes, Assets Assets);

/// <summary>How assets of a class are read, and which file extensions they have.</summary>
public sealed record AssetKind(Type Type, string[] Extensions, Func<AssetFile, object> Read)
{
    /// <summary>Kept for the whole run, since code leaves marks in it. Others go when nobody uses them.</summary>
    public bool Keep { get; init; }
}
