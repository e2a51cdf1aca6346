namespace Orvane.Playset.SennetsCastle;

/// <summary>A pedestal that rocks and comes to rest. Until then nobody hears of a tap.</summary>
public sealed class PedestalTilt : TiltReaction
{
    public Transform pedestal = null!;

    protected override Transform Item => pedestal;
    protected override string SoundId => "pedestal";

    public override void OnTapped()
    {
        if (!IsRunning)
        {
            base.OnTapped();
        }
    }
}
