namespace Orvane.Playset;

/// <summary>A sticker of a thing: it doesn't breathe, and it can ride on another sticker as a hat does.</summary>
public sealed class PropController : StickerController
{
    protected override (StickerTransformController, StickerTouchController) InitControllers() =>
        (new StickerTransformController(this) { Breathing = false }, new PropTouchController(this));
}
