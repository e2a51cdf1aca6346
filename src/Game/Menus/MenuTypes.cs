namespace Orvane.Menus;

/// <summary>What content may name of the home screen and its browsers.</summary>
public static class MenuTypes
{
    public static TypeRegistry AddMenus(this TypeRegistry types) => types
        .AddPagesForGrownUps()
        .Add<ColoringCanvas>()
        .Add<ColoringPageSelectButton>()
        .Add<DressUpCanvas>()
        .Add<DressUpCharacterCircleIcon>()
        .Add<FillingGrid>()
        .Add<FilterController>()
        .Add<FreeContentCanvas>()
        .Add<GalleryCanvas>()
        .Add<Guest>()
        .Add<HangingGrid>()
        .Add<IdleSweep>()
        .Add<IntroPlayCanvas>()
        .Add<IpCategoriesCanvas>()
        .Add<MainColoringCanvas>()
        .Add<MainMenuCanvas>()
        .Add<PackCategoriesCanvas>()
        .Add<PageList>()
        .Add<PlayCanvas>()
        .Add<PlaysetButton>()
        .Add<SidePanelController>()
        .Add<SideTab>()
        .Add<StickerBookButton>()
        .Add<StickerSelectIndicator>()
        .Add<Twinkle>()
        .Add<UIController>()
        .Add<WashingLines>();
}
