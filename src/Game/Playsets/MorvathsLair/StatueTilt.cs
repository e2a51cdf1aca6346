namespace Orvane.Playset.MorvathsLair;

/// <summary>Morvath in gold. He rocks by so many degrees.</summary>
public sealed class StatueTilt : SidewaysTilt
{
    protected override string SoundId => "StatueTap";
    protected override Quaternion TurnFor(float tilt) => Angles.ToTurn(new Vector3(0, 0, tilt));
}
