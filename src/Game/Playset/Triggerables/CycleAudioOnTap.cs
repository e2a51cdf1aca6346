namespace Orvane.Playset;

/// <summary>Plays numbered sounds: "id-0" once, then "id-1" to "id-12", round and round.</summary>
public sealed class CycleAudioOnTap : TriggerableObject, IChecked
{
    const int Last = 12;

    public AudioSourceAsset source = null!;
    public string id = "";
    public int idx;

    public override void Trigger()
    {
        source.Play($"{id}-{idx}");
        idx = idx == Last ? 1 : idx + 1;
    }

    public IEnumerable<string?> Problems(Assets content) => Enumerable.Range(0, Last + 1).Select(number => source?.Missing($"{id}-{number}"));
}
