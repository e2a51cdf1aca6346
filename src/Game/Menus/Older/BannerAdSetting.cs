using static Orvane.Menus.PlatformAdSetting;

namespace Orvane.Menus;

/// <summary>A banner, with an entry for each store in which it looks or leads differently.</summary>
public sealed class BannerAdSetting
{
    public List<PlatformAdSetting> PlatformAdSettings = [];

    /// <summary>The entry that counts here, or null when the banner isn't meant for this program.</summary>
    public PlatformAdSetting? Ours => PlatformAdSettings.Find(setting => setting.AdPlatform is DevicePlatform.StoreA or DevicePlatform.Universal);
}
