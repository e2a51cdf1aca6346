namespace AssetBundles;

/// <summary>
/// The list of all bundles. It begins as the copy that was saved last, or as the one beside the program; each hour the host's copy is
/// worked into it.
/// </summary>
public sealed partial class AssetBundleManager
{
    const string VERSION_KEY = "wrenfield.app.asset_bundle_manager.version";
    const float secondsBetweenFetches = 3600;

    AssetBundleTargetDataBase? _assetBundleVersionDB;

    static string SavedDatabase => $"{Utility.GetLocalFolderPathSaveAssetBundle}/{Utility.AssetBundlesVersionFileName}";

    /// <summary>A new version of the program begins with its own list.</summary>
    public void ValidateRemoteBundleDB()
    {
        if (App.Settings.GetText(VERSION_KEY) != App.Product.Version)
        {
            DeleteFile(SavedDatabase);
            App.Settings.Set(VERSION_KEY, App.Product.Version);
            App.Settings.Save();
        }
    }

    /// <summary>What lies on this machine is known when this returns for the first time; the rest of the run it asks the host.</summary>
    public IEnumerator AcquireAssetBundleVersionDB()
    {
        if (_assetBundleVersionDB != null)
        {
            yield break;
        }
        _assetBundleVersionDB = Read(SavedDatabase);
        _assetBundleVersionDB?.lstAssetBundleInfo.ForEach(Rest);
        if (Read(Utility.GetEmbeddedAssetBundleTargetDBPath()) is { } builtIn)
        {
            TakeBuiltIn(builtIn);
        }
        yield return LookThroughFetched();
        while (!Utility.IsBuiltInFolderLoad)
        {
            if (Assets.ConnectionState == ConnectionState.Ready)
            {
                using var request = WebRequest.Get(Utility.GetAssetBundleServerURL() + Utility.AssetBundlesVersionFileName);
                yield return request;
                TakeRemote(request);
            }
            yield return Wait.Seconds(secondsBetweenFetches);
        }
    }

    /// <summary>Throws a <see cref="FormatException"/> or <see cref="InvalidDataException"/> when it is none.</summary>
    static AssetBundleTargetDataBase LoadAssetBundleTargetDatabase(byte[] data)
    {
        var database = DatabaseFile.Decode(BundleFile.Decipher(data));
        foreach (var info in database.lstAssetBundleInfo.Where(info => !IsHarmless(info.FileName)).ToArray())
        {
            Log(LogType.Error, $"'{info.FileName}' is no name for a file in this folder");
            database.lstAssetBundleInfo.Remove(info);
        }
        // what is listed no more is deleted, and nobody has a list of nothing
        return database.lstAssetBundleInfo.Count > 0 ? database : throw new InvalidDataException("it lists nothing");
    }

    /// <summary>Records come from outside, and name files that are written and deleted.</summary>
    static bool IsHarmless(string name) =>
        Utility.IsPlainName(name) && !name.Equals(Utility.AssetBundlesVersionFileName, StringComparison.OrdinalIgnoreCase);

    /// <summary>A damaged copy is deleted: the next one is right again.</summary>
    static AssetBundleTargetDataBase? Read(string path)
    {
        try
        {
            return File.Exists(path) ? LoadAssetBundleTargetDatabase(AtomicFile.Read(path)) : null;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException or FormatException or InvalidDataException)
        {
            Log(LogType.Error, $"'{path}' can't be read: {error.Message}");
            if (path == SavedDatabase)
            {
                DeleteFile(path);
            }
            else
            {
                Engine.Log.Error("AssetBundleManager::AcquireAssetBundle::" + error.Message);
            }
            return null;
        }
    }

    /// <summary>No download of an earlier run goes on.</summary>
    static void Rest(AssetBundleInfo info)
    {
        if (info.state != AssetBundleState.Available)
        {
            Lose(info);
        }
    }

