/*
 * Enters the core's classes in a TypeRegistry, so that content can refer to them, and gives
 * configuration files a reader that works on their bytes. The calls are chained and their result
 * is returned, so a caller can go on adding.
 */
namespace Orvane.Core;

/// <summary>What content may name of the core.</summary>
public static class CoreTypes
{
    /// <summary>
    /// Nested classes such as AudioSourceAsset.AudioAsset have an entry of their own, and so does
    /// CheatConsoleView, which is no Component but sits in a field of CheatConsoleService.
    /// </summary>
    public static TypeRegistry AddCore(this TypeRegistry types) => types
        .AddText("Configuration", file => ConfigurationSerializer.Deserialize(new MemoryStream(file)))
        .Add<AnimatedSplash>()
        .Add<AnimatedSplashScreenController>()
        .Add<AnimateScale>()
        .Add<AnimatorEventCallback>()
        .Add<AudioList>()
        .Add<AudioSourceAsset>()
        .Add<AudioSourceAsset.AudioAsset>()
        .Add<CheatConsoleService>()
        .Add<CheatConsoleView>()
        .Add<CheatContentView>()
        .Add<ConsoleView>()
        .Add<DualOrientation>()
        .Add<DynamicScaleSlider>()
        .Add<HoldButton>()
        .Add<HoldButtonAudioController>()
        .Add<ImageAlphaThreshold>()
        .Add<ImageSpriteAnimation>()
        .Add<Language>()
        .Add<LanguageList>()
        .Add<Localize>()
        .Add<ReadingSide>()
        .Add<PlatformScaleControl>()
        .Add<PortalButtonState>()
        .Add<RaycastService>()
        .Add<SplashScreen>()
        .Add<ReplayableTapActivity>()
        .Add<SupportIdentifierController>()
        .Add<UIOrientationController>()
        .Add<UIOrientationScale>()
        .Add<SafeAreaBoundsSetter>();
}
