/*
 * Adds the tools' classes to the registry in one chain, which callers can continue.
 * DebugAttributeMapping reads the registry when it is constructed, so a class has to be added
 * before that for its debug members to be found.
 */
namespace Orvane.Debugging;

/// <summary>What the tools' templates name.</summary>
public static class DebugTypes
{
    /// <summary>
    /// Generic classes are listed with their arguments: an entry for WebAsset of string doesn't
    /// cover any other argument.
    /// </summary>
    public static TypeRegistry AddTools(this TypeRegistry types) => types
        .Add<CanvasDragger>()
        .Add<CanvasResizer>()
        .Add<ColorField>()
        .Add<ConsoleUI>()
        .Add<ConsoleViewFactory>()
        .Add<ContentWebService>()
        .Add<DebugOverlay>()
        .Add<DebugWindowField>()
        .Add<DebugWindowLabel>()
        .Add<DebugWindowListField>()
        .Add<DebugWindowMethod>()
        .Add<FieldUiFactory>()
        .Add<InputFieldContainer>()
        .Add<InputVisualizer>()
        .Add<ListItemField>()
        .Add<LogMessageUI>()
        .Add<MemberUIComponentFactory>()
        .Add<MemberViewFactory>()
        .Add<SafeScreenRectOverlay>()
        .Add<ScreenshotMenu>()
        .Add<ScreenshotUtility>()
        .Add<ScrollViewList>()
        .Add<ServerAssetStore>()
        .Add<SliderField>()
        .Add<TabButton>()
        .Add<TextField>()
        .Add<ToggleField>()
        .Add<TouchIndicator>()
        .Add<WebAsset<ServerAssetStore.Key>>()
        .Add<WebAsset<string>>();
}
