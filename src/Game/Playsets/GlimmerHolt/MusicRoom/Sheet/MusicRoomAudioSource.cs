namespace Orvane.Playset.Glimmerholt.MusicRoom;

/// <summary>The voice of one note on the sheet.</summary>
public sealed class MusicRoomAudioSource(AudioSource source)
{
    public AudioSource Source => source;

    /// <summary>Seconds from the beginning of the bar to its step.</summary>
    public double ScheduledTime;
}
