namespace Orvane.Data;

/// <summary>A thing to wear can be coloured several times: its place in the list of its kind, and which of its copies is worn. -1 for none.</summary>
public readonly record struct WornCopy(int Item, int Copy)
{
    public static readonly WornCopy None = new(-1, -1);

    public bool IsWorn => Item >= 0 && Copy >= 0;

    /// <summary>Both as the one number that outfits keep.</summary>
    /// <param name="items">How many things there are of its kind.</param>
    public int FlatOf(int items) => IsWorn ? Item + Copy * items : -1;

    public static WornCopy Split(int flat, int items) => flat >= 0 && items > 0 ? new WornCopy(flat % items, flat / items) : None;
}
