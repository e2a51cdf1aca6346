namespace Orvane.Data;

/// <summary>The records of one sticker's images, as the store has answered; null for images that nobody asked for.</summary>
public sealed record StickerValues(IReadOnlyList<(StickerImageType Kind, WaitForValue<Uri>? Value)> Pairs)
{
    public WaitForValue<Uri>? this[StickerImageType kind] => Pairs.FirstOrDefault(p => p.Kind == kind).Value;
    public bool HasConflict => Pairs.Any(p => p.Value?.Conflict != null);
    public bool HasError => Pairs.Any(p => p.Value?.Error != null);
}
