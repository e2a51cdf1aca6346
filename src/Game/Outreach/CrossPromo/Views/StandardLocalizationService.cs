namespace Wrenfield.CrossPromo;

/// <summary>In the family's language.</summary>
public sealed record StandardLocalizationService : ILocalizationService
{
    /// <summary>Terms of titles that the program knows, by the ids of the products. All others have the name that the feed gives.</summary>
    public Dictionary<string, string> Titles { get; init; } = [];

    public string GetLocalizedProductName(IProduct product) =>
        Titles.TryGetValue(product.BundleId, out string? term)
        ? Orvane.Localisation.Instance.GetLocalization("CrossPromo/" + term) ?? product.Name : product.Name;

    public string GetLocalizedText(LocalizationKey key) => key switch
    {
        LocalizationKey.MoreFrom => LocalisedTexts.CrossPromo.more_from,
        LocalizationKey.Sale => LocalisedTexts.CrossPromo.sale_label,
        LocalizationKey.Preorder => LocalisedTexts.CrossPromo.preregister_label,
        _ => "",
    };
}
