namespace Orvane.Data;

/// <summary>The characters of a theme.</summary>
public sealed class DressUpTemplates : IValidatable
{
    [AllNonNull]
    public List<DressUpCharacter> Characters = [];

    /// <param name="stickerId">The page id of a body.</param>
    public DressUpCharacterVariant? GetDressUpCharacterVariant(string stickerId) =>
        Characters.SelectMany(character => character.Characters).FirstOrDefault(variant => variant.ColoringImagePath == stickerId);

    /// <summary>Names the card that was cut for a body and what it wears; empty for a body of another theme.</summary>
    public string GetMeshSuffix(string bodyId, string? accessorId, string? shoeId, string? clothId, string? capId)
    {
        if (GetDressUpCharacterVariant(bodyId) is not { } body)
        {
            return "";
        }
        int[] worn = [SearchIdWithSerialNo(body.Accessories, accessorId), SearchIdWithSerialNo(body.Shoes, shoeId),
            SearchIdWithSerialNo(body.Clothes, clothId), SearchIdWithSerialNo(body.Caps, capId)];
        return string.Join('-', worn);

        static int SearchIdWithSerialNo(List<DressUpImage> items, string? id) =>
            string.IsNullOrEmpty(id) ? 0 : items.Find(item => item.ColoringImagePath == id) is { isNotAffectOutline: false } item ? item.SerialNo : 0;
    }

    public bool IsValid(out List<string> messages)
    {
        Wrenfield.AssetValidation.Utilities.AreSerializedFieldsValid(this, out messages);
        messages = [.. messages.Union(Characters.Where(character => character?.IsInvalid() == true)
            .Select(character => $"DressUpCharacter - {character.Name} has an invalid config"))];
        return messages.Count == 0;
    }
}
