/*
 * Runs the asset manager and the bundle store inside a test program, against a host and folders
 * the test chooses, with dialogs answered in code. The constructor builds the TestApp first, then
 * sets the static Utility values that name the host and the content folder, registers itself as
 * the dialog service, and last constructs the asset manager and starts the fetch of the version
 * database. Assets and Store read static instances, so two of these must not live at once. A test
 * calls Download, which steps the program until a callback reports, and then looks at Shown or
 * Read.
 */
namespace Game.Tests.Content;

/// <summary>A program with its store of bundles, a host and a user who answers at once.</summary>
sealed class StoreApp : IDisposable, IDialogService
{
    readonly TestApp test;
    readonly List<string> shown = [];

    /// <param name="program">Where the program itself lies.</param>
    public StoreApp(FaultyHost? host, string? folder = null, string? program = null)
    {
        test = new TestApp(types => types.AddCore(), folder, TestApp.BuiltIn);
        (Utility.UsesBuiltInFolder, Utility.hostURL, Utility.BuiltInContentFolder) =
            (true, host?.Address ?? "", program ?? Path.Combine(test.Folder, "program"));
        ServiceContainer.AddService<IDialogService>(this);
        AssetManagerFactory.ConstructService("AssetManager", supportRawVideoFiles: false);
        // The lambda reads Reach when it is called, so a test may change the reach after
        // construction.
        Assets.AskNetwork = () => Reach;
        Store.ValidateRemoteBundleDB();
        Store.StartRoutine(Store.AcquireAssetBundleVersionDB());
    }

    public AssetManager Assets => AssetManager.Instance;
    public AssetBundleManager Store => AssetBundleManager.Instance!;
    public TestApp Test => test;
    public Reachability Reach { get; set; } = Reachability.LocalNetwork;
    public DialogResult Answer { get; set; } = DialogResult.Yes;

    /// <summary>What the user was told and asked, by code.</summary>
    public IReadOnlyList<string> Shown => shown;

    /// <summary>Where what was fetched lies.</summary>
    public string Fetched => Utility.GetLocalFolderPathSaveAssetBundle;

    /// <summary>A pack with one text in it.</summary>
    public static byte[] PackOf(string text)
    {
        // AssetPack.Write takes a path, so the bytes make a detour through a temporary file.
        string file = Path.GetTempFileName();
        AssetPack.Write(file, [("Fox/Home.xml", System.Text.Encoding.UTF8.GetBytes(text))]);
        byte[] bytes = File.ReadAllBytes(file);
        File.Delete(file);
        return bytes;
    }

    /// <summary>A name without a suffix gets the usual one.</summary>
    public static byte[] ListOf(params (string Name, int Version)[] bundles)
    {
        var database = new AssetBundleTargetDataBase();
        // "fox.bin" becomes the name "fox" with the extension ".bin", and "fox" gets ".tpa". The
        // stated size is that of a pack holding "<Wood />", whatever the bundle really contains.
        database.lstAssetBundleInfo.AddRange(bundles.Select(b =>
            new AssetBundleInfo
            {
                assetBundleName = Path.ChangeExtension(b.Name, null),
                extension = Path.GetExtension(b.Name) is { Length: > 0 } suffix ? suffix : ".tpa",
                version = b.Version,
                size = PackOf("<Wood />").Length,
            }));
        return DatabaseFile.Encode(database);
    }

    /// <summary>Asks for a bundle and waits for the outcome.</summary>
    public string Download(string name, bool showPopupErrors = true)
    {
        // Empty means still under way, so the wait ends with "came" or with a non-empty error
        // text.
        string outcome = "";
        Assets.DownloadAssetBundleAsync(name, _ => outcome = "came", (_, error) => outcome = error, showPopupErrors);
        test.Until(() =>
        {
            // Checked at each poll: progress may reach 1 only once the bundle can be used.
            Assert.True(Assets.GetDownloadProgress(name) < 1 || Assets.IsAssetBundleAvailable(name), "all bytes have come, but nothing is there yet");
            return outcome != "";
        });
        return outcome;
    }

    public string? Read(string bundle) => Assets.GetAsset<string>(bundle, "Content/Orvane/fox/home", cacheRequired: false);

    public void Dispose()
    {
        test.Dispose();
        (Utility.hostURL, Utility.BuiltInContentFolder) = ("", AppContext.BaseDirectory);
    }

    /// <summary>
    /// The answer arrives before this call returns, so Answer has to be set before the code that
    /// asks is run.
    /// </summary>
    public void ShowUserDialog(string text, DialogButtonOptions buttons, Action<DialogResult> onResult)
    {
        shown.Add(text);
        onResult(Answer);
    }

    public bool ShowError(string text, string errorCode = "", Action? onClosed = null)
    {
        shown.Add(text);
        onClosed?.Invoke();
        return true;
    }

    /// <summary>
    /// These leave nothing in Shown and do not call onClosed.
    /// </summary>
    public void ShowInfo(string text, Action? onClosed = null) { }
    public void ShowGoToStoreReviewDialog(Action? onClosed = null) { }
    public void ShowEmailSupportDialog(Action? onClosed = null) { }
    public void ShowLoadingOverlay(string text) { }
    public void HideLoadingOverlay() { }
}
