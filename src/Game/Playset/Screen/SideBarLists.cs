namespace Orvane.Playset;

/// <summary>What the side bar offers. Stickers whose pack is not on this machine are in none of its lists.</summary>
static class SideBarLists
{
    public const string RecentStickerItems = "recently_used", DressUpStickerItems = "dressup";

    static OrvaneDataService Data => OrvaneDataService.Instance;

    /// <summary>
    /// The keys of all lists that have something in them, in the catalogue's order, each with the franchise whose face stands for it.
    /// </summary>
    public static IEnumerable<(string Key, string Franchise)> Filters()
    {
        var pages = ColoringPageSO.Load();
        var franchises = IpDataSO.Load();
        return franchises.GetOrderedIpListPriority()
            .SelectMany(ip => pages.GetColoringPagesFromIp(ip.IpKey).Select(page => (Key: page.PlaysetCharacterFilter, ip.IpKey)))
            .DistinctBy(filter => filter.Key)
            .Where(filter => StickersOf(filter.Key).Count > 0);
    }

    /// <summary>The dressed characters that the child has kept.</summary>
    public static List<DressupData> Outfits() =>
        [.. Data.GetAllDressupStickerData()
            .Where(outfit => Data.GetStickerData(outfit.StickerID) is { } body && StickerData.IsAssetBundleAvailable(body))];

    /// <summary>Those that were earned last come first.</summary>
    public static List<IRuntimeStickerData> StickersOf(string key) =>
        [.. (key == RecentStickerItems ? Coloured() : OfFranchise(key)).Where(StickerData.IsAssetBundleAvailable)];

    static IEnumerable<IRuntimeStickerData> OfFranchise(string key) =>
        Data.GetStickerDataForFilterForPlayset(key).SortStickerData(StickerDataOrder.StickerUnlockedDate, reverse: true)
            .ExcludeByType(StickerType.StylizedPage);

    static IEnumerable<IRuntimeStickerData> Coloured()
    {
        var content = PurchasablesContentCount.Load();
        return OrvaneDataService.LatestPictureFirst(Data.GetOrderedStickerData(StickerDataOrder.StickerUnlockedDate)
            .Where(s => s is { WasColored: true, IsStickerLocked: false, StickerType: StickerType.Sticker or StickerType.Prop }
                && !content.IsStylizedPage(s.Ip)))
            .SortStickerData(StickerDataOrder.StickerUnlockedDate, reverse: true);
    }
}
