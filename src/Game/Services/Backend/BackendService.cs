namespace Backend.Wrenfield;

/// <summary>The only door to the backend. What is not switched on is not passed.</summary>
public sealed class BackendService : BackendSingleton<BackendService>
{
    const string userIdKey = "com.wrenfield.backend.backend_user_id";

    /// <summary>What a program hears of that has asked for no subject of its own.</summary>
    public const string defaultTopic = "default";

    readonly LocalBackend backend = new();
    Routine? fetch;

    /// <summary>How a fetch of remote values went, and what was wrong.</summary>
    public event Action<bool, string>? OnRemoteConfigData;

    /// <summary>A message with an address was tapped. The second value says whether that is for grown-ups.</summary>
    public event Action<string, bool>? OnBackendInAppMessageActionUrlMessageClicked;

    public LocalBackend Backend => backend;
    public bool IsRemoteConfigEnabled { get; set; }
    public bool IsAnalyticsEnabled { get; set; }

    /// <summary>To be set before the first step.</summary>
    public bool IsInAppMessagingEnabled { get; set; }

    /// <summary>Messages that come while the program is closed. No desktop passes them on, nor asks whether it may.</summary>
    public bool IsMessagingEnabled { get; set; }

    /// <summary>Asks for them at the start already.</summary>
    public bool IsMessagingEnabledOnAppStart { get; set; }
    public bool IsMessagingPermissionAuthorized { get; private set; }

    /// <summary>For trying out: what is sent doesn't count.</summary>
    public bool IsSandbox { get; set; }

    /// <summary>Only there while messages are watched.</summary>
    public InAppMessageService? InAppMessageService { get; private set; }

    /// <summary>Made by chance at the first start; says nothing about the family.</summary>
    public string UserId { get; private set; } = "";

    public void LogEvent(string name, IReadOnlyDictionary<string, string> parameters)
    {
        if (!IsAnalyticsEnabled)
        {
            return;
        }
        Log.Detail("LogEvent " + name);
        Pass(name, parameters);
    }

    public void TrackScreenviews(string screenName, string? className)
    {
        if (!IsAnalyticsEnabled)
        {
            return;
        }
        Log.Detail($"TrackScreenviews {Object.Name} Screen Name {screenName} Class {className}");
        var parameters = new Dictionary<string, string> { ["screen_name"] = screenName };
        if (className != null)
        {
            parameters["screen_class"] = className;
        }
        Pass("screen_view", parameters);
    }

    public void SetUserProperties(string name, string property)
    {
        if (IsAnalyticsEnabled)
        {
            Log.Detail($"Setting User Name {name} Property {property}");
            backend.UserProperties[name] = property;
        }
    }

    public void InitializeRemoteConfigDefaultWithValues(IReadOnlyDictionary<string, object> defaults)
    {
        if (IsRemoteConfigEnabled)
        {
            backend.SetDefaults(defaults);
            Log.Detail("RemoteConfig configured and ready!");
        }
    }

    /// <summary>The answer comes in a later step, and is one for all who ask until then.</summary>
    public void FetchRemoteData()
    {
        if (fetch is { IsRunning: true })
        {
            Log.Detail("Last Fetch call still pending");
        }
        else if (IsRemoteConfigEnabled)
        {
            fetch = StartRoutine(Fetch());
        }
    }

    public void DisplayDefaultData() => Log.Detail($"""
        Current Data:
        config_test_string: {backend.GetText("config_test_string")}
        config_test_int: {backend.GetInteger("config_test_int")}
        config_test_float: {backend.GetNumber("config_test_float")}
        config_test_bool: {backend.GetFlag("config_test_bool")}
        """);

    public void DisplayAllKeys()
    {
        Log.Detail("Current Keys:" + List(backend.Keys));
        Log.Detail("GetKeysByPrefix(\"config_test_s\"):" + List(backend.Keys.Where(key => key.StartsWith("config_test_s"))));

        static string List(IEnumerable<string> keys) => string.Concat(keys.Select(key => "\n    " + key));
    }

    /// <summary>Not before the first step: until then the program says what it wants.</summary>
    protected override void OnCreate() { }

    protected override void OnBegin() => Initialize();

    protected override void OnInitialize()
    {
        Log.Detail("Enabling data collection.");
        UserId = App.Settings.GetText(userIdKey);
        if (UserId == "")
        {
            Log.Detail("Backend User ID not found. Creating one.");
            UserId = Guid.NewGuid().ToString();
            App.Settings.Set(userIdKey, UserId);
        }
        Log.Detail("Backend Set User ID " + UserId);
        if (IsMessagingEnabled && IsMessagingEnabledOnAppStart)
        {
            DevicePermissionManager.RequestPermission("notifications", () => IsMessagingPermissionAuthorized = true, null);
        }
        if (IsInAppMessagingEnabled)
        {
            InAppMessageService = new InAppMessageService();
            InAppMessageService.ClickedWithAction += OnMessageClicked;
        }
        Log.Detail("Backend SDK Initialized");
    }

    protected override void OnTick() => InAppMessageService?.Dispatch();

    void OnMessageClicked(NativeInAppMessage message)
    {
        Log.Detail($"In-app message {message.MessageID}, gated: {message.AgeGate}");
        if (message.ActionURL != "")
        {
            OnBackendInAppMessageActionUrlMessageClicked?.Invoke(message.ActionURL, message.AgeGate);
        }
    }

    void Pass(string name, IReadOnlyDictionary<string, string> parameters)
    {
        var passed = new AnalyticsEvent(name);
        foreach (var (key, value) in parameters)
        {
            passed.Add(key, value);
        }
        backend.LogEvent(passed);
    }

    IEnumerator Fetch()
    {
        Log.Detail("Fetching data...");
        yield return null;
        try
        {
            backend.Fetch();
        }
        catch (Exception error) when (error is System.Xml.XmlException or ArgumentException)
        {
            Log.Exception(error, "FetchRemoteDataAsync encountered an Error");
            Log.Error("Fetch failed for Unknown Reasons");
            OnRemoteConfigData?.Invoke(false, "Fetch failed for Unknown Reasons");
            yield break;
        }
        Log.Detail("FetchRemoteDataAsync completed");
        Log.Detail($"Remote data loaded and ready (last fetch time {App.Clock.Now}");
        OnRemoteConfigData?.Invoke(true, "");
    }
}
