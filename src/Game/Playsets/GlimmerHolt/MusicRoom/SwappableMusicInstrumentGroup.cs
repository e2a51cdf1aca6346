namespace Orvane.Playset.Glimmerholt.MusicRoom;

/// <summary>Those that play a page.</summary>
public sealed class SwappableMusicInstrumentGroup
{
    public List<SwappableMusicInstrument> Instruments = [];
}
