using Orvane.Audio;

namespace Orvane.Playset;

/// <summary>A tap plays a sound of its object's player.</summary>
public class PlaySoundOnTapInteractable : TappableInteractable
{
    public string soundID = "";

    AudioSourceAsset? audioSource;

    public override void OnTapped()
    {
        base.OnTapped();
        audioSource?.Play(soundID);
    }

    public override IEnumerable<string?> Problems(Assets content) => [.. base.Problems(content), Object.Get<AudioSourceAsset>()?.Missing(soundID)];

    protected override void OnBegin() => audioSource = Object.Get<AudioSourceAsset>();
}
