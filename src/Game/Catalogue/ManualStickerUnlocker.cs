/*
 * Goes through a list of ready pictures and gives them to stickers that are still locked.
 * SaveToUserData looks up each entry and passes the locked ones to Unlock, which saves three
 * pictures together and then opens the page and the sticker. Entries are awaited one after
 * another, in list order.
 */
namespace Orvane.Data;

/// <summary>Stickers that come with ready pictures, as if the child had coloured them. Only locked ones need that, and none is.</summary>
public sealed class ManualStickerUnlocker
{
    public List<StickerTextureData> textureDataList = [];

    public async Task SaveToUserData()
    {
        var service = OrvaneDataService.Instance;
        foreach (var entry in textureDataList)
        {
            if (service.GetStickerData(entry.stickerID) is not { } sticker)
            {
                // An unknown id is only logged, and the remaining entries still get their turn.
                Log.Error($"ManualStickerUnlocker::SaveToUserData - '{entry.stickerID}' is not in the catalogue");
            }
            else if (sticker.IsStickerLocked)
            {
                await Unlock(service, sticker, entry);
            }
        }
    }

    static async Task Unlock(IOrvaneDataService service, IRuntimeStickerData sticker, StickerTextureData entry)
    {
        // Only the composite is scaled to the size of user stickers; the other two pictures are
        // saved as they come.
        var composite = DataServiceExtensions.ScaleTexture(entry.compositeImage!,
            UserStickerQualitySettings.TextureWidth, UserStickerQualitySettings.TextureHeight);
        var saved = await service.SaveTogether(sticker.StickerID, -1, new Dictionary<StickerImageType, Texture>
        {
            [StickerImageType.UserUI_512] = entry.uiTexture!,
            [StickerImageType.UserColor] = entry.colorTexture!,
            [StickerImageType.UserComposite] = composite,
        });
        Log.Detail($"[ManualStickerUnlocker::SaveToUserData] UI, Color, and Composite all saved successfully for ({sticker.StickerID}): ({saved != null})");
        service.UnlockColoringPage(sticker.StickerID);
        service.UnlockSticker(sticker.StickerID);
        if (entry.shouldUnlockNextColoringPage)
        {
            service.UnlockNextColoringPageForSticker(sticker.StickerID);
        }
    }

    public sealed class StickerTextureData
    {
        public string stickerID = "";
        /// <summary>
        /// All three must be set if the sticker is still locked; for other entries they aren't
        /// used.
        /// </summary>
        public Texture? uiTexture, colorTexture, compositeImage;
        public bool shouldUnlockNextColoringPage;
    }
}
