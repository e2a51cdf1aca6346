/*
 * Names the bundle and the template of the music room, and does so before the base class's own
 * OnCreate runs.
 */
namespace Orvane.Playset.Glimmerholt.MusicRoom;

/// <summary>The door of the music room.</summary>
public sealed class MusicRoomAddonController : PlaysetAddonController<MusicController>
{
    protected override void OnCreate()
    {
        bundleId = "playset_glimmer_holt_music_room";
        templatePath = "IPs/glimmer_holt_music_room/Pack1/Playsets/glimmer_holt_music_room/MusicRoom";
        base.OnCreate();
    }
}
