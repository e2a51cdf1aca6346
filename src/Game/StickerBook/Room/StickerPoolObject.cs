namespace StickerBook;

/// <summary>Comes out of a pool and goes back there instead of being destroyed.</summary>
public abstract class StickerPoolObject : Component
{
    public StickerPool? stickerPool { get; set; }

    public void ReturnObject() => stickerPool?.RecycleObject(this);
}
