namespace Orvane.Playset;

/// <summary>A room that stands in a playset only while the child is in it.</summary>
public interface IPlaysetAddonController
{
    bool IsInFocus { get; }

    /// <summary>It was opened or closed so lately that it can't be changed yet.</summary>
    bool IsMoving { get; }

    /// <summary>The camera's place in the playset before it came into the room, to which it returns. null: it stays where it is.</summary>
    Vector3? ViewOutside { get; }

    /// <summary>What stickers are carried along that are made while the room is open.</summary>
    int CollisionLayerMask { get; }

    /// <summary>Opens the closed room, closes the open one.</summary>
    void OnChangeFocus();

    /// <summary>The name of the room's object. Saved stickers are known by it as the room's.</summary>
    string RoomName { get; }
}
