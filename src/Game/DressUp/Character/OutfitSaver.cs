using System.Reactive.Linq;
using Orvane.Data;
using Orvane.Painting;
using Orvane.UI;

namespace Orvane.DressUp;

/// <summary>Keeps a dressed character: one picture of it, what cuts that out, and a record of what is worn.</summary>
public static class OutfitSaver
{
    const int Side = 1024, ThumbnailSide = 512;

    /// <summary>The whole character is taken within the call, so it may change or go at once.</summary>
    /// <returns>Whether it stands on the disk.</returns>
    public static async Task<bool> Save(ClothesMenu_CharacterGroup character)
    {
        string body = character.Body.stickerID;
        var (cloth, shoe, cap, accessory) = (Worn(character.Clothes), Worn(character.Shoes), Worn(character.Caps), Worn(character.Accessories));
        var (picture, thumbnail, mask) = Render([.. character.FromBackToFront]);
        var data = OrvaneDataService.Instance;
        string key = DressupManifest.getManifestKeyByString(body, 0);
        var images = await Task.WhenAll(data.SaveLocally(picture, key, StickerImageType.UserComposite), data.SaveLocally(thumbnail, key, StickerImageType.UserUI_512),
            data.SaveLocally(mask, key, StickerImageType.UserMask_512));
        if (images.Any(image => image == null))
        {
            return false;
        }
        data.UnlockDressupSticker(body, 0, cloth.Id, cloth.Index, shoe.Id, shoe.Index, cap.Id, cap.Index, accessory.Id, accessory.Index);
        return await data.TryUploadData(new StickerUploadData(body, images[1], images[0], null, null, images[2], 0));

        static (string Id, int Index) Worn(CharacterNode part) => (part.stickerID, part.dressIndex);
    }

    /// <summary>The hindmost part covers the whole sheet, since the card that is cut from it has a border; the others are cut out.</summary>
    static (Texture Picture, Texture Thumbnail, Texture Mask) Render(CharacterNode[] parts)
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
            Draw(part == parts[0] ? null : part.Mask, part.getColorTexture());
            Draw(null, part.LineArt);
        }
        picture.End();
        mask.Begin();
        foreach (var part in parts)
        {
            Draw(null, part.Mask);
        }
        mask.End();
        thumbnail.Copy(picture);
        return (picture.Read(), thumbnail.Read(), mask.Read());

        void Draw(Texture? cut, Texture? texture)
        {
            if (texture != null)
            {
                QuadData.WholePage.DrawOnPage(gpu.Quads.Add(cut == null ? null : ThumbnailMaterials.Sticker(texture, cut), texture), Color.White.Packed);
            }
        }
    }
}
