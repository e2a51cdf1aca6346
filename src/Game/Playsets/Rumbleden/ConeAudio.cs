namespace Orvane.Playset.Rumbleden;

/// <summary>The tap on a cone, the whistle of its firework and the bang.</summary>
public sealed class ConeAudio : Component
{
    internal const string ConeTapAudioid = "cone_tap", WhistleAudioID = "firework_whistle", ExplosionAudioID = "firework_explosion";

    public void PlayAudio(float whistleDelay, float explosionDelay)
    {
        Object.Sounds?.Play(ConeTapAudioid);
        CallLater(() => Object.Sounds?.Play(WhistleAudioID), whistleDelay);
        CallLater(() => Object.Sounds?.Play(ExplosionAudioID), explosionDelay);
    }
}
