namespace Orvane.Playset;

/// <summary>Makes those of the saved stickers customisable that its list names. Props that hand out a sticker later do that themselves.</summary>
public sealed class CustomizablePlaysetStickerController : Component, IChecked
{
    public List<string> stickerIDs = [];

    public static void SetupCustomizableSticker(StickerController sticker) =>
        sticker.Object.Add<CustomizablePlaysetSticker>().Setup(sticker.StickerData);

    public IEnumerable<string?> Problems(Assets content) => stickerIDs.Select(content.MissingSticker);

    protected override void OnBegin()
    {
        foreach (var sticker in App.Scenes.FindAll<StickerController>().Where(s => stickerIDs.Contains(s.StickerData.StickerID)))
        {
            SetupCustomizableSticker(sticker);
        }
    }
}
