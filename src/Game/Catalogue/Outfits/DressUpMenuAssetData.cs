namespace Orvane.Data;

/// <summary>An entry of the dress-up menus: one body that can be dressed.</summary>
public sealed class DressUpMenuAssetData
{
    public string name = "";
    public string characterKey = "";

    /// <summary>The body's page id without its last part.</summary>
    public string id = "";

    /// <summary>Built into the program.</summary>
    public bool isFree;

    /// <summary>The franchise's key.</summary>
    public string packKey = "";
    public Texture? icon;
    public DressUpCharacterVariant? dressUpCharacterVariant;
}
