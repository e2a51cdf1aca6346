using Orvane.Outreach;

namespace Wrenfield.Crosspromo;

/// <inheritdoc cref="ICrosspromoPlatform"/>
public sealed class CrosspromoPlatform(string flavour, string bundleId, Func<SerializedProduct, string> idOf, Func<string, string> pageOf) : ICrosspromoPlatform
{
    /// <summary>Other stores name products by the other ids of the feed.</summary>
    public static CrosspromoPlatform StoreA => new("store_a", ConfigurationService.Instance.BundleId, product => product.StoreABundleId,
        id => Addresses.StorePage == "" || id == "" ? "" : Addresses.StorePage + Uri.EscapeDataString(id));

    public string BundleId => bundleId;
    public string BuildCampaignUrl(string baseUrl, string bundleId) => FeedAddress.Of(baseUrl, "campaigns", flavour, folderLetters: 5, bundleId);
    public string GetCorrectBundleId(SerializedProduct product) => idOf(product);
    public string GetStoreUrl(SerializedProduct product) => pageOf(idOf(product));
    public override string ToString() => $"[CrosspromoPlatform:{flavour} - {bundleId}]";
}
