namespace Orvane.Data;

/// <summary>
/// Colouring opens the next page of a pack, and pages open playsets. No record of the catalogue is locked, so nothing waits for this now;
/// the rules hold for every record that says it is.
/// </summary>
public sealed partial class OrvaneDataService
{
    Dictionary<string, UnlockOrder> unlockOrderLists = [];

    public bool UnlockSticker(string stickerID)
    {
        if (GetStickerData(stickerID) is not { } sticker)
        {
            return false;
        }
        sticker.IsStickerLocked = false;
        sticker.StickerUnlockDate = App.Clock.Now;
        return true;
    }

    public void UnlockColoringPage(string stickerID)
    {
        if (GetStickerData(stickerID) is { } sticker)
        {
            sticker.IsColoringLocked = false;
        }
    }

    public bool ShouldUnlockColoringPageForSticker(string stickerID)
    {
        if (GetStickerData(stickerID) is not { } sticker || !unlockOrderLists.TryGetValue(sticker.Ip, out var order))
        {
            return false;
        }
        var stickers = order.unlockOrderList.Select(GetStickerData).OfType<IRuntimeStickerData>().ToList();
        int closedPages = stickers.Count(s => s.IsColoringLocked);
        return closedPages > 0 && closedPages >= stickers.Count(s => s.IsStickerLocked);
    }

    public IRuntimeStickerData? UnlockNextColoringPageForSticker(string stickerID) =>
        GetStickerData(stickerID) is { } sticker && unlockOrderLists.ContainsKey(sticker.Ip) ? UnlockNextColoringPageForIp(sticker.Ip) : null;

    public IRuntimeStickerData? UnlockNextColoringPageForIp(string ip)
    {
        if (!unlockOrderLists.TryGetValue(ip, out var order))
        {
            Log.Error($"Invalid ip '{ip}'");
            return null;
        }
        foreach (string page in order.unlockOrderList)
        {
            if (GetStickerData(page) is not { } sticker)
            {
                Log.Error($"Invalid sticker ID '{page}' in unlock list for ip '{ip}'");
            }
            else if (sticker.IsColoringLocked)
            {
                sticker.IsColoringLocked = false;
                Log.Detail($"Coloring page unlocked: {sticker.StickerID}");
                App.Settings.Set(SettingsStoreKeys.ColoringPagesSinceUnlockKey,
                    App.Settings.GetInt(SettingsStoreKeys.ColoringPagesSinceUnlockKey) + 1);
                App.Settings.Set(SettingsStoreKeys.NewColouringUnlocked, 1);
                _ = App.Settings.SaveOnWorker();
                TryUnlockPlayset();
                return sticker;
            }
        }
        Log.Detail($"No more stickers to unlock for IP: {ip}");
        return null;
    }

    /// <summary>Only the next playset in line can open; what is left of the pages counts for the one after it.</summary>
    void TryUnlockPlayset()
    {
        int pages = App.Settings.GetInt(SettingsStoreKeys.ColoringPagesSinceUnlockKey);
        if (GetAllPlaysetData().Find(p => p.isLocked && p.coloringPagesForUnlock >= 0) is { } next && pages >= next.coloringPagesForUnlock)
        {
            next.isLocked = false;
            App.Settings.Set(SettingsStoreKeys.ColoringPagesSinceUnlockKey, pages - next.coloringPagesForUnlock);
            App.Settings.Set(SettingsStoreKeys.NewPlaysetUnlocked, 1);
            _ = App.Settings.SaveOnWorker();
            Log.Detail($"Unlocked playset: {next.playsetID}");
        }
    }

    /// <summary>Only packs in which some shown page has a place in the order open one by one.</summary>
    static Dictionary<string, UnlockOrder> LoadUnlockOrderLists()
    {
        var pages = ColoringPageSO.Load();
        return pages.ColoringPages.Where(p => p.ShowContent && p.UnlockOrder >= 0).Select(p => p.PackKey).Distinct().ToDictionary(pack => pack,
            pack => new UnlockOrder(pack, [.. pages.GetColoringPagesFromCategory(pack).OrderBy(p => p.UnlockOrder).Select(p => p.PageKey)]));
    }
}

/// <summary>The pages of a pack in the order in which they open.</summary>
/// <param name="ip">The pack's key.</param>
public sealed record UnlockOrder(string ip, List<string> unlockOrderList);
