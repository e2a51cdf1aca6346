using Orvane.Audio;

namespace Orvane.Playset.Rumbleden;

/// <summary>A loudspeaker that answers.</summary>
public sealed class SpeakerTappable : TappableInteractable
{
    const string AudioID = "speaker";

    AudioSourceAsset? sounds;

    public override void OnTapped()
    {
        base.OnTapped();
        sounds?.Play(AudioID);
    }

    protected override void OnCreate() => sounds = Object.Get<AudioSourceAsset>();
}
