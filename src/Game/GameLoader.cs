/*
 * Sets up the program's services in one ordered pass, then looks after input at each change of
 * scene. OnInitialize sorts the scenes, readies the configuration and gives the steps of AppSetup
 * to Run, which carries them out until one throws. The steps pass things on through AddService,
 * singletons and the static fields of Utility, so moving one can take away what a later one needs.
 * Assets fetched through Required throw when they are missing, which ends the setup there.
 */
using Wrenfield.LogUtilities;

namespace Orvane;

/// <summary>Creates all services that last as long as the program, before its first scene. It is the only one who knows them all.</summary>
public sealed class GameLoader : Wrenfield.Core.Singleton<GameLoader>
{
    public const string FirstScene = "SCN_SplashWrenfield";

    /// <summary>Takes the place of the configured one, for trying it out: then also what lies beside the program is fetched.</summary>
    public static string? ContentHost { get; set; }

    /// <summary>
    /// Asks the configuration itself and not the registered service, so it doesn't depend on the
    /// step that registers it. Case doesn't matter: "Staging" counts too, and GenerateHostUrl
    /// reports any other target as production.
    /// </summary>
    public static bool IsStaging => ConfigurationService.Instance.DeploymentTarget.Equals("staging", StringComparison.OrdinalIgnoreCase);

    public static bool IsPellimor => ConfigurationService.IsPellimor;

    public static void InitializeGameLoader() => Instance.Initialize();

    protected override void OnInitialize()
    {
        // Except takes the first scene out of the rest, so it isn't listed twice: A,
        // SCN_SplashWrenfield, B becomes SCN_SplashWrenfield, A, B.
        App.Scenes.BuildList = [FirstScene, .. App.Scenes.Names.Except([FirstScene])];
        // Comes before the steps because they read the deployment target and build number from it.
        // It lies outside Run, so an exception here isn't caught there.
        ConfigurationService.Instance.Initialize();
        // AppSetup only builds the list; the work inside its lambdas happens in Run, under its
        // catch.
        if (Run(AppSetup()))
        {
            Log.Detail("[GameLoader::OnInitialize] Calling InitRemoteServices");
        }
        // Subscribed even when a step has failed, so that scenes still get their event system and
        // drag threshold.
        App.Scenes.ActiveSceneChanged += ActiveSceneChangedEventHandler;
    }

    protected override void OnTeardown()
    {
        // Pairs with the subscription in OnInitialize; without it the scene event would keep this
        // instance alive and go on calling it.
        App.Scenes.ActiveSceneChanged -= ActiveSceneChangedEventHandler;
        base.OnTeardown();
    }

    /// <summary>Each step may count on those before it.</summary>
    Step[] AppSetup() =>
    [
        new("frame rate", () => Log.Detail($"GameLoader::AppSetup - {Clock.StepsPerSecond} frames a second")),
        new("support identifier", () => SupportIdentifierService.Instance.Initialize()),
        new("configuration", () => AddService<IConfigurationService>(ConfigurationService.Instance)),
        new("staging diagnostics", CreateDebugService),
        new("deployment target", () => Utility.DeploymentTarget = ConfigurationService.Instance.DeploymentTarget),
        new("content host", GenerateHostUrl),
        new("remote configuration", () => AddService(RemoteConfigFactory.Create(ConfigurationService.Instance.DeploymentTarget))),
        new("backend", InitBackend),
        new("store pages", () => AddService<IAppStoreHandler>(AppStoreHandler.Instance)),
        new("persistence", () => AddService<IPersistenceService>(PersistenceService.Instance)),
        new("parental gate", () => AddService<IAgeGateService>(AgeGateHandler.Instance)),
        new("command links", () => AddService<IDeepLinkSystem>(DeepLinkSystem.Instance)),
        new("listener for command links", () => Keep<DeepLinksManager>()),
        new("message channels", CreateMessagingChannels),
        new("bundles", () => AssetManagerFactory.ConstructService("AssetManager", supportRawVideoFiles: false)),
        new("check of the list of bundles", () => AssetBundleManager.Instance!.ValidateRemoteBundleDB()),
        new("fetching the list of bundles", () => StartRoutine(AssetBundleManager.Instance!.AcquireAssetBundleVersionDB())),
        new("interface", CreateUIServices),
        new("gestures", () => AddService(CreateGestureService())),
        new("actions", () => AddService(CreateActionManager())),
        new("sound", () => AddService(CreateAudioManagementService())),
        new("the child's work", () => WorkKeeper.Instance.Initialize()),
        new("content links", CreateDeepLinkingService),
        new("catalogue", InitDataService),
        new("news and other programs", CreateOutreachServices),
    ];

