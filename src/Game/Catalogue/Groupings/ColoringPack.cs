namespace Orvane.Data;

/// <summary>A box of colouring pages.</summary>
public sealed class ColoringPack
{
    public string PackKey = "";
    public string PackName = "";

    /// <summary>The smallest comes first.</summary>
    public int Priority;

    /// <summary>The brands it belongs to.</summary>
    public List<string> BrandKey = [];
    public string Property = "";

    /// <summary>Belongs to the other edition; the browsers of this one never list it.</summary>
    public bool PellimorOnly;
    public bool ShowContent = true;
}
