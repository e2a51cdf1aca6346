namespace Orvane.Playset.Glimmerholt;

/// <summary>Where the snow bear wears something. One piece fits at a time.</summary>
public enum SnowmanClothingType
{
    Hat = 0,
    Glasses = 1,
    Neck = 2,
    Shirt = 3,
    LeftHand = 4,
    RightHand = 5,
    Accessory = 6,
}
