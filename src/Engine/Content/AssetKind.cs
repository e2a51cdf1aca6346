namespace Engine;

/// <summary>One file of content on its way to becoming an asset.</summary>
/// <param name="Read">Its bytes, if they are there already.</param>
public readonly record struct AssetFile(string Path, Assets Assets, byte[]? Read = null)
{
    public byte[] Bytes => Read ?? Assets.ReadFile(Path);

    /// <summary>Some of its bytes, or less where it ends. Whether they are whole shows only when all of them are read.</summary>
    public byte[] Part(int from, int length) => Assets.ReadPart(Path, from, length);
}

/// <summary>How assets of a class are read, and which file extensions they have.</summary>
public sealed record AssetKind(Type Type, string[] Extensions, Func<AssetFile, object> Read)
{
    /// <summary>Kept for the whole run, since code leaves marks in it. Others go when nobody uses them.</summary>
    public bool Keep { get; init; }
}
