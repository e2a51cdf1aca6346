namespace Orvane.Playset.Glimmerholt.MusicRoom;

/// <summary>The same instrument as a picture on the line and as a thing in the room.</summary>
public sealed class SwappableMusicInstrument
{
    public SceneObject Instrument2D = null!, Instrument3D = null!;
}
