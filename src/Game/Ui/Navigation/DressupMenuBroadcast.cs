using Wrenfield.Messaging;

namespace Orvane.UI;

/// <summary>
/// Whom the child dresses, and what the character wears: for each kind the item's place in the list and which copy of it, -1 for none.
/// </summary>
public sealed class DressupMenuBroadcast : SimpleBroadcast
{
    public const string channel = "DressupMenuBroadcast";

    /// <summary>0 clothes, 1 shoes, 2 accessories, 3 caps, 4 extras, 5 the body.</summary>
    public int kind;
    public int ThemeIndex, CharacterIndex, CharacterVariantIndex;
    public int AccessoryIndex = -1, ShoeIndex = -1, ClothIndex = -1, CapIndex = -1;
    public int AccessoryCopyIndex = -1, ShoeCopyIndex = -1, ClothCopyIndex = -1, CapCopyIndex = -1;
}
