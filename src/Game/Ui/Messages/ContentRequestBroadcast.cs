namespace Orvane.UI;

/// <summary>Content that the home screen is to open by itself. At most one waits.</summary>
public sealed class ContentRequestBroadcast : SimpleBroadcast
{
    public const string channel = "ContentRequestBroadcastChannel";

    /// <summary>Empty when nothing can be opened.</summary>
    public string ContentId = "";
    public FeaturedContentType ContentType;
    public ContentRequestOrigin Origin;

    /// <summary>Reads what links and announcements call content: "cat_" and a pack, "play_" and a playset, and so on.</summary>
    public static ContentRequestBroadcast FromContentId(string contentId, ContentRequestOrigin origin)
    {
        var (id, type) = contentId switch
        {
            _ when After("cat_") is { } pack => Pages(pack, FeaturedContentType.CategoryFilter, data => data.GetStickerDataForFilter(pack)),
            _ when After("ip_") is { } group => Pages(group, FeaturedContentType.IPFilter, data => data.GetStickerDataForIpFilters("", group)),
            _ when After("brand_") is { } brand => Pages(brand, FeaturedContentType.BrandFilter,
                data => data.GetStickerDataForBrandFilters("", brand)),
            _ when After("dressup_character_") is { } character => (character, FeaturedContentType.DressUpCharacterPlay),
            _ when After("dressup") != null => (contentId, FeaturedContentType.DressUpPlay),
            _ when After("play_") is { } playset => (playset, FeaturedContentType.Play),
            _ when After("decorate") != null => (contentId, FeaturedContentType.StickerbookPlay),
            _ => ("", FeaturedContentType.None),
        };
        return new ContentRequestBroadcast { ContentId = id, ContentType = type, Origin = origin };

        string? After(string prefix) => contentId.StartsWith(prefix, StringComparison.Ordinal) ? contentId[prefix.Length..] : null;
    }

    /// <summary>Takes the place of the one that waits.</summary>
    public void Queue()
    {
        MessagingManager.Instance.ClearChannel(channel);
        MessagingManager.Instance.QueueMessage(channel, this);
    }

    static (string, FeaturedContentType) Pages(string filter, FeaturedContentType type, Func<OrvaneDataService, List<IRuntimeStickerData>> pages) =>
        pages(OrvaneDataService.Instance).Count > 0 ? (filter, type) : ("", FeaturedContentType.None);
}
