namespace Orvane.Data;

/// <summary>Each answers a new list and leaves the old one as it is.</summary>
public static class StickerDataListExtensions
{
    /// <summary>Equal ones keep their order.</summary>
    public static List<IRuntimeStickerData> SortStickerData(this IEnumerable<IRuntimeStickerData> list,
        StickerDataOrder order, bool reverse = false) =>
        [.. list.Order(new StickerSorter(order, reverse))];

    public static List<IRuntimeStickerData> ExcludeByIP(this IEnumerable<IRuntimeStickerData> list, string ip) => [.. list.Where(s => s.Ip != ip)];
    public static List<IRuntimeStickerData> ExcludeByType(this IEnumerable<IRuntimeStickerData> list, StickerType type) =>
        [.. list.Where(s => s.StickerType != type)];
}
