namespace Orvane.Menus;

/// <summary>Makes the buttons for packs ("categories"), franchises and brands from the catalogue.</summary>
public sealed class FilterController : Component
{
    const string CategoryGraphicsPath = "Sprites/buttons/category/category_button_";
    const string IpGraphicsPath = "Sprites/buttons/ip/";
    const string BrandGraphicsPath = "Sprites/buttons/brand/";

    public Template _categoryTemplate = null!;
    public Template _ipTemplate = null!;
    public Template _brandTemplate = null!;

    ColoringPackSO _coloringPack = new();
    ColoringPageSO _coloringPages = new();
    IpDataSO _ipData = new();
    BrandDataSO _brandData = new();

    /// <summary>All packs that have pages.</summary>
    public List<IPButton> InitializeCategoryFilter(SceneObject parent) =>
        FilterRow.Make(parent, _categoryTemplate, CategoryGraphicsPath, FilterRow.KeysOf(_coloringPack, _coloringPages));

    /// <summary>The first packs, then a button without a filter that stands for all the others.</summary>
    public List<IPButton> InitializeCategoryFilter(SceneObject parent, int limit) =>
        FilterRow.Make(parent, _categoryTemplate, CategoryGraphicsPath, FilterRow.KeysOf(_coloringPack), limit);

    /// <summary>Leaves in a row only the packs of a franchise or else of a brand; without either, all.</summary>
    public void InitializeCategoryFilter(SceneObject parent, string ipFilter, string brandFilter)
    {
        var keys = ipFilter != "" ? GetCategoriesForIp(ipFilter) : brandFilter != "" ? GetCategoriesForBrand(brandFilter) : null;
        foreach (var button in parent.GetAllBelow<IPButton>(inactive: true))
        {
            button.Object.ActiveSelf = keys?.Contains(button.IPFilterName) ?? true;
        }
    }

    public List<IPButton> InitializeIpFilter(SceneObject parent) =>
        FilterRow.Make(parent, _ipTemplate, IpGraphicsPath, KeysOf(_ipData.GetOrderedIpListPriority()));

    /// <summary>The first of the franchises that have a place on the home screen, then a button without a filter.</summary>
    public List<IPButton> InitializeIpFilter(SceneObject parent, int limit) =>
        FilterRow.Make(parent, _ipTemplate, IpGraphicsPath,
            KeysOf(_ipData.GetOrderedIpListMainMenuPriority().Where(ip => ip.MainMenuOrder > 0)), limit);

    public List<IPButton> InitializeBrandFilter(SceneObject parent) =>
        FilterRow.Make(parent, _brandTemplate, BrandGraphicsPath,
            _brandData.BrandList.Where(brand => !brand.PellimorOnly).Select(brand => brand.Brand.ToString().ToLowerInvariant()));

    public void SetupIpButton(IPButton ipButton) => ipButton.IPImage!.Texture = Picture(IpGraphicsPath, ipButton.IPFilterName);
    public void SetupBrandButton(IPButton brandButton) => brandButton.IPImage!.Texture = Picture(BrandGraphicsPath, brandButton.IPFilterName);

    public List<string> GetCategoriesForIp(string ip) => _ipData.IpData.FindLast(data => data.IpKey == ip)?.PackFilters ?? [];
    public List<string> GetCategoriesForBrand(string brand) =>
        [.. _coloringPack.ColoringPacks.Where(pack => pack.BrandKey.Contains(brand)).Select(pack => pack.PackKey)];

    protected override void OnCreate()
    {
        _coloringPack = ColoringPackSO.Load();
        _coloringPages = ColoringPageSO.Load();
        _ipData = IpDataSO.Load();
        _brandData = App.Assets.Load<BrandDataSO>("Data/Catalogue/BrandData/BrandData") ?? new();
    }

    Texture? Picture(string folder, string key) => key == "" ? null : App.Assets.Load<Texture>(folder + key);

    static IEnumerable<string> KeysOf(IEnumerable<IpData> franchises) => franchises.Where(ip => !ip.PellimorOnly).Select(ip => ip.IpKey);
}
