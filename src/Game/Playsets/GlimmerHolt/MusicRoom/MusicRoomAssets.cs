namespace Orvane.Playset.Glimmerholt.MusicRoom;

/// <summary>What the room's bundle has under names that the code makes up.</summary>
static class MusicRoomAssets
{
    const string Bundle = "playset_glimmer_holt_music_room";
    const string Root = "Content/Orvane/IPs/glimmer_holt_music_room/Pack1/Playsets/glimmer_holt_music_room/";

    /// <returns>null when there is none; that is logged.</returns>
    public static T? Load<T>(string path) where T : class => GetService<IAssetManager>()?.LoadAsset<T>(Bundle, Root + path);
}
