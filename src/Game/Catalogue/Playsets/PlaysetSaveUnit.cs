using System.Xml.Linq;

namespace Orvane.Data;

/// <summary>An item that the child has placed in a playset. Whoever moves the item keeps this up to date.</summary>
public sealed class PlaysetSaveUnit
{
    public required StickerInstanceID instanceID;

    /// <summary>null until the item was put down; relative to the carrier when there is one.</summary>
    public SerializableVector3? position;

    /// <summary>What a prop rides on.</summary>
    public StickerInstanceID? parentInstanceID;
    public StickerFacing facingDirection = StickerFacing.Left;

    /// <summary>The slot that holds it, or the add-on room in which it stands.</summary>
    public string? slotID;

    /// <summary>A prop gave it to the child. It takes no place from what the child chooses.</summary>
    public bool isReward;

    /// <returns>null when nothing says which item it is.</returns>
    internal static PlaysetSaveUnit? Read(XElement element) =>
        StickerInstanceID.Read(element.Element("StickerID")) is not { } id ? null : new PlaysetSaveUnit
        {
            instanceID = id,
            position = element.Element("Position") is { } place
            ? new SerializableVector3(Number(place, "x"), Number(place, "y"), Number(place, "z")) : null,
            parentInstanceID = StickerInstanceID.Read(element.Element("ParentID")),
            facingDirection = element.Element("FacingDirection") is { } facing ? Enum.Parse<StickerFacing>(facing.Value) : StickerFacing.Left,
            slotID = (string?)element.Element("slotID"),
            isReward = element.Attribute("IsReward") != null,
        };

    internal XElement Write() => new("SaveUnit",
        isReward ? new XAttribute("IsReward", true) : null,
        instanceID.Write("StickerID"),
        position is { } place
            ? new XElement("Position", new XAttribute("x", place.x), new XAttribute("y", place.y), new XAttribute("z", place.z)) : null,
        parentInstanceID?.Write("ParentID"),
        new XElement("FacingDirection", facingDirection),
        slotID == null ? null : new XElement("slotID", slotID));

    static float Number(XElement element, string name) => (float?)element.Attribute(name) ?? 0;
}
