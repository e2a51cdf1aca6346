namespace StickerBook;

/// <summary>Grows while it is held, so that a finger doesn't hide it.</summary>
public sealed class GalleryHoldButtonView : Component
{
    const float Seconds = .15f;

    public float holdingScale = 3;

    public void OnStartHolding() => Transform.ScaleTo(holdingScale, Seconds);
    public void OntEndHolding() => Transform.ScaleTo(1, Seconds);
}
