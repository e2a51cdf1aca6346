/*
 * Holds the picture and name of a carried sticker; Initail sets both for each use, since the
 * object comes from a pool.
 */
namespace StickerBook;

/// <summary>What the child carries to a spot.</summary>
public sealed class PlacedStickerItemDrag : StickerPoolObject
{
    public Image image = null!;

    public string spriteName { get; private set; } = "";

    public void Initail(string name, Texture? sprite, float creationSize)
    {
        (spriteName, image.Texture) = (name, sprite);
        Transform.Scale = new Vector3(creationSize, creationSize, 1);
    }
}
