namespace Orvane.Playset.Glimmerholt.MusicRoom;

/// <summary>Who plays a sheet, and in which colours.</summary>
public sealed class MusicPage
{
    public int pageNumber;
    public InstrumentType[] instruments = [];
    public Color[] instrumentColors = [];
}
