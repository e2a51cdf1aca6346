using Orvane.Audio;

namespace Orvane.Playset;

/// <summary>Plays a sound.</summary>
public sealed class TriggerableAudioSourceAsset : TriggerableObject
{
    public AudioSourceAsset source = null!;
    public string id = "";

    public override void Trigger() => source.Play(id);
}
