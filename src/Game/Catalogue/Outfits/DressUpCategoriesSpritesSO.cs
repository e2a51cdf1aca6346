namespace Orvane.Data;

/// <summary>The buttons of the four kinds of things to wear, for each character. The first one serves all that have none.</summary>
public sealed class DressUpCategoriesSpritesSO
{
    public DressUpCategorySpriteData[] dressUpCategorySpriteData = [];
}
