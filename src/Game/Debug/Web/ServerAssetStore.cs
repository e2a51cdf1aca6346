/*
 * Holds the page templates by Key, and the bytes of the site's icon. Setup loads the store from
 * the content and fills it through Init of the base class, which calls OnInit for the icon at the
 * end.
 */
namespace Wrenfield.DebugServer;

/// <summary>The pages that a server would fill in.</summary>
public sealed class ServerAssetStore : TextAssetDataStore<ServerAssetStore.Key, string>
{
    public enum Key { Invalid, ErrorPage, TemplatePage, LogPageBody, PerformanceMonitorBody, LiveViewBody }

    /// <summary>A picture of the content, by its path.</summary>
    public string favicon = "";

    public static ServerAssetStore? Instance { get; private set; }
    public byte[] Favicon { get; private set; } = [];

    public static void Setup()
    {
        // Stays null when the asset isn't found, so users of Instance have to allow for that.
        Instance = App.Current.Assets.Load<ServerAssetStore>("Wrenfield/DebugServer/ServerAssetStore");
        Instance?.Init();
    }

    /// <summary>
    /// Invalid is the enum's default, so an entry whose key was never set is refused.
    /// </summary>
    protected override bool IsKeyValid(Key key) => key != Key.Invalid;
    protected override string GetStoredValue(string textAsset) => textAsset;
    protected override void OnInit() => Favicon = favicon == "" ? [] : App.Current.Assets.Load<byte[]>(favicon) ?? [];
}
