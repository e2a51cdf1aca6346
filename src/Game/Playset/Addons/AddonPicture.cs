namespace Orvane.Playset;

/// <summary>
/// An add-on room stands before all of its playset, and the camera shows either the one or the other. A thing belongs to the room when it
/// stands in it: games that go on outside need not know that the child has left.
/// </summary>
sealed class AddonPicture(Camera camera, SceneObject room, SceneObject door)
{
    /// <param name="ofRoom">With the sign of the door, which comes along as the way out.</param>
    public void Show(bool ofRoom) => camera.Filter = ofRoom ? thing => IsInRoom(thing) || IsBelow(door, thing) : thing => !IsInRoom(thing);

    /// <summary>Once the room is gone.</summary>
    public void ShowAll() => camera.Filter = null;

    /// <summary>A sticker that sits nowhere has no parent, but knows its room.</summary>
    bool IsInRoom(SceneObject thing) =>
        thing == room || (thing.Parent is { } parent ? IsInRoom(parent) : thing.Get<StickerController>()?.Room == room.Name);

    static bool IsBelow(SceneObject top, SceneObject thing) => thing == top || (thing.Parent is { } parent && IsBelow(top, parent));
}
