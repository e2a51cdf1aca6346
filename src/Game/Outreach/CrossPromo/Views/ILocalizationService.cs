/*
 * Supplies the words on badge and tiles, which fall back on their own without it.
 */
namespace Wrenfield.CrossPromoUI;

/// <summary>The words beside other programs.</summary>
public interface ILocalizationService
{
    string GetLocalizedProductName(IProduct product);
    string GetLocalizedText(LocalizationKey key);
}

public enum LocalizationKey
{
    MoreFrom,
    Sale,
    Preorder,
}
