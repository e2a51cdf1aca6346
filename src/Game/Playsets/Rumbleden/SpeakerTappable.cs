namespace Orvane.Playset.Rumbleden;

/// <summary>A loudspeaker that answers.</summary>
public sealed class SpeakerTappable : TappableInteractable
{
    const string AudioID = "speaker";

    public override void OnTapped()
    {
        base.OnTapped();
        Object.Sounds?.Play(AudioID);
    }
}
