namespace Wrenfield.RemoteServicesToolkit;

/// <summary>Puts an endpoint together: plain, with a memory, with something to show meanwhile.</summary>
public static class RemoteContentEndpoint
{
    public static IRemoteContentEndpoint FromUrl(string url, ILogger logger) => new WebRequestRemoteContentEndpoint(url, logger, headOnly: false);

    /// <summary>What hasn't changed on the server isn't fetched again.</summary>
    public static IRemoteContentEndpoint EtagCached(this IRemoteContentEndpoint endpoint, ICache<string, string, string> cache) =>
        new ETagCachedWebRequestContentEndpointDecorator(endpoint, cache);

    /// <summary>While the condition doesn't hold nobody is asked, and the default is the answer.</summary>
    public static IRemoteContentEndpoint WithConditionalDefault(this IRemoteContentEndpoint endpoint, string defaultText, Func<bool> condition) =>
        new ConditionalRemoteEndpointDecorator(endpoint, defaultText, condition);
}
