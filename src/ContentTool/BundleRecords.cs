using System.Security.Cryptography;
using AssetBundles;

namespace ContentTool;

/// <summary>The list of bundles beside them. A bundle gets a higher version whenever its content has changed.</summary>
sealed class BundleRecords(string folder)
{
    static readonly DateTime firstVersion = new(2020, 1, 1);

    string ListFile => Path.Combine(folder, Utility.AssetBundlesVersionFileName);

    /// <param name="bundles">All that lie there.</param>
    /// <param name="contents">A hash of the content of each.</param>
    public void Update(IEnumerable<string> bundles, IReadOnlyDictionary<string, string> contents)
    {
        var before = Read();
        var list = new AssetBundleTargetDataBase();
        foreach (string bundle in bundles)
        {
            var known = AssetBundleInfoListHelper.GetAssetBundleInfo(bundle, before);
            list.lstAssetBundleInfo.Add(known?.hashAssetsContent == contents[bundle]
                ? known : Describe(bundle, contents[bundle], known?.version ?? 0));
        }
        AtomicFile.Write(ListFile, DatabaseFile.Encode(list));
    }

    List<AssetBundleInfo> Read()
    {
        try
        {
            return File.Exists(ListFile) ? DatabaseFile.Decode(File.ReadAllBytes(ListFile)).lstAssetBundleInfo : [];
        }
        catch (FormatException)
        {
            return [];      // written by another tool: all begin anew
        }
    }

    /// <summary>The minutes of the clock rise also where the last list is not at hand.</summary>
    AssetBundleInfo Describe(string bundle, string content, int version)
    {
        string extension = "." + Utility.AssetBundleExtension;
        byte[] file = File.ReadAllBytes(Path.Combine(folder, bundle + extension));
        return new AssetBundleInfo
        {
            assetBundleName = bundle,
            hashAssetBundle = Convert.ToHexString(SHA256.HashData(file)),
            hashAssetsContent = content,
            version = Math.Max(version + 1, (int)(DateTime.UtcNow - firstVersion).TotalMinutes),
            size = file.Length,
            extension = extension,
            state = AssetBundleState.Available,
        };
    }
}
