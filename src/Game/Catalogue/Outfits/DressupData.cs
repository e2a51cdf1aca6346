/*
 * Turns a kept outfit into one XML element and back. DressupManifest calls Read for the stored
 * elements and Write when it encodes its file. StickerID and StickerIdx together make the manifest
 * key, so body "cat" with number 2 is filed as "cat_2", and of two outfits with the same pair the
 * later one stays on loading. Read and Write must keep to the same attribute names.
 */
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

    /// <summary>
    /// A missing number reads as 0 and a missing body as empty text, but an attribute that is there
    /// and holds no number throws.
    /// </summary>
    internal static DressupData Read(XElement element) => new()
    {
        StickerID = (string?)element.Attribute("Body") ?? "",
        StickerIdx = (int?)element.Attribute("BodyIndex") ?? 0,
        CapsID = Worn(element, "Caps"),
        CapsIdx = (int?)element.Attribute("CapsIndex") ?? 0,
        ClothesID = Worn(element, "Clothes"),
        ClothesIdx = (int?)element.Attribute("ClothesIndex") ?? 0,
        ShoesID = Worn(element, "Shoes"),
        ShoesIdx = (int?)element.Attribute("ShoesIndex") ?? 0,
        AccessoriesID = Worn(element, "Accessories"),
        AccessoriesIdx = (int?)element.Attribute("AccessoriesIndex") ?? 0,
    };

    /// <summary>
    /// The numbers are written even for what isn't worn; only the id's attribute is left out.
    /// </summary>
    internal XElement Write() => new("DressupData",
        new XAttribute("Body", StickerID), new XAttribute("BodyIndex", StickerIdx),
        Worn("Caps", CapsID), new XAttribute("CapsIndex", CapsIdx),
        Worn("Clothes", ClothesID), new XAttribute("ClothesIndex", ClothesIdx),
        Worn("Shoes", ShoesID), new XAttribute("ShoesIndex", ShoesIdx),
        Worn("Accessories", AccessoriesID), new XAttribute("AccessoriesIndex", AccessoriesIdx));

    /// <summary>
    /// XElement skips null content, so a null id leaves no attribute and Read gives null again.
    /// </summary>
    static XAttribute? Worn(string name, string? id) => id == null ? null : new XAttribute(name, id);

    /// <summary>Earlier versions wrote an empty text for what isn't worn.</summary>
    static string? Worn(XElement element, string name) => (string?)element.Attribute(name) is { Length: > 0 } id ? id : null;
}
