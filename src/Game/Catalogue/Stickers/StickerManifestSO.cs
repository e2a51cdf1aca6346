namespace Orvane.Data;

/// <summary>The sticker catalogue: what the content brings, with the table of earlier versions merged in.</summary>
public sealed class StickerManifestSO : StickerTable
{
    public List<StickerAssetData> stickersSaveList = [];
    string lastRecentlyColouredStickerID = "";

    public void UpdateLastColouredPage(string id) => lastRecentlyColouredStickerID = id;
    public string GetLastColouredPageID() => lastRecentlyColouredStickerID;

    /// <summary>Builds the table, once.</summary>
    public void LoadData()
    {
        foreach (var sticker in stickersSaveList)
        {
            if (!stickers.TryAdd(sticker.StickerID, sticker))
            {
                Log.Error($"StickerManifestSO::LoadData - '{sticker.StickerID}' stands in the catalogue twice; the first one holds");
            }
        }
        foreach (var sticker in StickerManifest.LoadUser().GetEnumerable())
        {
            AddStickerData(sticker);
        }
    }
}
