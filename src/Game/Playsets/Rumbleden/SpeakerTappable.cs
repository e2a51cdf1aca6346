namespace Orvane.Playset.Rumbleden;

/// <summary>A loudspeaker that answers.</summary>
public sealed class SpeakerTappable : PlaySoundOnTapInteractable
{
    public SpeakerTappable() => soundID = "speaker";
}