    /// <summary>The first step that fails is the last one. The program opens all the same, with the services that it has.</summary>
    static bool Run(Step[] steps)
    {
        // Steps already done aren't undone. If "bundles" throws, for instance, "interface",
        // "sound" and "catalogue" never run, and their services are missing.
        foreach (var step in steps)
        {
            try
            {
                // A step counts as done when its action returns. The routine that fetches the list
                // of bundles may still be under way then, so later steps can't rely on its result.
                step.Action();
            }
            catch (Exception error)
            {
                Log.Exception(error, $"GameLoader::AppSetup - the step '{step.Name}' failed, the later ones are skipped");
                return false;
            }
        }
        return true;
    }

    static void CreateDebugService()
    {
        if (IsStaging)
        {
            FileSystemService.Instance.Initialize();        // first: its log has what was said since
            Required<Template>("Templates/ConsoleView").Instantiate();
            FrameCountProvider.Create();
            // Must precede the next line, which takes the file service for granted. The log
            // writer, the logger builder and the web container all share that one service.
            PersistantDataUtilities.InitializePersistentDataUtilities(App.Current.DataFolder);
            var files = PersistantDataUtilities.PersistentDataFileStreamService!;
            var logFiles = EngineLogUtilities.InitEngineLogFileWriter(files);
            AddService(logFiles);
            AddService<IEngineServiceLoggerBuilder>(new EngineServiceLoggerBuilder(files));
            AddService(DebugServerUtility.CreateWebServiceContainer(AuthoringMode.IsOn ? "editor" : ConfigurationService.Instance.BuildNumber,
                files, logFiles));
            DebugServiceFactory.Create(TesterTools.LogHistoryLength, TesterTools.CanvasSortingOrder);
            ScreenshotUtilityFactory.Create();
            // Relies on the container being there after DebugServiceFactory.Create above; were it
            // null, this would throw and all later steps would be skipped.
            DebugServiceContainer.Instance!.DebugOverlay.AddObjectInstanceAsTab(RuntimeSceneValidator.Create());
            CheatConsoleService.Register(new TesterTools());
        }
    }

    static void GenerateHostUrl()
    {
        if (IsStaging)
        {
            Log.Warning("OrvaneGameLoader::GenerateHostUrl - This build is poiting to a staging environment!");
        }
        else
        {
            Log.Detail("OrvaneGameLoader::GenerateHostUrl - This build is poiting to a production environment!");
        }
        string host = ContentHost ?? Addresses.ContentHost(IsStaging);
        // Gives the host exactly one closing slash if it has none, so "host/a" becomes "host/a/";
        // an empty host stays empty instead of turning into "/".
        Utility.hostURL = host == "" || host.EndsWith('/') ? host : host + "/";
        // Only null counts as not set: a ContentHost that is empty still turns the built-in folder
        // off.
        Utility.UsesBuiltInFolder = ContentHost == null;
    }

    static void InitBackend()
    {
        Log.Detail("InitBackend::Initialize Backend");
        AddService<AnalyticsService>(new BackendAnalyticsService());
        Log.Detail("InitBackend::AnalyticsService Initialized.");
        AddService<IRemoteConfigurationService>(new BackendRemoteConfigurationService());
        Log.Detail("InitBackend::RemoteConfiguration Initialized.");
    }

    static void CreateMessagingChannels()
    {
        string[] channels =
        [
            CameraPositionBroadcast.channel, ColoringNavigationBroadcast.channel, SceneNavigationBroadcast.channel, MenuStateBroadcast.channel,
            PlaysetStickerMenuBroadcast.channel, MainColoringPageMenuBroadcast.channel, PlaysetNavigationBroadcast.channel,
            ContentRequestBroadcast.channel, ColroingColorSelectBroadcast.channel, DressupMenuBroadcast.channel,
            StickerBookNavigationBroadcast.channel, StickerBookEvents.ChannelName,
        ];
        foreach (string channel in channels)
        {
            MessagingManager.Instance.CreateChannel(channel);
        }
    }

