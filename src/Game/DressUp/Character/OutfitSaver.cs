using System.Reactive.Linq;

namespace Orvane.DressUp;

/// <summary>Keeps a dressed character: one picture of it, what cuts that out, and a record of what is worn.</summary>
public static class OutfitSaver
{
    const int Side = 1024, ThumbnailSide = 512;

    /// <summary>The whole character is taken within the call, so it may change or go at once.</summary>
    /// <returns>Whether it stands on the disk.</returns>
    public static async Task<bool> Save(ClothesMenu_CharacterGroup character)
    {
        var (cloth, shoe, cap, accessory) = (character.Clothes, character.Shoes, character.Caps, character.Accessories);
        var outfit = new DressupData
        {
            StickerID = character.Body.stickerID,
            ClothesID = cloth.stickerID,
            ClothesIdx = cloth.dressIndex,
            ShoesID = shoe.stickerID,
            ShoesIdx = shoe.dressIndex,
            CapsID = cap.stickerID,
            CapsIdx = cap.dressIndex,
            AccessoriesID = accessory.stickerID,
            AccessoriesIdx = accessory.dressIndex,
        };
        var data = OrvaneDataService.Instance;
        return await data.SaveOutfit(outfit, await Draw([.. character.FromBackToFront])) is { } images && await data.TryUploadData(images);
    }

    /// <summary>
    /// The hindmost part covers the whole sheet, since the card that is cut from it has a border; the others are cut out.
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
            if (part != parts[0])
            {
                Draw(part.Mask, gpu.White, PaintedPart.Shadow, PaintedPart.ShadowDrop);
            }
            Draw(part == parts[0] && part.IsColoured ? null : part.Mask, part.getColorTexture() ?? gpu.White, Color.White);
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
