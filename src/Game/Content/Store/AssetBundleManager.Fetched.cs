using System.Collections;

namespace AssetBundles;

/// <summary>
/// What was fetched is looked through once in each run, for the list doesn't know all: a file may have been damaged since, and one that came
/// just before the program was killed, or whose list is lost, is there all the same.
/// </summary>
public sealed partial class AssetBundleManager
{
    IEnumerator LookThroughFetched()
    {
        foreach (var info in _assetBundleVersionDB?.lstAssetBundleInfo.ToArray() ?? [])
        {
            var file = new FileInfo(LocalPathOf(info));
            if (!file.Exists || info.state != AssetBundleState.Available && file.Length != info.size)
            {
                continue;       // or of another version
            }
            var isMeant = Bundles.TestFor(info.ToString());
            var check = Task.Run(() => BundleFile.Check(file.FullName, isMeant));
            yield return check;
            if (_downloadList.Exists(request => request.Info == info))
            {
                continue;       // a child has asked for it meanwhile
            }
            if (check.IsCompletedSuccessfully)
            {
                (info.state, info.downloadProgress) = (AssetBundleState.Available, 1);
            }
            else if (check.Exception?.InnerException is InvalidDataException error)
            {
                Log(LogType.Error, $"'{file.FullName}' will be fetched anew: {error.Message}");
                DeleteFile(info);
                IsAssetBundleAvailable(info);
            }
        }
    }
}
