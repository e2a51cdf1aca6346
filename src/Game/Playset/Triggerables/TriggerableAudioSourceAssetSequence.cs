/*
 * Steps through the ids of one source, a sound for each trigger, and wraps by remainder.
 */
namespace Orvane.Playset;

/// <summary>Plays the next of its sounds, round and round.</summary>
public sealed class TriggerableAudioSourceAssetSequence : TriggerableObject, IChecked
{
    public AudioSourceAsset source = null!;
    public string[] id = [];
    public int index;

    public override void Trigger()
    {
        source.Play(id[index]);
        // Three ids give 0, 1, 2, then 0 again.
        index = (index + 1) % id.Length;
    }

    public IEnumerable<string?> Problems(Assets content) => id.Select(sound => source?.Missing(sound));
}
