namespace Orvane.Data;

public sealed class DressUpCharacter
{
    public string Name = "";
    public Texture? CharacterCircleIcon;

    /// <summary>The first one is the character's usual body.</summary>
    public List<DressUpCharacterVariant> Characters = [];

    public bool IsInvalid() => CharacterCircleIcon == null || Name == "" || Characters.Contains(null!);
}
