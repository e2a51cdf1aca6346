/*
 * Loads the catalogue's manifests at start and answers lookups of stickers, playsets, dress-up
 * menus and outfits. OnInitialize fills the fields that the queries, sticker book and unlock rules
 * of this class share. Lookups hand out the records themselves, so a change made through one is
 * seen by all later queries. Outfits go another way: they are reached through the dressupManifest
 * property, which reads their file on first use and again whenever that file is locked. They are
 * written by SaveOutfit, UnlockDressupSticker, at start and on quitting.
 */
namespace Orvane.Data;

/// <summary>
/// The one place that knows the content. It is built anew at every start from what comes with the program and from the child's files;
/// marks that are left in its records last until the program ends.
/// </summary>
public sealed partial class OrvaneDataService : Singleton<OrvaneDataService>, IOrvaneDataService
{
    /// <summary>
    /// The leading slash matters: these names are appended with +, whereas Path.Combine would take
    /// them for rooted paths and drop the folder.
    /// </summary>
    public const string StickerManifestFile = "/StickerManifest.xml", PlaysetManifestFile = "/PlaysetManifest.xml";
    public const string DressupManifestFile = "/DressupManifest.xml", StickerbookManifestFile = "/StickerbookManifest.txt";

    /// <summary>
    /// The fields begin as new objects rather than null, so a query that comes before OnInitialize
    /// does not fail on a missing manifest.
    /// </summary>
    StickerManifestSO _stickerManifestSO = new();
    PlaysetManifestSO _playsetManifestSO = new();
    StickerBookManifestSO _stickerBookManifestSO = new();
    DressUpMenuManifestSO _dressupMenuManifest = new();
    ColoringPackSO _coloringPack = new();
    ColoringPageSO _coloringPages = new();
    /// <summary>
    /// Null until the outfits are first needed. Go through dressupManifest instead, since only that
    /// loads them and notices a locked file.
    /// </summary>
    DressupManifest? knownOutfits;

    /// <summary>Where earlier versions kept data beside the program. Nobody creates it any more: the place may be closed to writing.</summary>
    public static string DataPath => Path.Combine(AppContext.BaseDirectory, "Resources/Data");
    public static string UserDataPath => Path.Combine(App.Current.DataFolder, "Data");
    public static string UserStickerManifestPath => UserDataPath + StickerManifestFile;
    public static string UserPlaysetManifestPath => UserDataPath + PlaysetManifestFile;
    public static string DressupManifestPath => UserDataPath + DressupManifestFile;
    public static string StickerBookManifestPath => UserDataPath + StickerbookManifestFile;

    protected override void OnInitialize()
    {
        _stickerManifestSO = Load<StickerManifestSO>("Data/Catalogue/Manifests/StickerManifestData");
        _stickerManifestSO.LoadData();
        // The folder is listed once and kept as a set, which spares a file check for every
        // sticker.
        var painted = PaintedStickers();
        foreach (var sticker in _stickerManifestSO.GetEnumerable())
        {
            // Set for every sticker, to false as well, so the pictures on disk decide and not what
            // the record held.
            sticker.WasColored = painted.Contains(sticker.StickerID);
        }
        _playsetManifestSO = Load<PlaysetManifestSO>("Data/Catalogue/Manifests/PlaysetManifestData");
        _playsetManifestSO.LoadData();
        _stickerBookManifestSO = Load<StickerBookManifestSO>("Data/Catalogue/Manifests/StickerBookManifestData");
        // Needs the manifest from the line above: old favourites and rooms are kept only if it
        // knows them.
        LoadStickerBookSaves();
        _dressupMenuManifest = Load<DressUpMenuManifestSO>("Data/Catalogue/Manifests/DressUpMenuManifestData");
        _coloringPack = ColoringPackSO.Load();
        _coloringPages = ColoringPageSO.Load();
        // Reads the pages by itself, so it does not depend on _coloringPages; the result is keyed
        // by pack.
        unlockOrderLists = LoadUnlockOrderLists();
        dressupManifest.SaveUser();
    }

    /// <summary>
    /// Uses the field and not the property, so that quitting does not load outfits just to write
    /// them back.
    /// </summary>
    protected override void OnQuit() => knownOutfits?.SaveUser();

    /// <summary>While another program holds the file there seem to be no outfits, and none can be kept.</summary>
    DressupManifest dressupManifest =>
        knownOutfits = knownOutfits == null || App.Files.IsLocked(DressupManifestPath) ? DressupManifest.LoadUser() : knownOutfits;

    public int StickersCount => _stickerManifestSO.Count;
    public IRuntimeStickerData? GetStickerData(string stickerID) => _stickerManifestSO.GetStickerData(stickerID);
    public bool CheckStickerData(string stickerID) => GetStickerData(stickerID) != null;
    public void UpdateLastColouredPage(string stickerID) => _stickerManifestSO.UpdateLastColouredPage(stickerID);
    public string GetLastColouredPageID() => _stickerManifestSO.GetLastColouredPageID();
    /// <summary>
    /// These are the keys that GetStickerDataForFilter compares with a page's PackKey.
    /// </summary>
    public string[] GetAvailableFilters() => _coloringPack.GetPackKeys();

