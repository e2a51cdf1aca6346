using System.Xml.Linq;
using AssetBundles;

namespace ContentTool;

/// <summary>
/// All that a web server needs to serve the bundles: copies of them, their list, and the oldest version of the program that is looked after.
/// </summary>
/// <param name="packs">Where the build, or the program itself, has its packs.</param>
/// <param name="tree">The folder that the server serves. What it serves already keeps its version, so that nobody fetches it again.</param>
sealed class HostTree(string packs, string tree)
{
    /// <returns>The names of the bundles that are new there, or newer.</returns>
    public List<string> Write()
    {
        var (program, version) = ReadConfiguration();
        string from = Path.Combine(packs, Utility.AssetBundlesOutputPath), to = Path.Combine(tree, program, version, Utility.AssetBundlesOutputPath);
        string listFile = Path.Combine(to, Utility.AssetBundlesVersionFileName);
        var served = File.Exists(listFile) ? DatabaseFile.Decode(File.ReadAllBytes(listFile)).lstAssetBundleInfo : [];
        var list = DatabaseFile.Decode(File.ReadAllBytes(Path.Combine(from, Utility.AssetBundlesVersionFileName)));
        var changed = new List<string>();
        foreach (var info in list.lstAssetBundleInfo)
        {
            string file = Path.Combine(to, info.FileName);
            info.state = AssetBundleState.NotDownloaded;
            var old = AssetBundleInfoListHelper.GetAssetBundleInfo(info.ToString(), served);
            if (old?.hashAssetsContent == info.hashAssetsContent && File.Exists(file))
            {
                info.version = old!.version;
                continue;
            }
            info.version = Math.Max(info.version, (old?.version ?? 0) + 1);
            AtomicFile.Write(file, File.ReadAllBytes(Path.Combine(from, info.FileName)));
            changed.Add(info.ToString());
        }
        AtomicFile.Write(listFile, DatabaseFile.Encode(list));        // last: what it names is there
        foreach (var gone in served.ExceptBy(list.lstAssetBundleInfo.Select(info => info.FileName), info => info.FileName))
        {
            File.Delete(Path.Combine(to, gone.FileName));
        }
        WriteMinimumVersion(Path.Combine(tree, program, Utility.KillSwitchFileName), Version.Parse(version));
        return changed;
    }

    /// <summary>The program asks for folders of these names.</summary>
    (string Program, string Version) ReadConfiguration()
    {
        using var content = AssetPack.Open(Path.Combine(packs, "content.pack"));
        var meta = XElement.Load(new MemoryStream(content.Read("Data/Config/AppConfig.xml")!)).Elements("Meta")
            .ToDictionary(m => (string)m.Attribute("Key")!, m => (string)m.Attribute("Value")!);
        return ($"{meta["App.BundleId"]}.{meta["App.Deployment"]}", meta["App.Version"]);
    }

    /// <summary>Whoever raises it by hand keeps what was written there.</summary>
    static void WriteMinimumVersion(string file, Version version)
    {
        if (!File.Exists(file))
        {
            AtomicFile.Write(file, $"""<MinVersion Major="{version.Major}" Minor="{version.Minor}" Patch="{version.Build}" />""");
        }
    }
}
