namespace Orvane.Playset.Kavuro;

/// <summary>How the place of a touch on a pile of bones becomes a pitch.</summary>
public sealed record BonePileSettings
{
    public float minPitch, maxPitch;

    /// <summary>From the pile to where it sounds lowest and highest.</summary>
    public Vector2 minPitchBound = new(-1), maxPitchBound = Vector2.One;
}
