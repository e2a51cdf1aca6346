namespace Orvane.Data;

/// <summary>Where the images of one sticker lie; null for those that it lacks.</summary>
/// <param name="StickerId">Of a dressed character the body's page, without the outfit's number.</param>
/// <param name="ItemIndex">The outfit's number, or -1 for everything that is not dressed.</param>
public sealed record StickerUploadData(string StickerId, Uri? UI, Uri? Composite,
    Uri? Color, Uri? CompositeCustomMirrored, Uri? UIMask, int ItemIndex)
    : IEnumerable<(StickerImageType Kind, Uri? Uri)>
{
    /// <summary>A painting without images.</summary>
    public static StickerUploadData None(string stickerID, int itemIndex) => new(stickerID, null, null, null, null, null, itemIndex);

    public IEnumerator<(StickerImageType Kind, Uri? Uri)> GetEnumerator()
    {
        yield return (StickerImageType.UserUI_512, UI);
        yield return (StickerImageType.UserComposite, Composite);
        yield return (StickerImageType.UserColor, Color);
        yield return (StickerImageType.UserCompositeCustomMirrored, CompositeCustomMirrored);
        yield return (StickerImageType.UserMask_512, UIMask);
    }

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}
