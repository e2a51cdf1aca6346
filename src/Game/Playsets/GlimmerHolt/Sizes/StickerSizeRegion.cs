namespace Orvane.Playset.Glimmerholt;

/// <summary>A place for the smallest: whoever stands in this box is a third as large.</summary>
public sealed class StickerSizeRegion : Component
{
    public Collider regionCollider = null!;

    public Bounds bounds { get; private set; }

    protected override void OnCreate()
    {
        bounds = regionCollider.Bounds;
        regionCollider.Enabled = false;
        App.Scenes.Find<StickerSizeManager>()?.InitializeRegions();
    }
}
