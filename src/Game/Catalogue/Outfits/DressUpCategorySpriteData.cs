/*
 * Holds one character's four category button pictures, each null until set.
 */
namespace Orvane.Data;

public sealed class DressUpCategorySpriteData
{
    public string characterKey = "";
    public Texture? clothesSprite, accessorySprite, headwearSprite, shoesSprite;
}