    /// <summary>Bundles beside the program are there, unless the host has brought a newer one meanwhile.</summary>
    void TakeBuiltIn(AssetBundleTargetDataBase builtIn)
    {
        _assetBundleVersionDB ??= new AssetBundleTargetDataBase { buildTarget = builtIn.buildTarget };
        foreach (var info in builtIn.lstAssetBundleInfo)
        {
            bool isHere = Utility.UsesBuiltInFolder && File.Exists(BuiltInPathOf(info));
            (info.state, info.downloadProgress) = isHere ? (AssetBundleState.Available, 1) : (AssetBundleState.NotDownloaded, 0);
            var held = InfoOf(info.ToString());
            if (held == null)
            {
                if (isHere)
                {
                    DeleteFile(info);       // an older program may have fetched it
                }
                _assetBundleVersionDB.lstAssetBundleInfo.Add(info);
            }
            else if (held.version < info.version && isHere)
            {
                DeleteFile(held);
                held.UpdateFrom(info);
            }
            else if (held.version <= info.version && !IsAssetBundleAvailable(held))
            {
                held.UpdateFrom(info);
            }
        }
    }

    void TakeRemote(WebRequest request)
    {
        if (request.Error != null)
        {
            Log(LogType.Error, "Failed to download asset bundle version DB!");
            return;
        }
        try
        {
            var newer = ValidateDownloadedDB(LoadAssetBundleTargetDatabase(request.Bytes));
            if (!Assets.IsOnMobileNetwork)
            {
                newer.ForEach(Renew);
            }
        }
        catch (Exception error) when (error is FormatException or InvalidDataException)
        {
            Log(LogType.Error, "The host's asset bundle version DB can't be read: " + error.Message);
            return;
        }
        SaveVersionDataBase();
    }

    /// <summary>New bundles join those that are known, and those that the host has no more go.</summary>
    /// <returns>The newer ones of those that are here. A child who loses the network
    /// meanwhile keeps its worlds, so the old ones stay until these have come.</returns>
    List<AssetBundleInfo> ValidateDownloadedDB(AssetBundleTargetDataBase newDataBase)
    {
        List<AssetBundleInfo> newer = [];
        newDataBase.lstAssetBundleInfo.ForEach(Rest);
        if (_assetBundleVersionDB == null)
        {
            _assetBundleVersionDB = newDataBase;
            return newer;
        }
        var known = _assetBundleVersionDB.lstAssetBundleInfo;
        foreach (var info in newDataBase.lstAssetBundleInfo)
        {
            var held = InfoOf(info.ToString());
            if (held == null)
            {
                known.Add(info);
            }
            else if (held.version < info.version && IsAssetBundleAvailable(held))
            {
                newer.Add(info);
            }
            else if (held.version < info.version)
            {
                DeleteFile(held);
                held.UpdateFrom(info);
            }
        }
        var listed = newDataBase.lstAssetBundleInfo;
        foreach (var retired in known.Where(info => AssetBundleInfoListHelper.GetAssetBundleInfo(info.ToString(), listed) == null).ToArray())
        {
            DeleteFile(retired);
            known.Remove(retired);
        }
        return newer;
    }

    /// <summary>Stickers of its world stand in the child's own: the newer one comes without a tap.</summary>
    void Renew(AssetBundleInfo newer)
    {
        if (!_downloadList.Exists(request => request.Info.FileName == newer.FileName))
        {
            newer.state = AssetBundleState.DownloadPending;
            _downloadList.Add(new AssetBundleDownloadRequest(newer, _ => Replace(newer), null, ShowPopupErrors: false, IsRenewal: true));
        }
    }

    void Replace(AssetBundleInfo newer)
    {
        if (InfoOf(newer.ToString()) is { } held)
        {
            if (held.FileName != newer.FileName)
            {
                DeleteFile(held);
            }
            held.UpdateFrom(newer);
        }
    }

    /// <summary>
    /// A worker writes it: a slow disk would hold up a frame. On a full one the copy of before stays, and the next saving tries again.
    /// </summary>
    void SaveVersionDataBase()
    {
        if (_assetBundleVersionDB != null)
        {
            byte[] bytes = DatabaseFile.Encode(_assetBundleVersionDB);
            _ = App.Files.Write(SavedDatabase, () => BundleFile.Encipher(bytes));
        }
    }

    /// <summary>A bundle that is open stays so until it is closed.</summary>
    static void DeleteFile(AssetBundleInfo info) => DeleteFile(LocalPathOf(info));

    static void DeleteFile(string path)
    {
        try
        {
            if (File.Exists(path))
            {
                File.Delete(path);
            }
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log(LogType.Error, $"'{path}' can't be deleted: {error.Message}");
        }
    }
}
