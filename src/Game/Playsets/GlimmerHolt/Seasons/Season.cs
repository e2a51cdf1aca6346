namespace Orvane.Playset;

/// <summary>What the castle looks and sounds like at one time of the year. Its file's name is the season's.</summary>
public sealed class Season
{
    public SeasonalMaterials[] seasonalMats = [], seasonalParticles = [];
    public AudioClip baseLoop = null!;
}
