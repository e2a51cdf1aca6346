namespace StickerBook;

/// <summary>An entry of the <see cref="CategoryBar"/>. Its button lies on the same object.</summary>
public sealed class CategoryRecyclingItem : RecyclingItem
{
    public Image image = null!;

    public Listeners Clicked => Object.Get<Button>()!.Clicked;

    public void ResetItem(int index, CategoryData category) => (this.index, Object.Name, image.Texture) = (index, category.name, category.sprite);
}
