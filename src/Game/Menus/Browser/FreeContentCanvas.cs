using static Orvane.UI.UIMenuStates;

namespace Orvane.Menus;

/// <summary>
/// All that is there from the start: a tile for each thing to do, and after them the pages. Whatever is opened here leads back here.
/// </summary>
public sealed class FreeContentCanvas : HubScreen
{
    public PageList pages = null!;
    public Texture _dressUpSprite = null!;
    public Texture _decorateHivernSprite = null!;
    public Texture _decorateMaelisSprite = null!;

    /// <summary>The place at which the list opens the next time: after colouring the child goes on where it was.</summary>
    public int firstItem { get; set; }

    public override void ShowMenu(float transitionTime)
    {
        base.ShowMenu(transitionTime);
        PopulateColoringMenu();
        SlideIn(pages.Object.Rect, FromBelow, .5f);
    }

    public void OnColoringButton(IRuntimeStickerData page, ColoringPageSelectButton button)
    {
        if (!page.IsColoringLocked)
        {
            WayToColouring.OpenColoringPage(page, MenuState.FreeContentMenu,
                new MainColoringPageMenuBroadcast { coloringPageIndex = pages.IndexToComeBackTo(button) });
        }
    }

    async void PopulateColoringMenu()
    {
        var free = await OrvaneDataService.Instance.GetStickerDataForFreePages();
        if (IsActive)
        {
            pages.Show(free, OnColoringButton, Tiles());
            pages.ScrollRect.positionIndex = firstItem;
            firstItem = 0;
        }
    }

    List<PageList.Tile> Tiles()
    {
        List<PageList.Tile> tiles = [new(_dressUpSprite, OnDressupAction)];
        if (OrvaneDataService.Instance.GetAllPlaysetData().Where(playset => playset.IsBuilt).MaxBy(playset => playset.isFree) is { } playset)
        {
            tiles.Add(new(App.Assets.Load<Texture>(playset.playsetUIImage)!, () => WayToPlayset.Open(playset, homeState: MenuState.FreeContentMenu)));
        }
        tiles.Add(new(_decorateHivernSprite, () => WayToStickerBook.Open("decorate_norrvik_castle", MenuState.FreeContentMenu)));
        tiles.Add(new(_decorateMaelisSprite, () => WayToStickerBook.Open("decorate_coralund", MenuState.FreeContentMenu)));
        return tiles;
    }

    void OnDressupAction()
    {
        SystemSFX.UI_Select_Item.Play();
        _canvasController.ShowClothes(0, MenuState.FreeContentMenu);
    }
}
