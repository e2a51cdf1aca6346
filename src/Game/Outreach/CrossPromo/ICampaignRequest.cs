namespace Wrenfield.Crosspromo;

/// <summary>A campaign on its way.</summary>
public interface ICampaignRequest : IEnumerator
{
    /// <summary>null until it has come.</summary>
    Campaign? Campaign { get; }
}
