namespace Orvane.Menus;

/// <summary>What the menus list for a pack.</summary>
static class PackPages
{
    /// <param name="pack">Also the pack of all pages that the child hasn't coloured yet.</param>
    public static List<IRuntimeStickerData> Of(string pack) => pack == UIController.NewUncoloredPages
        ? OrvaneDataService.Instance.GetStickerDataForUncoloredFreePages(int.MaxValue)
        : StickerSorter.ReorderWithColoringUnlockedFirst(OrvaneDataService.Instance.GetStickerDataForFilter(pack));
}
