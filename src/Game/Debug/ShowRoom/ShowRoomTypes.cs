/*
 * Enters the types of the show room and the playground in a TypeRegistry, in one chain in which
 * each Add works on the result of the one before. AddShowRoom returns the last result, so a caller
 * can go on chaining. Besides components it names ShowRoomPage, the plain data that ShowRoom keeps
 * in its list.
 */
namespace Orvane.Debugging;

/// <summary>What only the show room and the playground name.</summary>
public static class ShowRoomTypes
{
    public static TypeRegistry AddShowRoom(this TypeRegistry types) => types
        .Add<Caption>()
        .Add<DialogShelf>()
        .Add<EffectSwitch>()
        .Add<FingerFollower>()
        .Add<Hopper>()
        .Add<Lantern>()
        .Add<LevelMeter>()
        .Add<LightSwitch>()
        .Add<ListShelf>()
        .Add<MaterialScopes>()
        .Add<Pacer>()
        .Add<PaintingPlayground>()
        .Add<PanelShelf>()
        .Add<ParticleShelf>()
        .Add<PictureTiles>()
        .Add<Pushable>()
        .Add<PopupShelf>()
        .Add<Readout>()
        .Add<RewardShelf>()
        .Add<ShowRoom>()
        .Add<ShowRoomPage>()
        .Add<SoundShelf>()
        .Add<TesterShelf>()
        .Add<ThousandThumbnails>()
        .Add<StickerTickler>()
        .Add<VolumeLamp>()
        .Add<Wobbler>();
}
