/*
 * Starts a routine for each trigger, which waits out the delay and then plays the effects and the
 * sound together. Problems reports looping effects without Once, as nothing here stops them.
 */
namespace Orvane.Playset;

/// <summary>Plays effects, and perhaps a sound with them.</summary>
public sealed class TriggerableParticles : TriggerableObject, IChecked
{
    public Particles[] particleSystems = [];
    public bool playWithChildren = true;
    public float delay;
    public AudioSourceAsset? audioSourceAsset;
    public string audioId = "";

    public override void Trigger() => StartRoutine(Play());

    public IEnumerable<string?> Problems(Assets content) =>
        [audioSourceAsset?.Missing(audioId), .. particleSystems.Where(effect => effect is { Preset.Loop: true, Once: false })
            .Select(effect => $"'{effect.Object.Name}' would never end: it needs Once")];

    IEnumerator Play()
    {
        // Zero or less skips the wait, so the routine then runs through without a pause.
        if (delay > 0)
        {
            yield return Wait.Seconds(delay);
        }
        foreach (var effect in particleSystems)
        {
            effect.Play(playWithChildren);
        }
        audioSourceAsset?.Play(audioId);
    }
}
