namespace Orvane.Playset.Glimmerholt;

/// <summary>What the snow bear wears, and what it has taken off.</summary>
public sealed class Snowman
{
    public CostumePiece? Hat, Glasses, Neck, Shirt, LeftHand, RightHand, Accessory;
    public readonly Dictionary<SnowmanClothingType, CostumePiece?> currentOutfit = [];

    /// <summary>In its sack, in the order in which they came off.</summary>
    public readonly List<CostumePiece> UnequippedPieces = [];

    public List<CostumePiece?> EquippedPieces => [.. currentOutfit.Values];

    /// <returns>What had to make room.</returns>
    public List<CostumePiece> EquipPiece(CostumePiece piece)
    {
        List<CostumePiece> takenOff = [];
        if (currentOutfit[piece.clothingType] is { } worn && worn != piece)
        {
            worn.Unequip();
            takenOff.Add(worn);
            UnequippedPieces.Add(worn);
        }
        currentOutfit[piece.clothingType] = piece;
        piece.Equip();
        UnequippedPieces.Remove(piece);
        return takenOff;
    }

    public void Reset()
    {
        Hat = Glasses = Neck = Shirt = LeftHand = RightHand = Accessory = null;
        foreach (var place in Enum.GetValues<SnowmanClothingType>())
        {
            currentOutfit[place] = null;
        }
    }
}
