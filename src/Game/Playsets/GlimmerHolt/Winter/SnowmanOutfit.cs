namespace Orvane.Playset.Glimmerholt;

/// <summary>Which pieces belong together. Nobody has to wear them so.</summary>
public enum SnowmanOutfit
{
    Chef = 0,
    Cowboy = 1,
    Elegant = 2,
    Elf = 3,
    Mouse = 4,
    Party = 5,
    Santa = 6,
    Summer = 7,
}
