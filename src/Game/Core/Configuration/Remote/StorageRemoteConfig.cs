/*
 * Serves typed values from the last text that could be parsed. OnCreate starts Fetch, which reads
 * the kept copy, asks for the entity tag with HEAD and, if that differs or no usable copy exists,
 * downloads the text with GET. Both sources go through TryParseRemoteConfig, which swaps in the
 * values and calls the listeners. Copy and tag are kept as a pair: the file is written first, the
 * tag in the settings after it.
 */
using System.Diagnostics.CodeAnalysis;
using System.Net.NetworkInformation;
using HttpMethod = System.Net.Http.HttpMethod;

namespace Wrenfield.Core;

/// <summary>
/// The remote configuration as a file on a server. The program begins with the copy that it kept, asks whether the file has changed,
/// and fetches it only then. Without an address in the build's configuration nothing is asked.
/// </summary>
public class StorageRemoteConfig(string environment) : Component, IRemoteConfig
{
    const string remoteConfigETagKey = "Wrenfield.RemoteConfigETag";
    const string remoteConfigFileName = "app.remoteconfig.xml";
    const float downloadTimeout = 60, downloadRetryWaitTime = 60;

    /// <summary>
    /// A body over 1 &lt;&lt; 20 = 1,048,576 bytes fails the request, and Ask then treats it like
    /// any other failed download.
    /// </summary>
    readonly HttpClient client = new() { Timeout = TimeSpan.FromSeconds(downloadTimeout), MaxResponseContentBufferSize = 1 << 20 };
    readonly Wait downloadRetryTimer = Wait.RealSeconds(downloadRetryWaitTime), lookAgain = Wait.RealSeconds(1);
    readonly List<Action<IRemoteConfig>> listeners = [];
    OrderedDictionary<string, object> configVars = [];
    string remoteConfigUrl = "";
    /// <summary>
    /// From the latest answer, HEAD or GET; null when that answer had no such header.
    /// </summary>
    string? remoteETag;
    /// <summary>
    /// A copy exists that needn't be replaced while its tag still matches.
    /// </summary>
    bool isOnDisk;
    Routine? fetch;

    /// <summary>The copy that the next start begins with.</summary>
    protected string remoteConfigPath = "";

    /// <summary>There are values.</summary>
    protected bool isReady;

    public event Action<IRemoteConfig> RemoteConfigUpdatedEvent
    {
        add
        {
            listeners.Add(value);
            if (isReady)
            {
                value(this);
            }
        }
        remove => listeners.Remove(value);
    }

    public string Environment { get; set; } = environment;
    public bool IsFetching => fetch is { IsRunning: true };

    public bool TryGetValue<T>(string key, [MaybeNullWhen(false)] out T value)
    {
        // Nothing is converted: a value written "2" is kept as an int, so asking for a float finds
        // nothing, while "2.0" is kept as a float.
        bool found = configVars.TryGetValue(key, out object? known) && known is T;
        value = found ? (T)known! : default;
        return found;
    }

    protected override void OnCreate()
    {
        remoteConfigPath = Path.Combine(App.DataFolder, remoteConfigFileName);
        ConsoleView.RegisterCommand("remote_cfg_info", _ => PrintInfo());
        ConsoleView.RegisterCommand("remote_cfg_add", AddValue);
        // Without an address Fetch doesn't run, so the kept copy isn't read either and isReady
        // stays false.
        if (Addresses.RemoteConfig is { Length: > 0 } host)
        {
            remoteConfigUrl = $"{host}/{App.Product.Identifier}.{Environment}.remoteconfig/{remoteConfigFileName}";
            Log.Info("Remote Config URL: " + remoteConfigUrl);
            fetch = StartRoutine(Fetch());
        }
    }

    protected override void OnTeardown() => client.Dispose();

    IEnumerator Fetch()
    {
        // The copy comes first, so that listeners have values even while the server can't be
        // reached and Ask keeps trying.
        yield return ReadCopy();
        yield return Ask(HttpMethod.Head, error => Log.Warning(error));
        // The same tag alone isn't enough: a copy that is missing or damaged is fetched again.
        if (isOnDisk && App.Settings.GetText(remoteConfigETagKey) == remoteETag)
        {
            yield break;
        }
        string text = "";
        // This also renews remoteETag, so the tag kept below belongs to this very text, even if
        // the file changed on the server after the HEAD request.
        yield return Ask(HttpMethod.Get, error => Log.Error(error), body => text = body);
        // A text without a tag is neither used nor kept. A good one takes effect here, before it
        // is written.
        if (remoteETag == null || text == "" || !TryParseRemoteConfig(text))
        {
            yield break;
        }
        var written = App.Files.Write(remoteConfigPath, () => System.Text.Encoding.UTF8.GetBytes(text));
        yield return written;
        // If the tag were kept without the file, the next start would find it matching and stay
        // with the old copy.
        if (written.Result)
        {
            App.Settings.Set(remoteConfigETagKey, remoteETag);
            isOnDisk = true;
        }
    }

