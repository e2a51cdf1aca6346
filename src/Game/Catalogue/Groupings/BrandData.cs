namespace Orvane.Data;

public sealed class BrandData
{
    public BrandType Brand;

    /// <summary>Belongs to the other edition.</summary>
    public bool PellimorOnly;
}
