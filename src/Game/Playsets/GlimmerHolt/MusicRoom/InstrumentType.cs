namespace Orvane.Playset.Glimmerholt.MusicRoom;

/// <summary>The names also name the clips and pictures of an instrument.</summary>
public enum InstrumentType : byte
{
    none = 0,
    drum = 1,
    violin = 2,
    clarinet = 3,
    sax = 4,
    piano = 5,
    guitar = 6,
    marimba = 7,
    harp = 8,
}