    protected IEnumerator ReadCopy()
    {
        // Only the reading happens in the task; parsing and calling listeners follow in the
        // routine. No file gives null.
        var reading = Task.Run(() => File.Exists(remoteConfigPath) ? System.Text.Encoding.UTF8.GetString(AtomicFile.Read(remoteConfigPath)) : null);
        yield return reading;
        if (reading.IsFaulted)
        {
            Log.Exception(reading.Exception, $"RemoteConfig: '{remoteConfigPath}' can't be read");
            yield break;
        }
        isOnDisk = reading.Result != null;
        if (reading.Result is { Length: > 0 } text && !TryParseRemoteConfig(text))
        {
            Log.Error("RemoteConfig: Local remoteconfig.xml is invalid!");
            isOnDisk = false;
        }
    }

    /// <summary>Asks until there is an answer, and notes its entity tag.</summary>
    IEnumerator Ask(HttpMethod method, Action<string> complain, Action<string>? take = null)
    {
        // There is no limit to the attempts. An answer without a tag still counts as an answer and
        // ends the loop.
        while (true)
        {
            var answer = Send(method);
            yield return answer;
            if (answer.IsCompletedSuccessfully)
            {
                (remoteETag, string body) = answer.Result;
                if (remoteETag == null)
                {
                    Log.Error("RemoteConfig: ETag not found for url: " + remoteConfigUrl);
                }
                take?.Invoke(body);
                yield break;
            }
            // A request that ran out of time is cancelled and carries no exception, hence
            // "timeout".
            complain($"RemoteConfig: Error downloading remote config:{answer.Exception?.InnerException?.Message ?? "timeout"}, trying again in {downloadRetryWaitTime} seconds");
            yield return RetryPause();
        }
    }

    /// <summary>A minute, which begins when there is a network again.</summary>
    IEnumerator RetryPause()
    {
        while (!NetworkInterface.GetIsNetworkAvailable())
        {
            yield return lookAgain;
        }
        yield return downloadRetryTimer;
    }

    async Task<(string? ETag, string Body)> Send(HttpMethod method)
    {
        using var request = new HttpRequestMessage(method, remoteConfigUrl);
        using var response = await client.SendAsync(request);
        // Makes a status such as 404 an exception, so that Ask tries again instead of taking the
        // error page for the configuration.
        response.EnsureSuccessStatusCode();
        // Read unvalidated, so a tag that breaks the header's syntax, say one without quotes, is
        // still found.
        string? tag = response.Headers.NonValidated.TryGetValues("ETag", out var tags) ? tags.ToString() : null;
        return (tag, await response.Content.ReadAsStringAsync());
    }

    /// <summary>A text with an error changes nothing.</summary>
    bool TryParseRemoteConfig(string text)
    {
        try
        {
            // Assigned only once the whole text is parsed, so an error leaves the former values.
            // The ArgumentException comes from a name that stands there twice.
            configVars = RemoteConfigText.Parse(text);
        }
        catch (Exception error) when (error is System.Xml.XmlException or ArgumentException)
        {
            Log.Exception(error, "RemoteConfig: the text can't be read");
            return false;
        }
        isReady = true;
        TellListeners();
        return true;
    }

    void TellListeners()
    {
        // Goes through a snapshot, because a listener may join or leave while it is called, which
        // would break the enumeration of the list itself.
        foreach (var listener in listeners.ToArray())
        {
            try { listener(this); }
            catch (Exception error) { Log.Exception(error, "RemoteConfig: a listener failed"); }
        }
    }

    void PrintInfo()
    {
        string values = configVars.Count > 0 ? string.Join('\n', configVars.Select(v => $"[{v.Key}: {v.Value} ({v.Value.GetType().Name})]"))
            : isReady ? "Empty remote config." : "Remote config not ready.";
        ConsoleView.Echo($"{new string('∨', 22)}\nremote config url: {remoteConfigUrl}\nremote config local path: {remoteConfigPath}\n"
            + $"remote config vars:\n{values}\n{new string('∧', 22)}");
    }

    /// <summary>For trying things out: the next download forgets the value.</summary>
    void AddValue(string[] args)
    {
        if (args is not [var key, var text])
        {
            ConsoleView.Echo("Expecting arguments in the form \"<key> <value>\".", LogLevel.Error);
            return;
        }
        object value = RemoteConfigText.ParseConfigValue(text);
        string action = configVars.ContainsKey(key) ? "Temporarily replacing existing" : "Temporarily added new";
        // Changes only the values in memory, not the kept copy; the next text that is parsed
        // replaces the whole dictionary.
        configVars[key] = value;
        ConsoleView.Echo($"{action} key \"{key}\" with value \"{value}\" of type \"{value.GetType().Name}\"");
        TellListeners();
    }
}
