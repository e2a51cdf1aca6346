namespace Wrenfield.Announcements;

/// <summary>Puts together what fetches the news and their pictures. Without an address in the build's configuration nobody is ever asked.</summary>
public sealed record AnnouncementServiceBuilder : IAnnouncementServiceBuilder, IIconDownloadServiceBuilder
{
    const string StoreString = "store_a", SeenFile = "announcementGuids";
    const int MostRemembered = 200;

    /// <summary>All who show news show the same.</summary>
    public bool reuseInstances = true;
    public LoggingLevel loggingLevel = LoggingLevel.Error;
    public bool enableEtagCaching = true;
    public string imagesFilesystemCacheRoot = "AnnouncementsImagesCacheRoot";
    public int maximumCachedImages = 20;

    IAnnoucementService? service;
    IIconTextureDownloadService<IRemoteIconSet>? icons;

    static string serviceUrl => Addresses.News;
    static string Storage => App.Current.DataFolder;

    /// <summary>Is there anybody to ask?</summary>
    public static bool IsReachable => serviceUrl != "" && Network.ReachabilityOf(serviceUrl) != Reachability.None;

    public IIconTextureDownloadService<IRemoteIconSet> IconDownloadService => icons ??= new IconTextureTextureDownloadService<IRemoteIconSet>(
        BaseCaches.FileSystem<RemoteIcon>(Path.Combine(Storage, imagesFilesystemCacheRoot), icon => icon.FileName)
            .AddInMemoryEngineLayer(DownloadedPicture.Decode).AddPruneOnWriteLayer(maximumCachedImages), serviceUrl);

    public IAnnoucementService GetService() => reuseInstances ? service ??= ConstructService() : ConstructService();

    SingleSessionRequestDecorator ConstructService()
    {
        ILogger logger = loggingLevel == LoggingLevel.None ? new NullLogger() : new EngineLogger(loggingLevel).AddTag("Announcements");
        var seen = new StreamGuidCollection(OpenSeen, MostRemembered);
        return new SingleSessionRequestDecorator(new AnnouncementsService(GetEndpoint(logger),
            seen, new VersionFilter(ConfigurationService.Instance.Version), logger));
    }

    /// <summary>News are shown also where nothing can be remembered; then they are new each time.</summary>
    static Stream OpenSeen()
    {
        try
        {
            return new FileStream(Path.Combine(Storage, SeenFile), FileMode.OpenOrCreate);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"AnnouncementServiceBuilder::OpenSeen - {error.Message}");
            return new MemoryStream();
        }
    }

    IRemoteContentEndpoint GetEndpoint(ILogger logger)
    {
        var endpoint = RemoteContentEndpoint.FromUrl(FeedAddress.Of(serviceUrl, "announcements", StoreString, folderLetters: 2), logger);
        return (enableEtagCaching ? endpoint.EtagCached(BaseCaches.TextFiles("AnnouncementsETagStringCache")) : endpoint)
            .WithConditionalDefault("{}", () => IsReachable);
    }
}
