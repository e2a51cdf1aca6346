namespace Orvane.Data;

/// <summary>A theme. Its name is the first part of its bodies' page ids.</summary>
public sealed class DressUpTemplateData
{
    public string Name = "";
    public Texture? EntranceSprite;
    public DressUpTemplates? Data;

    public bool IsInvalid() => Name == "" || EntranceSprite == null || Data == null || Data.Characters.Contains(null!);
}
