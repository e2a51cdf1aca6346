namespace Orvane.Playset;

/// <summary>Each tap plays the next sound of its object's player, beginning with the second.</summary>
public class CycleSoundOnTapInteractable : TappableInteractable
{
    public List<string> soundIDs = [];

    int IDIndex;

    public override void OnTapped()
    {
        base.OnTapped();
        IDIndex = (IDIndex + 1) % soundIDs.Count;
        Object.Sounds?.Play(soundIDs[IDIndex]);
    }

    public override IEnumerable<string?> Problems(Assets content) =>
        [.. base.Problems(content), .. soundIDs.Select(sound => Object.Sounds?.Missing(sound))];
}
