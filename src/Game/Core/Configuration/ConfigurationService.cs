/*
 * Loads the build's configuration once at initialisation and answers from it afterwards.
 * OnInitialize reads the file, lets Deployment override the target, sets the log's detail from the
 * result and then prints everything through the "about" command. The properties read the store at
 * each call, so they follow whatever it holds.
 */
using System.Diagnostics.CodeAnalysis;

namespace Wrenfield.Core;

/// <summary>The build's own configuration. All of it is written to the log, so keep secrets out.</summary>
public sealed class ConfigurationService : Singleton<ConfigurationService>, IConfigurationService, IReadOnlyDataStore
{
    /// <summary>
    /// Empty from the start, so that the properties give "" rather than fail before loading or
    /// after a failed load.
    /// </summary>
    IDataStore store = new DataStore();

    /// <summary>Takes the place of the configured target, for trying the build out as another one.</summary>
    public static string? Deployment { get; set; }

    public string BundleId => store["App.BundleId"];
    public string AppStore => store["App.AppStore"];
    public string Version => store["App.Version"];
    public string BuildNumber => store["App.BuildNumber"];
    /// <summary>
    /// A missing or empty target counts as "staging", so a build without its configuration also
    /// shows details in the log.
    /// </summary>
    public string DeploymentTarget => store["App.Deployment"] is { Length: > 0 } target ? target : "staging";

    /// <summary>The edition that comes with a subscription.</summary>
    public static bool IsPellimor => false;

    public IEnumerable<KeyValuePair<string, string>> Items => store.Items;
    public bool TryGetValue(string key, [MaybeNullWhen(false)] out string value) => store.TryGetValue(key, out value);

    public void PrettyPrintAbout(string[] args) => Log.Detail(string.Join(Environment.NewLine,
    [
        $" *** {App.Product.Name} - {App.Clock.Now} *** ",
        " --- Engine Configuration --- ",
        $" - BundleId: {App.Product.Identifier}",
        $" - Version: {App.Product.Version}",
        $" - PersistentDataPath: {App.DataFolder}",
        $" - BuiltInContentPath: {AppContext.BaseDirectory}",
        " --- App Configuration --- ",
        .. Items.Select(item => $"{item.Key}: {item.Value}"),
        Environment.NewLine,
    ]));

    protected override void OnInitialize()
    {
        try
        {
            store = ConfigurationSerializer.LoadFromResources("Data/Config/AppConfig");
        }
        catch (Exception error)
        {
            Log.Exception(error, "ConfigurationService::OnInitialize - goes on without its configuration");
        }
        if (Deployment != null)
        {
            // Has to come before the next step, which derives the log's detail from the target. It
            // holds even when the file couldn't be loaded.
            store["App.Deployment"] = Deployment;
        }
        Log.ShowsDetails = DeploymentTarget == "staging";
        ConsoleView.RegisterCommand("about", PrettyPrintAbout);
        ConsoleView.ExecuteCommand("about", []);
        base.OnInitialize();
    }
}
