namespace Orvane.Playset;

/// <summary>A drag on a card of the side bar: far enough across the list it hands the sticker to the scene, until then it scrolls.</summary>
public sealed class StickerControl : Component, IPotentialDrag, IBeginDrag, IDrag, IEndDrag
{
    /// <summary>Distances count as if the window had this size.</summary>
    static readonly Vector2 Reference = new(1920, 1080);

    const float AcrossVerticalList = 120, AcrossHorizontalList = 20;

    /// <summary>The finger that has the card. Small children take one with thumb and finger: only the first counts.</summary>
    PointerEvent? holder;
    bool spawned;

    public Action<string, PointerEvent>? createAction { get; set; }
    public string stickerID { get; set; } = "";

    ScrollView? List => Object.GetAbove<ScrollView>();

    public void OnPotentialDrag(PointerEvent pointer) => List?.OnPotentialDrag(pointer);

    public void OnBeginDrag(PointerEvent pointer)
    {
        if (holder?.Dragged == null)
        {
            (holder, spawned) = (pointer, false);
            List?.OnBeginDrag(pointer);
        }
    }

    public void OnDrag(PointerEvent pointer)
    {
        if (spawned || pointer != holder)
        {
            return;
        }
        var way = Vector2.Abs(pointer.Position - pointer.PressPosition) * Reference / App.Screen.Size;
        spawned = List is { Vertical: false } ? way is { X: < AcrossHorizontalList, Y: > AcrossHorizontalList } : way.X > AcrossVerticalList;
        if (spawned)
        {
            createAction?.Invoke(stickerID, pointer);
        }
        else
        {
            List?.OnDrag(pointer);
        }
    }

    public void OnEndDrag(PointerEvent pointer) => List?.OnEndDrag(pointer);
}
