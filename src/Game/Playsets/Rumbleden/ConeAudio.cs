using Orvane.Audio;

namespace Orvane.Playset.Rumbleden;

/// <summary>The tap on a cone, the whistle of its firework and the bang.</summary>
public sealed class ConeAudio : Component
{
    internal const string ConeTapAudioid = "cone_tap", WhistleAudioID = "firework_whistle", ExplosionAudioID = "firework_explosion";

    AudioSourceAsset? sounds;

    public void PlayAudio(float whistleDelay, float explosionDelay)
    {
        sounds?.Play(ConeTapAudioid);
        CallLater(() => sounds?.Play(WhistleAudioID), whistleDelay);
        CallLater(() => sounds?.Play(ExplosionAudioID), explosionDelay);
    }

    protected override void OnCreate() => sounds = Object.Get<AudioSourceAsset>();
}
