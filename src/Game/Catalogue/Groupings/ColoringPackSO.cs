namespace Orvane.Data;

/// <summary>All packs, in catalogue order.</summary>
public sealed class ColoringPackSO
{
    public List<ColoringPack> ColoringPacks = [];

    public static ColoringPackSO Load() => App.Current.Assets.Load<ColoringPackSO>("Data/Catalogue/ColoringPacks/ColoringPacks") ?? new();

    /// <summary>The shown packs. Equal ones keep their order.</summary>
    public List<ColoringPack> GetOrderedColoringPacksByPriority() => [.. ColoringPacks.Where(p => p.ShowContent).OrderBy(p => p.Priority)];

    /// <summary>Keys of the shown packs, in catalogue order.</summary>
    public string[] GetPackKeys() => [.. ColoringPacks.Where(p => p.ShowContent).Select(p => p.PackKey)];

    public ColoringPack? GetColoringPackFromKey(string key) => ColoringPacks.Find(p => p.PackKey == key);
}
