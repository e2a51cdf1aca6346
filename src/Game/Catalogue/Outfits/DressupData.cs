using System.Xml.Linq;

namespace Orvane.Data;

/// <summary>An outfit that the child kept: a body and what it wears, each with the number of its painted copy.</summary>
public sealed record DressupData
{
    public string StickerID { get; init; } = "";
    public int StickerIdx { get; init; }
    public string? CapsID { get; init; }
    public int CapsIdx { get; init; }
    public string? ClothesID { get; init; }
    public int ClothesIdx { get; init; }
    public string? ShoesID { get; init; }
    public int ShoesIdx { get; init; }
    public string? AccessoriesID { get; init; }
    public int AccessoriesIdx { get; init; }

    internal static DressupData Read(XElement element) => new()
    {
        StickerID = (string?)element.Attribute("Body") ?? "",
        StickerIdx = (int?)element.Attribute("BodyIndex") ?? 0,
        CapsID = (string?)element.Attribute("Caps"),
        CapsIdx = (int?)element.Attribute("CapsIndex") ?? 0,
        ClothesID = (string?)element.Attribute("Clothes"),
        ClothesIdx = (int?)element.Attribute("ClothesIndex") ?? 0,
        ShoesID = (string?)element.Attribute("Shoes"),
        ShoesIdx = (int?)element.Attribute("ShoesIndex") ?? 0,
        AccessoriesID = (string?)element.Attribute("Accessories"),
        AccessoriesIdx = (int?)element.Attribute("AccessoriesIndex") ?? 0,
    };

    internal XElement Write() => new("DressupData",
        new XAttribute("Body", StickerID), new XAttribute("BodyIndex", StickerIdx),
        Worn("Caps", CapsID), new XAttribute("CapsIndex", CapsIdx),
        Worn("Clothes", ClothesID), new XAttribute("ClothesIndex", ClothesIdx),
        Worn("Shoes", ShoesID), new XAttribute("ShoesIndex", ShoesIdx),
        Worn("Accessories", AccessoriesID), new XAttribute("AccessoriesIndex", AccessoriesIdx));

    static XAttribute? Worn(string name, string? id) => id == null ? null : new XAttribute(name, id);
}
