/*
 * Tells a type registry which components of the interface content may name. AddUi takes in the
 * dialogs first, then adds the types one by one, and hands the registry back so that calls can be
 * chained.
 */
namespace Orvane.UI;

/// <summary>What content may name of the interface.</summary>
public static class UiTypes
{
    /// <summary>
    /// A new component that content is to name has to be added to this chain. CanvasController and
    /// MenuController are abstract and don't appear here.
    /// </summary>
    public static TypeRegistry AddUi(this TypeRegistry types) => types
        .AddDialogs()
        .Add<AudioMixerController>()
        .Add<ButtonAnimation>()
        .Add<CarouselItemModel>()
        .Add<Cell>()
        .Add<ColorFadeFlash>()
        .Add<ContentCarousel>()
        .Add<Curtain>()
        .Add<CustomScrollRect>()
        .Add<FeaturedCarousel>()
        .Add<HideOnPellimor>()
        .Add<HideOnPlatform>()
        .Add<HideOnTouch>()
        .Add<IPButton>()
        .Add<LoadOnDemandButton>()
        .Add<LoadOnDemandController>()
        .Add<LoadSpriteAnimation>()
        .Add<NestedScrollRect>()
        .Add<OnNarrowScreens>()
        .Add<PanelDistancer>()
        .Add<RecyclingLoadOnDemandButtonScrollRect>()
        .Add<PanelGroupController>()
        .Add<SafeAreaScrollPadding>()
        .Add<Scroller>()
        .Add<ScrollRectSoundFeedback>()
        .Add<Slideshow>()
        .Add<SnappingScrollRect>()
        .Add<SplashScreenManager>()
        .Add<ToggleStates>()
        .Add<TobbitCommercialPopup>()
        .Add<UIHideItemFromCheat>();
}