    static void CreateUIServices()
    {
        // A lambda, so the tutorial is asked anew at each call and the answer changes once it is
        // finished.
        OrvaneHardwareButtonService.Instance.IsGuided = () => !Tutorial.Instance.IsFinished();
        AddService<IHardwareButtonService>(OrvaneHardwareButtonService.Instance);
        AddService(UIManagerService.Instance);
        AddService<IDialogService>(DialogService.Instance);
    }

    static IInputGestureService CreateGestureService()
    {
        var tracker = new InputService();
        var recogniser = new InputGestureService(tracker, new OrvaneInputGestureSettings());
        // The updater gets both, but only the recogniser is returned to become a service; the
        // tracker works behind it.
        ServiceUpdater.Instance.Add(tracker);
        ServiceUpdater.Instance.Add(recogniser);
        return recogniser;
    }

    static IActionManagementService CreateActionManager()
    {
        var actions = new ActionManagementService();
        ServiceUpdater.Instance.Add(actions);
        return actions;
    }

    static IAudioManagementService CreateAudioManagementService()
    {
        // Loaded without Required, so that a missing mixer doesn't end the setup.
        if (App.Current.Assets.Load<AudioMixer>("Audio/MainMixer") is { } mixer)       // without one all sounds at its own volume
        {
            AudioManagementService.Instance.SetAudioMixer(mixer);
        }
        return AudioManagementService.Instance;
    }

    static void CreateDeepLinkingService()
    {
        AddService<IDeepLinkService>(new DeepLinkService());
        Keep<DeepLinkingContentBroadcaster>();
    }

    /// <summary>They live as long as the program, and so do the feeds that they have fetched.</summary>
    static void CreateOutreachServices()
    {
        // If either feed is missing, the exception leaves this method, and the localisation and
        // host services below aren't added either.
        AddService(Required<AnnouncementServiceBuilder>("Data/Outreach/Feed"));
        AddService(Required<CrossPromoBuilder>("Data/Outreach/MoreApps"));
        AddService<ILocalizationService>(new StandardLocalizationService());
        AddService<IHostAppServices>(new HostService());
    }

    static void InitDataService()
    {
        AddService<IOrvaneDataService>(OrvaneDataService.Instance);
        UnlockDefaults(Required<ManualStickerUnlocker>("Data/DefaultUnlocks"));
    }

    /// <summary>Nobody waits for them, but what goes wrong is told.</summary>
    static async void UnlockDefaults(ManualStickerUnlocker unlocks)
    {
        try
        {
            // The step has returned by the time a later failure comes, so Run couldn't catch it;
            // in an async void method it has to be caught here. A failed save therefore doesn't
            // stop the setup.
            await unlocks.SaveToUserData();
        }
        catch (Exception error)
        {
            Log.Exception(error, "GameLoader::UnlockDefaults - not all stickers that come ready are there");
        }
    }

    /// <summary>A component that lasts as long as the program, on an object of its name.</summary>
    static void Keep<T>() where T : Component, new()
    {
        var holder = new SceneObject(typeof(T).Name);
        holder.Add<T>();
        holder.KeepAcrossScenes();
    }

    /// <summary>
    /// Throws instead of returning null, so that Run's log names the missing path.
    /// </summary>
    static T Required<T>(string path) where T : class => App.Current.Assets.Load<T>(path) ?? throw new FileNotFoundException($"there is no '{path}'");

    void ActiveSceneChangedEventHandler(Scene previous, Scene next)
    {
        Log.Info($"GAME LOADER - Active Scene Changed from {previous.Name} to {next.Name} ");
        // Made only when there is none, and kept, so that the following scenes find it.
        if (App.Ui.EventSystem == null)
        {
            App.Assets.Load<Template>("Templates/EventSystem")?.Instantiate().KeepAcrossScenes();
        }
        // The threshold grows with the density of the screen: 420 dpi gives 20, and a reported 0
        // gives 1, the least allowed.
        App.Ui.EventSystem?.DragThreshold = Math.Max(1, (int)(App.Screen.Dpi / 210 * 10));
    }

    /// <summary>
    /// Name serves only the log entry that Run writes when the step fails.
    /// </summary>
    sealed record Step(string Name, System.Action Action);
}
