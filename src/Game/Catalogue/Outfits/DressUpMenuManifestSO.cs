namespace Orvane.Data;

/// <summary>The dress-up menus, in menu order.</summary>
public sealed class DressUpMenuManifestSO
{
    public List<DressUpMenuAssetData> dressUpMenuAssetData = [];
    public DressUpTemplateGroups? dressUpTemplateGroups;

    /// <summary>Makes an entry for every body of the templates. Icons and free ones are marked by hand afterwards.</summary>
    public void LoadDataFromTemplates()
    {
        dressUpMenuAssetData.Clear();
        foreach (var variant in dressUpTemplateGroups!.Datas.SelectMany(t => t.Data!.Characters).SelectMany(c => c.Characters))
        {
            string body = variant.ColoringImagePath;
            string id = body[..Math.Max(body.LastIndexOf('.'), 0)];
            string character = id[(id.LastIndexOf('.') + 1)..];
            dressUpMenuAssetData.Add(new DressUpMenuAssetData
            {
                id = id,
                name = character,
                characterKey = character,
                packKey = body.Split('.')[0],
                dressUpCharacterVariant = variant,
            });
        }
    }
}
