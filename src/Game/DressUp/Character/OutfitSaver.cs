using System.Reactive.Linq;

namespace Orvane.DressUp;

/// <summary>Keeps the character that the child dresses: its pictures, and a record of what is worn.</summary>
public sealed class OutfitSaver(ClothesMenu_CharacterGroup character)
{
    /// <summary>What was kept last, or is being kept; null when the kept picture shows other colours.</summary>
    DressupData? kept;

    /// <summary>The latest one, which may still be under way.</summary>
    Task<bool> saving = Task.FromResult(true);

    /// <summary>The outfit isn't the one that was kept last.</summary>
    public bool IsChanged => kept != Outfit;

    /// <summary>What is worn, as it is kept.</summary>
    DressupData Outfit
    {
        get
        {
            var (cloth, shoe, cap, accessory) = (character.Clothes, character.Shoes, character.Caps, character.Accessories);
            return new DressupData
            {
                StickerID = character.Body.stickerID,
                ClothesID = IdOf(cloth),
                ClothesIdx = cloth.dressIndex,
                ShoesID = IdOf(shoe),
                ShoesIdx = shoe.dressIndex,
                CapsID = IdOf(cap),
                CapsIdx = cap.dressIndex,
                AccessoriesID = IdOf(accessory),
                AccessoriesIdx = accessory.dressIndex,
            };

            static string? IdOf(CharacterNode part) => part.IsWorn ? part.stickerID : null;
        }
    }

    /// <summary>Another character stands there, dressed as the child left it.</summary>
    public void Begin() => kept = IsKept() ? Outfit : null;

    /// <param name="stays">The character stays until it is kept. Then no frame waits for what workers unpack, in the size that a sticker has.</param>
    /// <returns>Whether it stands on the disk. If not, it is written as soon as there is room.</returns>
    public Task<bool> Save(bool stays) => saving = Keep(stays);

    /// <summary>What found no room at first may stand by now.</summary>
    public async Task<bool> IsSaved() => await saving || await App.Current.Files.Stands(OrvaneDataService.DressupManifestPath);

    async Task<bool> Keep(bool stays)
    {
        try
        {
            do
            {
                await character.Loading;
                var unpacking = character.Unpack();
                if (stays)
                {
                    await unpacking;
                }
            }
            while (!character.Loading.IsCompleted);     // the child has put on another thing meanwhile
            kept = Outfit;
            var data = OrvaneDataService.Instance;
            var drawn = character.FromBackToFront.Where(part => part.Mask != null);         // a newer pack may have a thing no more
            return await data.SaveOutfit(kept, await OutfitPicture.Draw([.. drawn])) is { } images && await data.TryUploadData(images);
        }
        catch (Exception error)
        {
            Log.Exception(error, "OutfitSaver::Keep - the outfit could not be drawn");
            kept = Outfit;          // nor will it the next time, and the child has to get out
            return false;
        }
    }

    /// <summary>
    /// Whether the kept picture shows the character as it is. All characters of a theme share their clothes, so these may have got other colours
    /// while somebody else wore them. One that was only looked at makes no sticker.
    /// </summary>
    bool IsKept()
    {
        var outfit = Outfit;
        string key = DressupManifest.getManifestKey(outfit);
        var parts = character.FromBackToFront;
        var drawnAt = ChangedAt(key, StickerImageType.UserComposite);
        return OrvaneDataService.Instance.GetDressupSticker(key) is { } earlier
            ? earlier == outfit && parts.All(part => ChangedAt(part.ColoursKey, StickerImageType.UserColor) <= drawnAt)
                && drawnAt <= DateTime.UtcNow       // else the clock was wrong, and nobody knows what came after what
            : parts.All(part => part == character.Body && !App.Current.Files.Exists(PathOf(part.ColoursKey, StickerImageType.UserColor)));
    }

    /// <summary>Long ago for an image that isn't there.</summary>
    static DateTime ChangedAt(string key, StickerImageType kind) => File.GetLastWriteTimeUtc(PathOf(key, kind));

    static string PathOf(string key, StickerImageType kind) => DataServiceExtensions.GetFullUserImagePath(key, kind);
}
