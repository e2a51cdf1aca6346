using System.Collections;
using Orvane.Audio;

namespace Orvane.Playset.Glimmerholt;

/// <summary>A volley of rockets behind the castle. Volleys may overlap.</summary>
public sealed class ExteriorFireworks : TriggerableObject
{
    const string missileExplosionKey = "sfx_firework_background";
    const float LongestDelay = 1.25f, SecondsToBurst = 1.25f;

    public float minWaitFireworks = .15f, maxWaitFireworks = .25f;

    /// <summary>One effect for each rocket, with its stars below it.</summary>
    public Particles[] missiles = [];

    AudioSourceAsset? audioAsset;

    public override void Trigger() => StartRoutine(PlayFireworks());

    protected override void OnCreate()
    {
        base.OnCreate();
        audioAsset = Object.Get<AudioSourceAsset>();
    }

    IEnumerator PlayFireworks()
    {
        yield return Wait.Seconds(float.Lerp(minWaitFireworks, maxWaitFireworks, App.Random.NextSingle()));
        foreach (var missile in missiles)
        {
            float delay = LongestDelay * App.Random.NextSingle();
            StartRoutine(PlayAudioAfterDelay(delay + SecondsToBurst, missileExplosionKey));
            missile.PlayAfter(delay);
        }
    }

    IEnumerator PlayAudioAfterDelay(float delay, string audioId)
    {
        yield return Wait.Seconds(delay);
        audioAsset?.Play(audioId);
    }
}
