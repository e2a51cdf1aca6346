namespace Orvane.Data;

/// <summary>
/// Answers every question about the content, and keeps what the child has done with it. Nothing answers with a record that isn't there.
/// </summary>
public interface IOrvaneDataService
{
    /// <returns>Whether there is such a sticker.</returns>
    bool UnlockSticker(string stickerID);
    void UnlockColoringPage(string stickerID);

    /// <summary>Keeps a dressed character: its images and the record of what it wears change together, or not at all.</summary>
    /// <returns>What <see cref="DataServiceSaveLoadExtensions.TryUploadData"/> needs, or null when it could not be written.</returns>
    Task<StickerUploadData?> SaveOutfit(DressupData outfit, IReadOnlyDictionary<StickerImageType, Texture> images);

    /// <summary>Keeps an outfit, or changes the one of that body and number.</summary>
    void UnlockDressupSticker(string stickerID, int stickerIdx, string? clothesID, int clothesIdx, string? shoesID, int shoesIdx,
        string? capsID, int capsIdx, string? accessoriesID, int accessoriesIdx);

    /// <returns>The page that has opened, if any.</returns>
    IRuntimeStickerData? UnlockNextColoringPageForSticker(string stickerID);
    IRuntimeStickerData? UnlockNextColoringPageForIp(string ip);

    PlaysetAssetData? GetPlaysetData(string playsetID);
    List<PlaysetAssetData> GetAllPlaysetData();

    StickerBookRawData? GetStickerBookData(string themeName);
    List<StickerBookRawData> GetAllStickerBookData();
    void SetStickerbookRoomHasPlayed(string roomID, string themeName);
    void SetCastleAccessed(string themeName);
    void SetStickerbookFavourites(int stickerIndex, bool isFavourite, string roomID, string themeName);
    void SaveStickerBookManifest(string themeName);

    List<DressupData> GetAllDressupStickerData();
    DressupData? GetDressupStickerData(string stickerID, int index);

    /// <param name="key">"BODY_NUMBER".</param>
    DressupData? GetDressupSticker(string key);

    IRuntimeStickerData? GetStickerData(string stickerID);
    void UpdateLastColouredPage(string stickerID);

    /// <returns>Empty until a page was coloured in this run.</returns>
    string GetLastColouredPageID();

    /// <summary>Stickers still to be earned whose page is open.</summary>
    List<IRuntimeStickerData> GetStickerDataForUncoloredPages();

    /// <summary>The shown pages of a pack.</summary>
    List<IRuntimeStickerData> GetStickerDataForFilter(string filter);
    List<IRuntimeStickerData> GetOrderedStickerData(StickerDataOrder order);

    /// <summary>Whether colouring this page opens another one.</summary>
    bool ShouldUnlockColoringPageForSticker(string stickerID);
    bool CheckStickerData(string stickerID);
    bool CheckDressupStickerData(string stickerID, int index);
    bool CheckDressupSticker(string key);
    int StickersCount { get; }

    /// <summary>Keys of the shown packs.</summary>
    string[] GetAvailableFilters();

    DressUpMenuAssetData? GetDressUpMenuData(string dressUpID);
    List<DressUpMenuAssetData> GetAllDressUpMenuData();
}
