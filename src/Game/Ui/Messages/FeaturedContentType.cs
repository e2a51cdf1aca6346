namespace Orvane.UI;

/// <summary>What a banner, an announcement or a link opens.</summary>
public enum FeaturedContentType
{
    None, Play, IPFilter, CategoryFilter, BrandFilter, HivernDressUpPlay, DressUpPlay,
    ZorboDressUpPlay, StickerbookPlay, FreeContent, DressUpCharacterPlay,
}
