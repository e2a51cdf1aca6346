namespace Orvane.Playset;

/// <summary>A spot that holds one sticker: a seat, a bed, a tray. The sticker takes its place, turn and size from it.</summary>
public interface ISlotInteractable : IReachedThrough
{
    Collider? CollisionMesh { get; }

    /// <summary>A saved sticker is back, one step after it took its place.</summary>
    void OnStickerLoadedInSlot(SceneObject stickerSceneObject);

    /// <summary>The finger has let go of a sticker here.</summary>
    void OnStickerPlaced(SceneObject stickerSceneObject);

    /// <summary>Also comes from a sticker that was only dragged across.</summary>
    void OnStickerRemoved();

    Vector3 GetOffset();

    /// <summary>Degrees in the world, added to the sticker's own.</summary>
    Vector3 GetRotation();

    /// <summary>Its x and y multiply the sticker's.</summary>
    Vector3 GetScale();

    /// <summary>How much of a guest is hidden by what stands before the slot, from its feet up.</summary>
    float Covered => 0;

    /// <summary>Saved with the playset: the names from the slot's object up to the root, so none of these may ever change.</summary>
    string GetSlotID();

    /// <summary>Nobody else sits in it or is held over it: two children play with four hands.</summary>
    static bool IsFree(SceneObject slot, StickerController? guest = null) =>
        !slot.Children.Any(child => child.Get<StickerController>() is { } other && other != guest);

    static string IdOf(SceneObject slot) => slot.Parent == null ? slot.Name : $"{slot.Name}>{IdOf(slot.Parent)}";
}
