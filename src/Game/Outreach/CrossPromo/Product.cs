/*
 * Carries one product to the views, its id and links already chosen for the store.
 */
namespace Wrenfield.Crosspromo;

public sealed record Product(string Name, string BundleId, RemoteIcon Icon, RemoteIcon SmallIcon,
    bool InPreorder, bool HasPromotionalOffer, int Priority, string Url, string PromotionalUrl) : IProduct;
