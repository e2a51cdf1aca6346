/*
 * Turns an address into a DeepLink that is ready to execute. Parse cuts out the command, looks up
 * its factory in FactoryRegistry, and hands the new link its parameters. Other code can add
 * commands or replace them, which affects only links parsed afterwards. An unknown command gives
 * an InvalidDeepLink instead of null.
 */
namespace Orvane.Outreach;

/// <summary>Reads links of the form scheme://command/base?key=value&amp;key=value.</summary>
public sealed class DeepLinkSystem : Singleton<DeepLinkSystem>, IDeepLinkSystem
{
    static readonly char[] _paramSeperators = ['?', '&', '='];

    readonly Dictionary<string, Func<DeepLink>> FactoryRegistry = new()
    {
        ["showproduct"] = () => new DeepLinkAppstore(),
        ["opengatedurl"] = () => new DeepLinkOpenUrl(),
        ["open"] = () => new DeepLinkContent(),
    };

    public bool RegisterDeepLinkActivator(string key, Func<DeepLink> factory)
    {
        if (FactoryRegistry.TryAdd(key, factory))
        {
            return true;
        }
        Log.Error($"Key: [{key}] already exists!");
        return false;
    }

    public bool ReplaceDeepLinkActivator(string key, Func<DeepLink> factory)
    {
        // Replacing works only on a known key, so a misspelt one is reported rather than added as
        // a new command.
        if (!FactoryRegistry.ContainsKey(key))
        {
            Log.Error($"Cannot Remove key[{key}] as it does not exist!");
            return false;
        }
        FactoryRegistry[key] = factory;
        return true;
    }

    public DeepLink Parse(string url)
    {
        Log.Info("Parsing DeepLink format : " + url);
        int slashes = url.IndexOf("//", StringComparison.Ordinal);
        // Every slash after the "//" separates, and only the first two pieces are used. A slash
        // within the base must therefore be escaped: "a%2Fb" stays whole, "a/b" gives just "a".
        string[] pieces = slashes < 0 ? [""] : url[(slashes + 2)..].Split('/');
        // The command may carry a query itself: "open?scope=content" gives "open". That query
        // isn't put into the parameters, and Base stays null.
        string command = pieces[0].Split('?')[0];
        if (!FactoryRegistry.TryGetValue(command, out var factory))
        {
            Log.Error("Unrecognized DeepLink Command! : " + url);
            return new InvalidDeepLink();
        }
        var parameters = new DeepLinksParameters { URL = url, Command = command };
        if (pieces.Length > 1)
        {
            ReadBase(pieces[1], parameters);
        }
        // The parameters come before Initialize, so that an override can already read them.
        var link = factory();
        link.SetParameters(parameters);
        link.Initialize();
        return link;
    }

    /// <summary>A key without a value at the end is dropped.</summary>
    static void ReadBase(string piece, DeepLinksParameters parameters)
    {
        string[] words = piece.Contains('?') ? piece.Split(_paramSeperators) : [piece];
        parameters.Base = words[0];
        // Words after the base go in pairs: "12?a=1&b" splits into 12, a, 1, b. Base is "12", a
        // becomes "1", and b has no partner.
        for (int i = 1; i + 1 < words.Length; i += 2)
        {
            Log.Info($"Adding Parameter: key[{words[i]}] value[{words[i + 1]}]");
            parameters.Add(words[i], words[i + 1]);
        }
    }
}
