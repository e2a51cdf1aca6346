/*
 * Lists the menu classes, components as well as plain data such as BannerAdSetting, in a
 * TypeRegistry, so that content can refer to them.
 */
namespace Orvane.Menus;

/// <summary>What content may name of the home screen and its browsers.</summary>
public static class MenuTypes
{
    /// <summary>
    /// Each Add hands the registry on to the next, and the caller gets it back to continue the
    /// chain. A new menu class that content is to name needs its own entry; abstract bases such as
    /// HomeController have none, only the classes built on them. The pages for grown-ups come in
    /// through AddPagesForGrownUps.
    /// </summary>
    public static TypeRegistry AddMenus(this TypeRegistry types) => types
        .AddPagesForGrownUps()
        .Add<BannerAdSetting>()
        .Add<CarouselController>()
        .Add<ColoringCanvas>()
        .Add<ColoringPageSelectButton>()
        .Add<ColoringSelectMenuController>()
        .Add<DressUpCanvas>()
        .Add<DressUpCharacterCircleIcon>()
        .Add<FillingGrid>()
        .Add<FilterController>()
        .Add<FreeContentCanvas>()
        .Add<GalleryCanvas>()
        .Add<Guest>()
        .Add<HangingGrid>()
        .Add<IdleSweep>()
        .Add<InAppMessageListener>()
        .Add<IntroPlayCanvas>()
        .Add<IpCategoriesCanvas>()
        .Add<IPFilterController>()
        .Add<MainColoringCanvas>()
        .Add<MainMenuCanvas>()
        .Add<MainMenuCanvasController>()
        .Add<MainMenuController>()
        .Add<PackCategoriesCanvas>()
        .Add<PageList>()
        .Add<PlatformAdSetting>()
        .Add<PlayCanvas>()
        .Add<PlaysetButton>()
        .Add<PlaysetSelectMenuController>()
        .Add<SidePanelController>()
        .Add<SideTab>()
        .Add<StickerBookButton>()
        .Add<StickerSelectIndicator>()
        .Add<Twinkle>()
        .Add<UIController>()
        .Add<WashingLines>()
        .Add<WhatsNewController>();
}
