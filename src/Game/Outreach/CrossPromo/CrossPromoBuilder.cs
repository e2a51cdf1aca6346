/*
 * Assembles the cross-promotion service and the download service for its icons. Init has to run
 * before either Build method, since it sets the factories that they call; a factory set earlier is
 * kept. Each Build method returns the instance it has kept, or wires a new one and keeps it if
 * reuseInstances is set. Campaign text and icons both have a built-in source to fall back on, and
 * IsReachable is what tells them whether the service can be asked.
 */
namespace Wrenfield.Crosspromo;

/// <summary>
/// Puts together what knows the maker's other programs. Without an address in the build's configuration it is only what is built in.
/// </summary>
public sealed record CrossPromoBuilder : ICrosspromoBuilder
{
    public bool reuseInstances = true;
    public LoggingLevel loggingLevel = LoggingLevel.Error;

    /// <summary>The campaign that is built in. It has no products as shipped.</summary>
    public string defaultStoreCampaignJson = "";
    public bool enableEtagCaching = true;
    public string resourcesIconRoot = "CrosspromoIcons";
    public string iconFilesystemCacheRoot = "IconCacheRoot";
    /// <summary>
    /// Handed to the prune layer of the icon cache in Init, so a change after the cache is built
    /// has no effect on it.
    /// </summary>
    public int maximumCachedIcons = 5;

    ILogger logger = new NullLogger();
    Func<string, IStringGetter>? stringGetterFactory;
    Func<ICache<Texture, byte[], RemoteIcon>>? downloadIconDataCacheFactory;
    Func<IReadCache<Texture, IProduct>>? embeddedIconsReadCacheFactory;
    ICrosspromoService? service;
    IIconTextureDownloadService<IProduct>? icons;

    public static ICrosspromoPlatform CurrentPlatform => CrosspromoPlatform.StoreA;

    static string serviceUrl => Addresses.MoreApps;
    /// <summary>
    /// An empty address counts as unreachable without asking the network.
    /// </summary>
    static bool IsReachable => serviceUrl != "" && Network.ReachabilityOf(serviceUrl) != Reachability.None;

    /// <summary>
    /// The field is used as the name of an asset to load, not as JSON itself. If the asset isn't
    /// found, an empty object stands in for it.
    /// </summary>
    public string GetPlatformDefaultJson() => App.Current.Assets.Load<string>(defaultStoreCampaignJson) ?? "{}";

    public void Init()
    {
        // Comes first because the loggers handed on later are derived from it; until Init runs,
        // messages go to the NullLogger.
        logger = loggingLevel == LoggingLevel.None ? new NullLogger() : new EngineLogger(loggingLevel).AddTag("CrossPromo");
        stringGetterFactory ??= GetterOf;
        // From the inside out: files under the data folder, named by the icon's FileName, then
        // decoded textures in memory, then pruning when something is written.
        downloadIconDataCacheFactory ??= () => BaseCaches.FileSystem<RemoteIcon>(Path.Combine(App.Current.DataFolder, iconFilesystemCacheRoot),
            icon => icon.FileName)
            .AddInMemoryEngineLayer(DownloadedPicture.Decode).AddPruneOnWriteLayer(maximumCachedIcons);
        embeddedIconsReadCacheFactory ??= () =>
            new ResourcesEngineObjectReadCache<Texture, IProduct>(resourcesIconRoot, ResourceOf).AddInMemoryEngineLayer();
    }

    public ICrosspromoService BuildCrossPromoService()
    {
        if (service is { } built)
        {
            return built;
        }
        var getter = stringGetterFactory!(CurrentPlatform.BuildCampaignUrl(serviceUrl, CurrentPlatform.BundleId));
        built = new CrosspromoService(GetPlatformDefaultJson(), CurrentPlatform, getter, logger.AddTag("CrosspromoService"));
        // Without reuse nothing is kept, so the next call builds again.
        service = reuseInstances ? built : null;
        return built;
    }

    public IIconTextureDownloadService<IProduct> BuildIconDownloadService()
    {
        if (icons is { } built)
        {
            return built;
        }
        // The check is passed as a function, so the connection can be judged when an icon is
        // wanted and not just while this is built.
        built = new IconTextureDownloadServiceFallbackDecorator<IProduct>(
            new IconTextureTextureDownloadService<IProduct>(downloadIconDataCacheFactory!(), serviceUrl),
            embeddedIconsReadCacheFactory!(), () => IsReachable);
        icons = reuseInstances ? built : null;
        return built;
    }

    // whatever was built with the factory before is built anew

    public void SetStringGetterFactory(Func<string, IStringGetter> factory) => (stringGetterFactory, service) = (factory, null);
    /// <summary>
    /// A service handed out earlier goes on with the getter it was built with; only the next build
    /// uses the new factory.
    /// </summary>
    public void SetDownloadIconDataCacheFactory(Func<ICache<Texture, byte[], RemoteIcon>> factory) =>
        (downloadIconDataCacheFactory, icons) = (factory, null);
    public void SetEmbeddedIconsReadCacheFactory(Func<IReadCache<Texture, IProduct>> factory) =>
        (embeddedIconsReadCacheFactory, icons) = (factory, null);

    IStringGetter GetterOf(string address)
    {
        var endpointLogger = logger.AddTag("RemoteContentEndpoint");
        var reachabilityLogger = logger.AddTag("InternetReachability");
        var endpoint = RemoteContentEndpoint.FromUrl(address, endpointLogger);
        if (enableEtagCaching)
        {
            // The cache is put round the remote endpoint alone, inside the default below, so the
            // built-in text doesn't pass through it.
            endpoint = endpoint.EtagCached(BaseCaches.TextFiles("SettingsStoreETagStringCache"));
        }
        return new RemoteEndpointToStringGetterAdapter(endpoint.WithConditionalDefault(GetPlatformDefaultJson(), () =>
        {
            if (!IsReachable)
            {
                reachabilityLogger.LogInfo("No internet connection, serving default content");
            }
            return IsReachable;
        }));
    }

    string ResourceOf(IProduct product)
    {
        logger.AddTag("ResourcesEngineObjectReadCache").LogInfo("Loading icon for " + product.BundleId);
        // Embedded icons are named by the bundle id with underscores for dots: "a.b.c" is looked
        // up as "a_b_c".
        return product.BundleId.Replace('.', '_');
    }
}
