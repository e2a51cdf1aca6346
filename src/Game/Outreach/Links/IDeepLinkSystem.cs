namespace Orvane.Outreach;

/// <summary>The commands that links can give.</summary>
public interface IDeepLinkSystem
{
    /// <returns>Whether the word was free.</returns>
    bool RegisterDeepLinkActivator(string key, Func<DeepLink> factory);

    /// <returns>Whether the word was there.</returns>
    bool ReplaceDeepLinkActivator(string key, Func<DeepLink> factory);

    /// <summary>Throws when a key is given twice.</summary>
    DeepLink Parse(string url);
}
