using System.Reactive.Linq;

namespace Orvane.DressUp;

/// <summary>Keeps a dressed character: one picture of it, what cuts that out, and a record of what is worn.</summary>
public static class OutfitSaver
{
    const int Side = 1024, ThumbnailSide = 512;

    /// <summary>What is worn, as it is kept.</summary>
    public static DressupData OutfitOf(ClothesMenu_CharacterGroup character)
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

    /// <summary>
    /// Whether the kept picture shows the character as it is. All characters of a theme share their clothes, so these may have got other colours
    /// while somebody else wore them. One that was only looked at makes no sticker.
    /// </summary>
    public static bool IsKept(ClothesMenu_CharacterGroup character)
    {
        var outfit = OutfitOf(character);
        string key = DressupManifest.getManifestKey(outfit);
        var parts = character.FromBackToFront;
        var drawnAt = ChangedAt(key, StickerImageType.UserComposite);
        return OrvaneDataService.Instance.GetDressupSticker(key) is { } kept
            ? kept == outfit && parts.All(part => ChangedAt(part.ColoursKey, StickerImageType.UserColor) <= drawnAt)
                && drawnAt <= DateTime.UtcNow       // else the clock was wrong, and nobody knows what came after what
            : parts.All(part => part == character.Body && !App.Current.Files.Exists(PathOf(part.ColoursKey, StickerImageType.UserColor)));
    }

    /// <summary>The whole character is taken within the call, so it may change or go at once.</summary>
    /// <returns>Whether it stands on the disk.</returns>
    public static async Task<bool> Save(ClothesMenu_CharacterGroup character)
    {
        var data = OrvaneDataService.Instance;
        var drawn = character.FromBackToFront.Where(part => part.Mask != null);         // a newer pack may have a thing no more
        return await data.SaveOutfit(OutfitOf(character), await Draw([.. drawn])) is { } images && await data.TryUploadData(images);
    }

    /// <summary>Long ago for an image that isn't there.</summary>
    static DateTime ChangedAt(string key, StickerImageType kind) => File.GetLastWriteTimeUtc(PathOf(key, kind));

    static string PathOf(string key, StickerImageType kind) => DataServiceExtensions.GetFullUserImagePath(key, kind);

    /// <summary>
    /// Each part is cut out: what the child has painted beside it is not even seen on its page, and would stick to the card's white border in scraps.
    /// What the child hasn't coloured comes out as the mirror shows it: nobody gets a pale sticker.
    /// All that needs the character is drawn within the call. What is made of the drawings is read later.
    /// </summary>
    static async Task<Dictionary<StickerImageType, Texture>> Draw(CharacterNode[] parts)
    {
        var gpu = App.Current.Gpu;
        using var picture = new RenderTexture(gpu, Side, Side);
        using var thumbnail = new RenderTexture(gpu, ThumbnailSide, ThumbnailSide);
        using var mask = new RenderTexture(gpu, ThumbnailSide, ThumbnailSide);
        picture.Clear(Color.White);
        mask.Clear(default);
        picture.Begin();
        foreach (var part in parts)
        {
            Log.Detail($"SortLayerAndDraw, Kind:{part._kind}, Layer:{part.Layer}");
            if (part != parts[0])
            {
                Draw(part.Mask, gpu.White, PaintedPart.Shadow, PaintedPart.ShadowDrop);
            }
            Draw(part.Mask, part.getColorTexture() ?? gpu.White, Color.White);
            Draw(null, part.LineArt, Color.White);
        }
        picture.End();
        mask.Begin();
        foreach (var part in parts)
        {
            Draw(null, part.Mask, Color.White);
        }
        mask.End();
        var images = new Dictionary<StickerImageType, Texture>();
        images[StickerImageType.UserComposite] = await picture.ReadLater();
        thumbnail.Copy(picture);
        images[StickerImageType.UserUI_512] = await thumbnail.ReadLater();
        images[StickerImageType.UserMask_512] = await mask.ReadLater();
        return images;

        void Draw(Texture? cut, Texture? texture, Color color, float drop = 0)
        {
            if (texture != null)
            {
                var corners = gpu.Quads.Add(cut == null ? null : ThumbnailMaterials.Sticker(texture, cut), texture);
                QuadData.WholePage.DrawOnPage(corners, color.Premultiplied);
                foreach (ref var corner in corners)
                {
                    corner.Position.Y -= drop;
                }
            }
        }
    }
}
