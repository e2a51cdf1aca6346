/*
 * Ties one store to its product ids, campaign address and store page. Each static property builds
 * a new platform through Of, which adds the running program's id and the way to form a page link.
 * CrosspromoService then asks the platform which id and link of a product count.
 */
namespace Wrenfield.Crosspromo;

/// <inheritdoc cref="ICrosspromoPlatform"/>
public sealed class CrosspromoPlatform(string flavour, string bundleId, Func<SerializedProduct, string> idOf, Func<string, string> pageOf)
    : ICrosspromoPlatform
{
    // each store names the products by ids of its own

    public static CrosspromoPlatform StoreA => Of("store_a", product => product.StoreABundleId);
    public static CrosspromoPlatform StoreB => Of("store_b", product => product.StoreBBundleId);
    public static CrosspromoPlatform StoreD => Of("store_d", product => product.StoreDBundleId);

    public string BundleId => bundleId;
    /// <summary>
    /// The parameter hides the constructor's bundleId, so the address is for the id the caller
    /// passes.
    /// </summary>
    public string BuildCampaignUrl(string baseUrl, string bundleId) => FeedAddress.Of(baseUrl, "campaigns", flavour, folderLetters: 5, bundleId);
    public string GetCorrectBundleId(SerializedProduct product) => idOf(product);
    public string GetStoreUrl(SerializedProduct product) => pageOf(idOf(product));
    public override string ToString() => $"[CrosspromoPlatform:{flavour} - {bundleId}]";

    /// <summary>
    /// Without a store page or an id the link is empty rather than half an address.
    /// </summary>
    static CrosspromoPlatform Of(string flavour, Func<SerializedProduct, string> idOf) => new(flavour, ConfigurationService.Instance.BundleId, idOf,
        id => Addresses.StorePage == "" || id == "" ? "" : Addresses.StorePage + Uri.EscapeDataString(id));
}
