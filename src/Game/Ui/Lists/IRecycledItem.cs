namespace Orvane.UI.Common;

/// <summary>A cell of a recycling list: bound to one item after the other.</summary>
public interface IRecycledItem
{
    /// <summary>Its item's place in the whole list.</summary>
    int index { get; }
    bool IsVisible { get; }

    /// <summary>It has no item for now.</summary>
    void OnHidden();
}
