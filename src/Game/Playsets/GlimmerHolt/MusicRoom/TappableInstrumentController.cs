namespace Orvane.Playset.Glimmerholt.MusicRoom;

/// <summary>Has a voice for each instrument in the room, with a note that fits the sheet.</summary>
public sealed class TappableInstrumentController : Component
{
    public AudioMixerGroup? mixerGroup;

    readonly Dictionary<TappableInstrument, AudioSource> Instruments = [];
    readonly InstrumentClipLoader clipLoader = new();

    /// <summary>Draws new notes. What sounds rings out.</summary>
    public void InitializeAudioSources(int[] scale)
    {
        foreach (var (instrument, voice) in Instruments)
        {
            voice.Clip = clipLoader.RandomClipFromScale(instrument.type, scale);
        }
    }

    public void PlayNote(TappableInstrument instrument) => Instruments[instrument].Play();

    protected override void OnCreate()
    {
        foreach (var instrument in Object.GetAllBelow<TappableInstrument>(inactive: true))
        {
            instrument.controller = this;
            Instruments[instrument] = Object.Add<AudioSource>();
            Instruments[instrument].Group = mixerGroup;
        }
    }
}
