namespace Orvane.UI;

/// <summary>What a banner, an announcement or a link opens. A filter leads to the pages of a franchise (IP), a pack (category) or a brand.</summary>
public enum FeaturedContentType
{
    None, Play, IPFilter, CategoryFilter, BrandFilter, HivernDressUpPlay, DressUpPlay,
    ZorboDressUpPlay, StickerbookPlay, FreeContent, DressUpCharacterPlay,
}
