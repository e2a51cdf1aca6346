namespace Orvane;

/// <summary>The names of downloadable packs, formed from the keys of what they hold.</summary>
public static class OrvaneAssetBundles
{
    /// <summary>A franchise's stickers and colouring pages.</summary>
    public static string StickerBundleNameParser(string ip) => "sticker_pack_" + ip;
    public static string DressUpBundleNameParser(string ip) => "dressup_" + ip;
    public static string PlaysetBundleNameParser(string playsetId) => "playset_" + playsetId[(playsetId.LastIndexOf('.') + 1)..];
}
