namespace Orvane.Data;

/// <summary>A franchise: a group of characters.</summary>
public sealed class IpData
{
    public string IpKey = "";

    /// <summary>The packs that the browsers offer with it.</summary>
    public List<string> PackFilters = [];
    public string BrandKey = "";

    /// <summary>The smallest comes first.</summary>
    public int IpMenuOrder;

    /// <summary>Its place in the row of the colouring home, which shows only those above 0.</summary>
    public int MainMenuOrder;

    /// <summary>Belongs to the other edition; the browsers of this one never list it.</summary>
    public bool PellimorOnly;
    public bool ShowContent = true;
}
