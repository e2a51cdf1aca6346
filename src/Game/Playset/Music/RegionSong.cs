namespace Orvane.Playset;

/// <summary>A song, and the thing that has to be large on the screen for it to play.</summary>
public sealed class RegionSong
{
    public AudioClip song = null!;
    public ObservableRenderer? landmark;
}
