namespace Orvane.Playset.MorvathsLair;

/// <summary>Morvath's chair. 1 of its tilt is a quarter turn, and small ones are twice as many radians.</summary>
public sealed class ChairTilt : SidewaysTilt
{
    protected override string SoundId => "ChairTap";
    protected override Quaternion TurnFor(float tilt) => Quaternion.Normalize(new Quaternion(0, 0, tilt, 1));
}
