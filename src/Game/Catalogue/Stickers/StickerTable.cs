namespace Orvane.Data;

/// <summary>Stickers by id, in the order in which they came.</summary>
public abstract class StickerTable
{
    protected readonly OrderedDictionary<string, IRuntimeStickerData> stickers = [];

    public int Count => stickers.Count;
    public IEnumerable<IRuntimeStickerData> GetEnumerable() => stickers.Values;
    public IRuntimeStickerData? GetStickerData(string id) => stickers.GetValueOrDefault(id);

    /// <summary>A sticker that is there already only takes over what the other record says.</summary>
    public void AddStickerData(IRuntimeStickerData sticker)
    {
        if (!stickers.TryAdd(sticker.StickerID, sticker))
        {
            stickers[sticker.StickerID].UpdateFrom(sticker);
        }
    }

    public bool Remove(string id) => stickers.Remove(id);

    /// <summary>Removes the table that earlier versions kept in the user's folder.</summary>
    public static void DeleteUserData() => Delete(OrvaneDataService.UserStickerManifestPath);

    /// <summary>Removes the one that stood in the program's own folder.</summary>
    public static void DeleteEmbeddedData() => Delete(OrvaneDataService.DataPath + OrvaneDataService.StickerManifestFile);

    static void Delete(string path)
    {
        if (File.Exists(path))
        {
            File.Delete(path);
        }
    }
}
