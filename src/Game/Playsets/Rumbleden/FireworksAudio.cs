namespace Orvane.Playset.Rumbleden;

/// <summary>A firework that is only heard; quick taps overlap.</summary>
public sealed class FireworksAudio : TappableInteractable
{
    public float whistleDelay = .1f, explosionDelay = .2f;

    public override void OnTapped()
    {
        base.OnTapped();
        CallLater(() => Object.Sounds?.Play(ConeAudio.WhistleAudioID), whistleDelay);
        CallLater(() => Object.Sounds?.Play(ConeAudio.ExplosionAudioID), explosionDelay);
    }
}
