namespace Wrenfield.Crosspromo;

/// <summary>The store for which this program is built.</summary>
public interface ICrosspromoPlatform
{
    string BuildCampaignUrl(string baseUrl, string bundleId);
    string GetCorrectBundleId(SerializedProduct product);
    string GetStoreUrl(SerializedProduct product);

    /// <summary>Of the running program.</summary>
    string BundleId { get; }
}
