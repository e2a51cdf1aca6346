/*
 * Compares two stickers by one chosen order, which SortStickerData uses through a stable sort, so
 * a result of 0 keeps the given sequence. The two static methods need no comparer and split a list
 * by its locks.
 */
namespace Orvane.Data;

public sealed class StickerSorter(StickerDataOrder type, bool reverse) : IComparer<IRuntimeStickerData>
{
    public int Compare(IRuntimeStickerData? lhs, IRuntimeStickerData? rhs)
    {
        if (lhs == null || rhs == null)
        {
            // A null goes behind every sticker, and since this returns before the reversal, it
            // stays last in a reversed list too.
            return (lhs == null ? 1 : 0) - (rhs == null ? 1 : 0);
        }
        int order = type switch
        {
            StickerDataOrder.StickerFirst => First(s => s.StickerType == StickerType.Sticker),
            StickerDataOrder.PropFirst => First(s => s.StickerType == StickerType.Prop),
            StickerDataOrder.StickerUnlockedFirst => First(s => !s.IsStickerLocked),
            StickerDataOrder.ColoringUnlockedFirst => First(s => !s.IsColoringLocked),
            StickerDataOrder.ColoringPageUnlockDate => lhs.PageUnlockDate.CompareTo(rhs.PageUnlockDate),
            StickerDataOrder.MostRecentlyUsed => rhs.LastUsedDate.CompareTo(lhs.LastUsedDate),
            StickerDataOrder.StickerUnlockedDate => lhs.StickerUnlockDate.CompareTo(rhs.StickerUnlockDate),
            StickerDataOrder.ColoringPageNewlyUnlockedFirst => First(s => s.IsColoringPageNewlyUnlocked),
            _ => Unknown(),
        };
        return reverse ? -order : order;

        // The sides are swapped because false sorts before true: if lhs alone passes,
        // false.CompareTo(true) is negative and lhs comes first.
        int First(Func<IRuntimeStickerData, bool> test) => test(rhs).CompareTo(test(lhs));
    }

    /// <summary>The open pages, then the locked ones, each in the order given.</summary>
    public static List<IRuntimeStickerData> ReorderWithColoringUnlockedFirst(IEnumerable<IRuntimeStickerData> list) =>
        [.. list.OrderBy(s => s.IsColoringLocked)];
    public static List<IRuntimeStickerData> ReorderWithStickerUnlockedFirst(IEnumerable<IRuntimeStickerData> list) =>
        [.. list.OrderBy(s => s.IsStickerLocked)];

    /// <summary>
    /// Reached by ValidFirst and InvalidFirst; the warning comes once per comparison, not per sort.
    /// </summary>
    int Unknown()
    {
        Log.Warning($"Unimplemented sort for StickerDataOrder type: {type}");
        return 0;
    }
}
