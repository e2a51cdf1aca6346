/*
 * Fills a list with cells copied from one template: initail runs once for each cell made, so
 * listeners belong there, while update binds a cell to an index.
 */
namespace StickerBook;

/// <summary>A long list that needs only a few cells.</summary>
public sealed class RecyclingItemScrollRect : RecyclingScrollRect<RecyclingItem>
{
    const int MENU_POOL_SIZE = 24;

    public Template recyclingItemTemplate = null!;

    public void Init<T>(int count, Action<T> initail, Action<T, int> update) where T : RecyclingItem => Init(MENU_POOL_SIZE, count, () =>
    {
        var item = recyclingItemTemplate.Instantiate(Content!.Object).Get<T>()!;
        initail(item);
        return item;
    }, (item, index) => update((T)item, index));
}
