namespace Orvane.Outreach;

/// <summary>Hears of links with a query.</summary>
public interface IDeepLinkService
{
    event Action<IDeepLink>? OnDeepLink;

    /// <summary>null when there was none yet.</summary>
    IDeepLink? Latest { get; }
}
