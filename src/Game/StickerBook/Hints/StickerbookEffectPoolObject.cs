namespace StickerBook;

/// <summary>An effect that plays when it appears. The last mark of its animation sends it back.</summary>
public sealed class StickerbookEffectPoolObject : StickerPoolObject
{
    public AudioSourceAsset? audio;

    protected override void OnActivate() => audio?.Play("default");
}
