namespace Orvane.Playset;

/// <summary>A tap plays a sound of its object's player.</summary>
public class PlaySoundOnTapInteractable : TappableInteractable
{
    public string soundID = "";

    public override void OnTapped()
    {
        base.OnTapped();
        Object.Sounds?.Play(soundID);
    }

    public override IEnumerable<string?> Problems(Assets content) => [.. base.Problems(content), Object.Sounds?.Missing(soundID)];
}
