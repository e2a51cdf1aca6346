/*
 * Kinds of button on the sheet; MusicUI collects its instrument buttons by this value.
 */
namespace Orvane.Playset.Glimmerholt.MusicRoom;

public enum ButtonType
{
    instrument = 0,
    pressor = 1,
    playPause = 2,
}
