/*
 * Passes the registry through one Add for each type and returns what the last Add gives, so a
 * caller can chain further registrations. A type that is left out of the chain is not registered
 * by this call.
 */
namespace Orvane.Playset;

/// <summary>What content may name of a playset's host, its screen and its stickers.</summary>
public static class PlaysetTypes
{
    public static TypeRegistry AddPlayset(this TypeRegistry types) => types
        .Add<CustomizablePlaysetStickerController>()
        .Add<PlaysetAddonDownloadProgress>()
        .Add<PlaysetCanvasController>()
        .Add<PlaysetController>()
        .Add<PlaysetMenuController>()
        .Add<PlaysetSceneController>()
        .Add<RecyclingController>()
        .Add<RecyclingStickerUIFollower>()
        .Add<SideBarPanel>()
        .Add<StickerControl>()
        .Add<StickerPose>()
        .Add<StickerSelectButton>()
        .Add<StickerSelectMenuController>()
        .Add<UserDrawing>();
}
