namespace Orvane.Playset;

/// <summary>What a season has for everything that asks by this id; the path is one in the season's folder.</summary>
public sealed class SeasonalMaterials
{
    public string id = "", path = "";
}
