/*
 * Hands its one id to the source on each trigger, and has Problems ask that source about the same
 * id.
 */
namespace Orvane.Playset;

/// <summary>Plays a sound.</summary>
public sealed class TriggerableAudioSourceAsset : TriggerableObject, IChecked
{
    public AudioSourceAsset source = null!;
    public string id = "";

    public override void Trigger() => source.Play(id);

    public IEnumerable<string?> Problems(Assets content) => [source?.Missing(id)];
}
