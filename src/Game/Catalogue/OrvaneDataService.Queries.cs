namespace Orvane.Data;

/// <summary>Lists of pages and stickers. Every answer is a new list.</summary>
public sealed partial class OrvaneDataService
{
    public List<IRuntimeStickerData> GetStickerDataForFilter(string filter) =>
        WithoutEmptyScans(filter, StickersOf(ShownPages.Where(p => p.PackKey == filter)));

    /// <summary>The pages that the sticker bar of the playsets lists under a filter.</summary>
    public List<IRuntimeStickerData> GetStickerDataForFilterForPlayset(string filter) =>
        WithoutEmptyScans(filter, StickersOf(ShownPages.Where(p => p.PlaysetCharacterFilter == filter)));

    /// <summary>The pages of a franchise, then the others of the packs in which they lie.</summary>
    public List<IRuntimeStickerData> GetStickerDataForIpFilters(string categoryFilter, string ipFilter)
    {
        var own = ShownPages.Where(p => p.CharacterFilter.Contains(ipFilter)).ToList();
        var packs = own.Where(p => CheckStickerData(p.PageXmlId)).Select(p => p.PackKey).ToHashSet();
        var others = ShownPages.Where(p => packs.Contains(p.PackKey) && !p.CharacterFilter.Contains(ipFilter));
        return WithoutEmptyScans(categoryFilter, StickersOf(own.Concat(others)));
    }

    public List<IRuntimeStickerData> GetStickerDataForBrandFilters(string categoryFilter, string brandFilter)
    {
        var packs = _coloringPack.ColoringPacks.Where(p => p.ShowContent && p.BrandKey.Contains(brandFilter)).Select(p => p.PackKey).ToHashSet();
        return WithoutEmptyScans(categoryFilter, StickersOf(ShownPages.Where(p => packs.Contains(p.PackKey))));
    }

    public List<IRuntimeStickerData> GetOrderedStickerData(StickerDataOrder order) =>
        _stickerManifestSO.GetEnumerable().Where(s => !IsEmptyScan(s)).SortStickerData(order);

    public List<IRuntimeStickerData> GetStickerDataForUncoloredPages() =>
        _stickerManifestSO.GetEnumerable().Where(s => s.IsStickerLocked && !s.IsColoringLocked)
            .SortStickerData(StickerDataOrder.ColoringPageUnlockDate);

    /// <summary>The coloured pages, the latest first.</summary>
    public List<IRuntimeStickerData> GetRecentColorStickerData() => LatestPictureFirst(_stickerManifestSO.GetEnumerable()
        .Where(s => s.StickerType is StickerType.Sticker or StickerType.StylizedPage && !s.IsColoringLocked && s.WasColored))
        .SortStickerData(StickerDataOrder.MostRecentlyUsed);

    /// <summary>What was coloured in earlier runs bears no date any more, but its picture does.</summary>
    public static IEnumerable<IRuntimeStickerData> LatestPictureFirst(IEnumerable<IRuntimeStickerData> coloured) =>
        coloured.OrderByDescending(s => File.GetLastWriteTimeUtc(DataServiceExtensions.GetFullUserImagePath(s.StickerID, StickerImageType.UserColor)));

    /// <summary>The pages that come with the program, the new ones first. The answer comes in the next step.</summary>
    public async Task<List<IRuntimeStickerData>> GetStickerDataForFreePages()
    {
        await Task.Yield();
        var ids = _coloringPages.ColoringPages.Select(p => p.PageXmlId).ToHashSet();
        return _stickerManifestSO.GetEnumerable().Where(s => ids.Contains(s.StickerID) && IsOpenAndBuiltIn(s))
            .SortStickerData(StickerDataOrder.ColoringPageUnlockDate).SortStickerData(StickerDataOrder.ColoringPageNewlyUnlockedFirst);
    }

    /// <summary>Pages to begin with: one of each pack, then more if there is room.</summary>
    public List<IRuntimeStickerData> GetStickerDataForUncoloredFreePages(int limit)
    {
        var free = ShownPages.Select(p => (p.PackKey, Sticker: GetStickerData(p.PageXmlId)))
            .Where(p => p.Sticker is { WasColored: false } sticker && IsOpenAndBuiltIn(sticker)).ToList();
        return free.DistinctBy(p => p.PackKey).Concat(free).Select(p => p.Sticker!).DistinctBy(s => s.StickerID).Take(limit)
            .SortStickerData(StickerDataOrder.ColoringPageUnlockDate);
    }

    /// <summary>The page ids of each pack.</summary>
    public static Dictionary<string, StickerOrder> StaticLoadStickerOrderLists() => ColoringPageSO.Load().ColoringPages
        .Where(p => p.ShowContent).GroupBy(p => p.PackKey)
        .ToDictionary(pack => pack.Key, pack => new StickerOrder(pack.Key, [.. pack.Select(p => p.PageXmlId).Distinct()]));

    IEnumerable<ColoringPage> ShownPages => _coloringPages.ColoringPages.Where(p => p.ShowContent);

    IEnumerable<IRuntimeStickerData> StickersOf(IEnumerable<ColoringPage> pages) =>
        pages.Select(p => GetStickerData(p.PageXmlId)).OfType<IRuntimeStickerData>();

    static bool IsOpenAndBuiltIn(IRuntimeStickerData sticker) => sticker.IsFree && !sticker.IsColoringLocked && !sticker.IsAssetBundle;

    /// <summary>A scan has no picture until the child has made one.</summary>
    static bool IsEmptyScan(IRuntimeStickerData sticker) =>
        sticker.IsScan && !File.Exists(DataServiceExtensions.GetFullUserImagePath(sticker.StickerID, StickerImageType.UserColor));

    static List<IRuntimeStickerData> WithoutEmptyScans(string filter, IEnumerable<IRuntimeStickerData> stickers) =>
        [.. filter is "scans" or "recently_used" ? stickers.Where(s => !IsEmptyScan(s)) : stickers];
}

/// <summary>A pack and its pages.</summary>
public sealed record StickerOrder(string orderID, List<string> stickers);
