namespace Orvane.UI;

/// <summary>
/// Whom the child dresses, and what the character wears: for each kind the item's place in the list and which copy of it, -1 for none.
/// </summary>
public sealed class DressupMenuBroadcast : SimpleBroadcast
{
    public const string channel = "DressupMenuBroadcast";

    /// <summary>Of the things that are listed first: a <see cref="DressKind"/>.</summary>
    public int kind;
    public int ThemeIndex, CharacterIndex;

    /// <summary>The body's place among all entries of the dress-up menu.</summary>
    public int CharacterVariantIndex;
    public int AccessoryIndex = -1, ShoeIndex = -1, ClothIndex = -1, CapIndex = -1;
    public int AccessoryCopyIndex = -1, ShoeCopyIndex = -1, ClothCopyIndex = -1, CapCopyIndex = -1;

    public WornCopy this[DressKind kind]
    {
        get => kind switch
        {
            DressKind.cloth => new WornCopy(ClothIndex, ClothCopyIndex),
            DressKind.shoe => new WornCopy(ShoeIndex, ShoeCopyIndex),
            DressKind.cap => new WornCopy(CapIndex, CapCopyIndex),
            _ => new WornCopy(AccessoryIndex, AccessoryCopyIndex),
        };
        set
        {
            switch (kind)
            {
                case DressKind.cloth: (ClothIndex, ClothCopyIndex) = value; break;
                case DressKind.shoe: (ShoeIndex, ShoeCopyIndex) = value; break;
                case DressKind.cap: (CapIndex, CapCopyIndex) = value; break;
                default: (AccessoryIndex, AccessoryCopyIndex) = value; break;
            }
        }
    }

    /// <summary>For a character as the child left it, or with nothing on.</summary>
    public static DressupMenuBroadcast Of(int variantIndex)
    {
        var message = new DressupMenuBroadcast { CharacterVariantIndex = variantIndex };
        var data = OrvaneDataService.Instance;
        if (data.GetAllDressUpMenuData().ElementAtOrDefault(variantIndex)?.dressUpCharacterVariant is not { } variant)
        {
            return message;
        }
        (message.ThemeIndex, message.CharacterIndex, _) = DressUpTemplateGroups.GetDressUpTemplateGroups()
            .SearchIndexByStickerId(variant.ColoringImagePath);
        if (data.GetDressupStickerData(variant.ColoringImagePath, 0) is { } outfit)
        {
            message[DressKind.accessory] = WornCopy.Split(outfit.AccessoriesIdx, variant.Accessories.Count);
            message[DressKind.shoe] = WornCopy.Split(outfit.ShoesIdx, variant.Shoes.Count);
            message[DressKind.cloth] = WornCopy.Split(outfit.ClothesIdx, variant.Clothes.Count);
            message[DressKind.cap] = WornCopy.Split(outfit.CapsIdx, variant.Caps.Count);
        }
        return message;
    }
}
