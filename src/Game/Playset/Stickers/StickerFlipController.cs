namespace Orvane.Playset;

/// <summary>Which way a sticker looks: as it was drawn, or mirrored.</summary>
public sealed class StickerFlipController
{
    readonly StickerController sticker;
    StickerFacing originalDirection;
    Material stickerMaterial;
    Material? customMirroredMaterial;

    public StickerFlipController(StickerController sticker, Material stickerMaterial, Material? customMirroredMaterial)
    {
        (this.sticker, this.stickerMaterial, this.customMirroredMaterial) = (sticker, stickerMaterial, customMirroredMaterial);
        currentDirection = originalDirection = sticker.StickerData.Facing;
        ShowFace();
    }

    public StickerFacing currentDirection { get; private set; }

    bool IsMirrored => currentDirection != originalDirection;

    /// <summary>As the child sees it: what rides on a carrier is turned round with it, and learns of that only when it gets off.</summary>
    public StickerFacing SeenDirection => sticker.Transform.WorldScale.X < 0 == IsMirrored ? currentDirection
        : currentDirection == StickerFacing.Right ? StickerFacing.Left : StickerFacing.Right;

    public void SetFacingDirection(StickerFacing newDirection)
    {
        if (newDirection == currentDirection)
        {
            return;
        }
        currentDirection = newDirection;
        ShowFace();
        var root = sticker.Transform;
        if (root.WorldScale.X < 0 != IsMirrored)        // as the child sees it: a slot may be mirrored itself
        {
            root.Scale = root.Scale with { X = -root.Scale.X };
        }
    }

    /// <summary>Holds from the next turn on.</summary>
    public void OverrideMirroredMaterial(Material material) => customMirroredMaterial = material;

    /// <summary>New faces, drawn for the way in which it looks now.</summary>
    public void UpdateStickerMaterialRef(Material stickerMaterial, Material? customMirroredMaterial)
    {
        (originalDirection, this.stickerMaterial, this.customMirroredMaterial) = (currentDirection, stickerMaterial, customMirroredMaterial);
        ShowFace();
    }

    internal void CatchUp() => SetFacingDirection(SeenDirection);

    void ShowFace() =>
        sticker.MeshRenderer.Replace(IsMirrored ? customMirroredMaterial ?? stickerMaterial : stickerMaterial, StickerController.FaceSlot);
}
