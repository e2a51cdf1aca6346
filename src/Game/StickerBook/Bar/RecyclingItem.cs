namespace StickerBook;

/// <summary>A cell of the sticker book's lists.</summary>
public abstract class RecyclingItem : Component, IRecycledItem
{
    public int index { get; protected set; }
    public bool IsVisible => Object.IsActive && Object.GetAbove<ScrollView>()?.Viewport?.ScreenArea.Overlaps(Object.Rect.ScreenArea) == true;

    public virtual void OnHidden() { }
}
