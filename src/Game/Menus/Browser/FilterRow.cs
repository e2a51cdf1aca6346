namespace Orvane.Menus;

/// <summary>Buttons for packs, franchises or brands, side by side. What has no picture gets none.</summary>
static class FilterRow
{
    /// <summary>The key of the picture on the button that ends a shortened row.</summary>
    const string More = "more";

    /// <param name="pictures">What their paths begin with; the key follows.</param>
    /// <param name="limit">So many, then a button without a filter that stands for all the others.</param>
    public static List<IPButton> Make(SceneObject parent, Template template, string pictures, IEnumerable<string> keys, int? limit = null)
    {
        keys = keys.Where(key => App.Current.Assets.Exists<Texture>(pictures + key));
        return [.. (limit is { } most ? keys.Take(Math.Max(1, most)).Append("") : keys).Select(Make)];

        IPButton Make(string key)
        {
            var button = template.Instantiate(parent).Get<IPButton>()!;
            button.IPFilterName = key;
            button.Object.Name = key == "" ? More : key;
            button.IPImage!.Texture = App.Current.Assets.Load<Texture>(pictures + button.Object.Name);
            return button;
        }
    }

    public static IEnumerable<string> KeysOf(ColoringPackSO packs) =>
        packs.GetOrderedColoringPacksByPriority().Where(pack => !pack.PellimorOnly).Select(pack => pack.PackKey);

    public static IEnumerable<string> KeysOf(ColoringPackSO packs, ColoringPageSO pages) =>
        KeysOf(packs).Where(pack => pages.GetColoringPagesFromCategory(pack).Count > 0);
}
