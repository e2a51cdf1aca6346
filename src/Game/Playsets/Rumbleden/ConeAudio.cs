using System.Collections;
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
        StartRoutine(PlayLater(sounds, WhistleAudioID, whistleDelay));
        StartRoutine(PlayLater(sounds, ExplosionAudioID, explosionDelay));
    }

    protected override void OnCreate() => sounds = Object.Get<AudioSourceAsset>();

    internal static IEnumerator PlayLater(AudioSourceAsset? sounds, string id, float delay)
    {
        yield return Wait.Seconds(delay);
        sounds?.Play(id);
    }
}
