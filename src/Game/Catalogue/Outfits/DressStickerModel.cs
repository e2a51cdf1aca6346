namespace Orvane.Data;

/// <summary>The card on which a dressed character stands: it follows what is worn.</summary>
public static class DressStickerModel
{
    const float Border = 20f / 1024;

    /// <summary>As the cards of all other stickers are cut.</summary>
    static readonly CardCut cut = new(Height: 2, Foot: 972f / 1024, Thickness: 24f / 1024);

    /// <summary>The body's own card, which stands in until the outfit's has been cut.</summary>
    /// <returns>null while the theme's pack isn't on this machine.</returns>
    public static Mesh? BodyOf(DressupData outfit)
    {
        if (OrvaneDataService.Instance.GetStickerData(outfit.StickerID) is not { } body || !StickerData.IsAssetBundleAvailable(body))
        {
            Log.Error($"DressStickerModel::BodyOf - the body of '{outfit.StickerID}' is not on this machine");
            return null;
        }
        return body.Load<Mesh>(body.dressupMeshPath(SuffixOf(outfit)));
    }

    /// <summary>A worker cuts it: that takes as long as three frames.</summary>
    /// <returns>null when the outfit's shape is lost.</returns>
    public static Task<Mesh?> CardOf(DressupData outfit)
    {
        string shape = DataServiceExtensions.GetFullUserImagePath(DressupManifest.getManifestKey(outfit), StickerImageType.UserMask_512);
        return App.Current.Files.ReadLater(shape, picture => cut.MakeAround(picture, Border));
    }

    static string SuffixOf(DressupData outfit) => DressUpTemplateGroups.GetDressUpTemplateGroups().GetTemplates(outfit.StickerID.Split('.')[0])?
        .GetMeshSuffix(outfit.StickerID, outfit.AccessoriesID, outfit.ShoesID, outfit.ClothesID, outfit.CapsID) ?? "";
}
