/*
 * Answers with fixed English words and the product's own name, so it needs no language data.
 */
namespace Wrenfield.CrossPromoUI;

/// <summary>In English, for programs without terms.</summary>
public sealed record NullLocalizationService : ILocalizationService
{
    public string GetLocalizedProductName(IProduct product) => product.Name;

    /// <summary>
    /// An unknown key gives an empty text, not an error.
    /// </summary>
    public string GetLocalizedText(LocalizationKey key) => key switch
    {
        LocalizationKey.MoreFrom => "More From",
        LocalizationKey.Sale => "SALE!",
        LocalizationKey.Preorder => "PRE-ORDER",
        _ => "",
    };
}
