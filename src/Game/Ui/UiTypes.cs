using Orvane.UI.Common;
using Orvane.UI.Layout;

namespace Orvane.UI;

/// <summary>What content may name of the interface.</summary>
public static class UiTypes
{
    public static TypeRegistry AddUi(this TypeRegistry types) => types
        .AddDialogs()
        .Add<ButtonAnimation>()
        .Add<ColorFadeFlash>()
        .Add<Curtain>()
        .Add<CustomScrollRect>()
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
        .Add<SafeAreaBoundsSetter>()
        .Add<SafeAreaScrollPadding>()
        .Add<SplashScreenManager>()
        .Add<UIHideItemFromCheat>();
}
