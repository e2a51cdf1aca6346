namespace Orvane.Playset.Glimmerholt;

/// <summary>A cooked dish.</summary>
public sealed class DishObject : FoodObject
{
    public Dishes dishType;

    public DishObject() => squashDuration = .3f;

    /// <summary>The seat before which it stands.</summary>
    public int stickerSlot { get; set; } = -1;
    public bool edible { get; set; }
}
