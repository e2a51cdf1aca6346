namespace Orvane.Menus;

/// <summary>A banner as the programs of one store show it.</summary>
public sealed class PlatformAdSetting
{
    public enum DevicePlatform { StoreD, StoreA, StoreB, Universal, StoreC }

    public string Name = "";
    public DevicePlatform AdPlatform;

    /// <summary>An address on the web, or content of the program, as links call it.</summary>
    public string Url = "";

    /// <summary>What analytics call a tap on it.</summary>
    public string CrossSellClickedKey = "";
    public Texture? Image;
}
