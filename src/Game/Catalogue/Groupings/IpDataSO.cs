namespace Orvane.Data;

/// <summary>All franchises, in catalogue order.</summary>
public sealed class IpDataSO
{
    public List<IpData> IpData = [];

    public static IpDataSO Load() => App.Current.Assets.Load<IpDataSO>("Data/Catalogue/IpData/IpData") ?? new();

    /// <summary>The shown ones. Equal ones keep their order, here and in the next.</summary>
    public List<IpData> GetOrderedIpListPriority() => [.. IpData.Where(i => i.ShowContent).OrderBy(i => i.IpMenuOrder)];
    public List<IpData> GetOrderedIpListMainMenuPriority() => [.. IpData.Where(i => i.ShowContent).OrderBy(i => i.MainMenuOrder)];

    public string[] IpKeys() => [.. IpData.Select(i => i.IpKey)];
    public IpData? GetIpDataFromKey(string key) => IpData.Find(i => i.IpKey == key);
}
