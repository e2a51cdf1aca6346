/*
 * Loads the list of franchises with their stylised marks and answers lookups on it. Without the
 * asset the list is empty and no franchise counts; keys must match exactly, case included.
 */
namespace Orvane.Data;

/// <summary>Which franchises have stylised pages.</summary>
public sealed class PurchasablesContentCount
{
    public List<PurchasableContentCount> ContentCount = [];

    public static PurchasablesContentCount Load() => App.Current.Assets.Load<PurchasablesContentCount>("IAP/PurchasablesContentCount") ?? new();

    public bool IsStylizedPage(string ip) => ContentCount.Any(c => c.IsStylised && c.ProductId == ip);

    public sealed class PurchasableContentCount
    {
        /// <summary>A franchise's key.</summary>
        public string ProductId = "";
        public bool IsStylised;
    }
}
