using Orvane.Audio;

namespace Orvane.Playset.Rumbleden;

/// <summary>A firework that is only heard; quick taps overlap.</summary>
public sealed class FireworksAudio : TappableInteractable
{
    public float whistleDelay = .1f, explosionDelay = .2f;

    AudioSourceAsset? sounds;

    public override void OnTapped()
    {
        base.OnTapped();
        CallLater(() => sounds?.Play(ConeAudio.WhistleAudioID), whistleDelay);
        CallLater(() => sounds?.Play(ConeAudio.ExplosionAudioID), explosionDelay);
    }

    protected override void OnCreate() => sounds = Object.Get<AudioSourceAsset>();
}
