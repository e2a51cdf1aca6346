namespace Orvane.Data;

/// <summary>All pages, in catalogue order.</summary>
public sealed class ColoringPageSO
{
    public List<ColoringPage> ColoringPages = [];

    public static ColoringPageSO Load() => App.Current.Assets.Load<ColoringPageSO>("Data/Catalogue/ColoringPages/ColoringPages") ?? new();

    /// <summary>The shown pages of a pack.</summary>
    public List<ColoringPage> GetColoringPagesFromCategory(string category) => ColoringPages.FindAll(p => p.ShowContent && p.PackKey == category);

    /// <summary>All pages of a franchise, hidden ones too.</summary>
    public List<ColoringPage> GetColoringPagesFromIp(string ip) => ColoringPages.FindAll(p => p.CharacterFilter.Contains(ip));
}
