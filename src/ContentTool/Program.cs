using Engine;

// content build FOLDER PACK: everything in the folder becomes one pack
if (args is not ["build", var folder, var pack])
{
    Console.Error.WriteLine("content build FOLDER PACK");
    return 2;
}
var files = Directory.EnumerateFiles(folder, "*", SearchOption.AllDirectories).Order(StringComparer.Ordinal).ToArray();
if (File.Exists(pack) && files.All(f => File.GetLastWriteTimeUtc(f) < File.GetLastWriteTimeUtc(pack)))
{
    return 0;
}
AssetPack.Write(pack, files.Select(f => (Path.GetRelativePath(folder, f).Replace('\\', '/'), File.ReadAllBytes(f))));
return 0;
