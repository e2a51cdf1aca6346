namespace Orvane;

/// <summary>A video. One of the type "embedded" comes with the program, others are fetched.</summary>
/// <param name="Key">Its title.</param>
/// <param name="Extension">Without the dot.</param>
/// <param name="Version">A higher one replaces the file that is there.</param>
public sealed record VideoManifestEntry(string Key, string Type, string Extension, int Version)
{
    public bool IsEmbedded => Type == "embedded";
    public string FileName => $"{Key}.{Extension}";

    public string GetPath() => $"{Utility.GetLocalFolderPathSaveVideo}/{FileName}";

    public override string ToString() => $"Key:[{Key}]  Type:[{Type}]  Ext:[{Extension}]  Version:[{Version}]";
}
