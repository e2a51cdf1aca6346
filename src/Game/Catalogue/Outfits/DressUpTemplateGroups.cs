/*
 * Finds dressable bodies in a tree of themes, characters and variants, and checks that tree. The
 * first part of a page id names the theme, which narrows each search. If the asset is missing, an
 * empty tree is used and lookups find nothing.
 */
namespace Orvane.Data;

/// <summary>Everything that can be dressed: themes, their characters, and the bodies of each.</summary>
public sealed class DressUpTemplateGroups : IValidatable
{
    const string path = "DataAssets/DressUpTemplateGroups";

    [AllNonNull]
    public List<DressUpTemplateData> Datas = [];

    public static DressUpTemplateGroups GetDressUpTemplateGroups() =>
        App.Current.Assets.Load<DressUpTemplateGroups>(path) ?? new DressUpTemplateGroups();

    /// <summary>
    /// Null when no theme has this name, or when the first that has it holds no data.
    /// </summary>
    public DressUpTemplates? GetTemplates(string name) => Datas.Find(theme => theme.Name == name)?.Data;

    /// <returns>The places of theme, character and variant whose body is this page; three zeros also when there is none.</returns>
    public (int Theme, int Character, int Variant) SearchIndexByStickerId(string stickerId)
    {
        string name = stickerId.Split('.')[0];
        for (int theme = 0; theme < Datas.Count; theme++)
        {
            // Other themes count as empty rather than being filtered out, so the index stays the
            // place in Datas.
            var characters = Datas[theme].Name == name ? Datas[theme].Data?.Characters ?? [] : [];
            for (int character = 0; character < characters.Count; character++)
            {
                int variant = characters[character].Characters.FindIndex(v => v.ColoringImagePath == stickerId);
                if (variant >= 0)
                {
                    return (theme, character, variant);
                }
            }
        }
        return default;
    }

    public bool IsValid(out List<string> messages)
    {
        Wrenfield.AssetValidation.Utilities.AreSerializedFieldsValid(this, out messages);
        // Null themes are passed over here, and Union merges equal messages: two unnamed themes
        // give one line.
        messages = [.. messages.Union(Datas.Where(theme => theme?.IsInvalid() == true)
            .Select(theme => $"DressUpTemplateData - {theme.Name} has an invalid config"))];
        return messages.Count == 0;
    }
}