    public PlaysetAssetData? GetPlaysetData(string playsetID) => GetAllPlaysetData().Find(p => p.playsetID == playsetID);
    /// <summary>
    /// This is the manifest's own list: TryUnlockPlayset opens a playset by changing a record in
    /// it.
    /// </summary>
    public List<PlaysetAssetData> GetAllPlaysetData() => _playsetManifestSO.playsets;
    /// <summary>
    /// The id is a body's page id without its last part, so "a.b.c" is found as "a.b". If bodies
    /// share that beginning, the first in menu order is returned.
    /// </summary>
    public DressUpMenuAssetData? GetDressUpMenuData(string dressUpID) => GetAllDressUpMenuData().Find(d => d.id == dressUpID);
    public List<DressUpMenuAssetData> GetAllDressUpMenuData() => _dressupMenuManifest.dressUpMenuAssetData;

    /// <summary>
    /// The list is new, but the outfits in it are the stored ones.
    /// </summary>
    public List<DressupData> GetAllDressupStickerData() => [.. dressupManifest.stickers.Values];
    public DressupData? GetDressupStickerData(string stickerID, int index) =>
        GetDressupSticker(DressupManifest.getManifestKeyByString(stickerID, index));
    public DressupData? GetDressupSticker(string key) => dressupManifest.stickers.GetValueOrDefault(key);
    public bool CheckDressupStickerData(string stickerID, int index) => GetDressupStickerData(stickerID, index) != null;
    public bool CheckDressupSticker(string key) => GetDressupSticker(key) != null;

    /// <summary>
    /// Stores an outfit with its images, and takes it back out of memory if that fails. A null
    /// result has two meanings: the outfit was rolled back, or it stays in memory because the
    /// manifest file does not stand yet.
    /// </summary>
    public async Task<StickerUploadData?> SaveOutfit(DressupData outfit, IReadOnlyDictionary<StickerImageType, Texture> images)
    {
        string key = DressupManifest.getManifestKey(outfit);
        var outfits = dressupManifest.stickers;
        // Kept for the rollback; null means the key was new.
        var before = outfits.GetValueOrDefault(key);
        // Must come before SaveTogether, whose encoder is taken from the manifest and has to
        // include this outfit.
        outfits[key] = outfit;
        var stored = await this.SaveTogether(outfit.StickerID, outfit.StickerIdx, images, (DressupManifestPath, dressupManifest.Encoder()));
        if (stored != null || !await App.Files.Stands(DressupManifestPath))
        {
            return stored;      // or all of it is owed
        }
        if (before != null)
        {
            outfits[key] = before;
        }
        else
        {
            // There was nothing under this key before, so an entry left here would make
            // CheckDressupSticker report an outfit that was not stored.
            outfits.Remove(key);
        }
        return null;
    }

    public void UnlockDressupSticker(string stickerID, int stickerIdx, string? clothesID, int clothesIdx, string? shoesID, int shoesIdx,
        string? capsID, int capsIdx, string? accessoriesID, int accessoriesIdx)
    {
        // Replaces the whole entry under this key; nothing of an earlier outfit is carried over.
        dressupManifest.stickers[DressupManifest.getManifestKeyByString(stickerID, stickerIdx)] = new DressupData
        {
            StickerID = stickerID,
            StickerIdx = stickerIdx,
            ClothesID = clothesID,
            ClothesIdx = clothesIdx,
            ShoesID = shoesID,
            ShoesIdx = shoesIdx,
            CapsID = capsID,
            CapsIdx = capsIdx,
            AccessoriesID = accessoriesID,
            AccessoriesIdx = accessoriesIdx,
        };
        dressupManifest.SaveUser();
    }

    /// <summary>Without an asset the program goes on with an empty one; the log says what is wrong.</summary>
    static T Load<T>(string path) where T : class, new() => App.Current.Assets.Load<T>(path) ?? new T();

    /// <summary>One image is enough: the others are made from it again.</summary>
    static HashSet<string> PaintedStickers()
    {
        // Only the folder of this path is used, so the scan looks where the coloured pictures are
        // written.
        string folder = Path.GetDirectoryName(DataServiceExtensions.GetFullUserImagePath("", StickerImageType.UserColor))!;
        // The id is what stands before "_User": "a.b_User1.jpg" gives "a.b". Several pictures of
        // one sticker fall together in the set, and a missing folder gives an empty one, where
        // listing it would throw.
        return !Directory.Exists(folder) ? []
            : [.. Directory.EnumerateFiles(folder, "*.jpg").Select(file => Path.GetFileName(file).Split("_User")[0])];
    }
}
