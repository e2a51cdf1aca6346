namespace Orvane.Playset;

/// <summary>What content may name of a playset's host and its stickers.</summary>
public static class PlaysetTypes
{
    public static TypeRegistry AddPlayset(this TypeRegistry types) => types
        .Add<CustomizablePlaysetStickerController>()
        .Add<PlaysetSceneController>()
        .Add<RecyclingStickerUIFollower>()
        .Add<StickerPose>()
        .Add<UserDrawing>();
}
