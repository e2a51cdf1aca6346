namespace Orvane.Debugging;

/// <summary>Fills the recycling list of its object with the catalogue's stickers, over and over, each with its number.</summary>
public sealed class ThousandThumbnails : Component
{
    const int Count = 1000, Pool = 24;

    public Template Card = null!;

    /// <summary>Stands before them all, without a frame.</summary>
    public Texture Sign = null!;

    protected override void OnBegin()
    {
        var (list, loader, data) =
            (Object.Get<RecyclingLoadOnDemandButtonScrollRect>()!, Object.Get<LoadOnDemandController>()!, OrvaneDataService.Instance);
        IRuntimeStickerData[] stickers = [.. data.GetAvailableFilters().SelectMany(data.GetStickerDataForFilter)];
        list.Init(Pool, Count, () => Card.Instantiate(list.Content!.Object).Get<LoadOnDemandButton>()!, (button, index) =>
        {
            if (index == 0)
            {
                button.SetCustomSpriteImage(index, loader, Sign);
            }
            else
            {
                button.ResetItem(index, loader, null, stickers[index % stickers.Length], UIMenuStates.MenuState.PlaysetStickerSelectMenu);
            }
            button.Object.GetBelow<Text>()!.Value = index == 0 ? "" : $"{index}";
        }, loader);
    }
}
