/*
 * Turns the launch link and each later LinkOpened address into an IDeepLink with a lookup of its
 * query. Read stores the result in Latest and then raises OnDeepLink. Links without a query change
 * nothing.
 */
using System.Diagnostics.CodeAnalysis;

namespace Orvane.Outreach;

/// <summary>Takes the query of each link apart. Keys and values stay escaped.</summary>
public sealed class DeepLinkService : IDeepLinkService
{
    public DeepLinkService()
    {
        App.Current.LinkOpened += Read;
        // The launch link is read before anyone can subscribe, so late listeners have to look at
        // Latest.
        if (App.Current.LaunchLink != "")
        {
            Read(App.Current.LaunchLink);
        }
    }

    public event Action<IDeepLink>? OnDeepLink;
    public IDeepLink? Latest { get; private set; }

    void Read(string address)
    {
        try
        {
            // Only a check: an address that isn't absolute throws here and ends in the log, with
            // Latest unchanged.
            _ = new Uri(address, UriKind.Absolute);
            if (address.Split('#')[0].Split('?', 2) is [_, { Length: > 0 } query])
            {
                Latest = new DeepLink(address, ParametersOf(query));
                OnDeepLink?.Invoke(Latest);
            }
        }
        catch (Exception error)
        {
            Log.Exception(error, $"DeepLinkService::Read - '{address}' can't be read");
        }
    }

    static Dictionary<string, string> ParametersOf(string query)
    {
        var parameters = new Dictionary<string, string>();
        // A piece with two or more equals signs is left out: "a=1&b=2=3&c" gives a = "1" and c =
        // "".
        foreach (string[] parts in query.Split('&').Select(piece => piece.Split('=')).Where(parts => parts.Length <= 2))
        {
            // Add throws on a repeated key, so Read drops that whole link.
            parameters.Add(parts[0], parts.Length == 2 ? parts[1] : "");
        }
        return parameters;
    }

    sealed class DeepLink(string address, Dictionary<string, string> parameters) : IDeepLink
    {
        public string CompleteURL => address;
        public bool TryGetValue(string key, [MaybeNullWhen(false)] out string value) => parameters.TryGetValue(key, out value);
    }
}
