/*
 * Holds the brand records and maps a key to its BrandType by a fixed switch, without consulting
 * BrandList; other keys give NONE.
 */
namespace Orvane.Data;

public sealed class BrandDataSO
{
    public List<BrandData> BrandList = [];

    /// <summary>Keys are in lower case.</summary>
    public BrandType GetBrandType(string brand) => brand switch
    {
        "halcyra" => BrandType.HALCYRA,
        "torvex" => BrandType.TORVEX,
        "voltane" => BrandType.VOLTANE,
        "brevind" => BrandType.BREVIND,
        _ => BrandType.NONE,
    };
}
