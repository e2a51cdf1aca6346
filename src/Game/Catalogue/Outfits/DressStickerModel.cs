namespace Orvane.Data;

/// <summary>The card on which a dressed character stands.</summary>
public static class DressStickerModel
{
    /// <returns>null while the theme's pack isn't on this machine.</returns>
    public static Mesh? CardOf(DressupData outfit)
    {
        if (OrvaneDataService.Instance.GetStickerData(outfit.StickerID) is not { } body || !StickerData.IsAssetBundleAvailable(body))
        {
            Log.Error($"DressStickerModel::CardOf - the body of '{outfit.StickerID}' is not on this machine");
            return null;
        }
        string suffix = DressUpTemplateGroups.GetDressUpTemplateGroups().GetTemplates(outfit.StickerID.Split('.')[0])?
            .GetMeshSuffix(outfit.StickerID, outfit.AccessoriesID, outfit.ShoesID, outfit.ClothesID, outfit.CapsID) ?? "";
        return body.Load<Mesh>(body.dressupMeshPath(suffix));
    }
}
