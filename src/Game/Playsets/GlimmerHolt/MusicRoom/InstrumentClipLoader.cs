namespace Orvane.Playset.Glimmerholt.MusicRoom;

/// <summary>Finds the recorded notes of the instruments. There is a clip for each semitone that the room uses, numbered from C.</summary>
public sealed class InstrumentClipLoader
{
    /// <summary>The highest note of a scale is kept for the sheet: a prop that is tapped never sounds shriller than the tune.</summary>
    const int NotesOfProps = 4;

    readonly Dictionary<(InstrumentType, int), AudioClip?> known = [];

    public AudioClip?[] GetClips(InstrumentType instrument, int[] scale) => Array.ConvertAll(scale, note => Load(instrument, note));

    public AudioClip? RandomClipFromScale(InstrumentType instrument, int[] scale) => Load(instrument, scale[App.Current.Random.Next(NotesOfProps)]);

    AudioClip? Load(InstrumentType instrument, int note) => known.TryGetValue((instrument, note), out var clip) ? clip
        : known[(instrument, note)] = MusicRoomAssets.Load<AudioClip>($"Audio/Notes/{instrument}/{instrument}{note}");
}
