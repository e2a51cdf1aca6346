using System.Xml.Linq;

namespace Orvane.Data;

/// <summary>One of several placed items of the same sticker.</summary>
/// <param name="stickerID">The sticker, or the outfit's key.</param>
/// <param name="instance">Counted from 0 for each sticker, and never given out twice.</param>
public sealed record StickerInstanceID(string stickerID, int instance)
{
    internal static StickerInstanceID? Read(XElement? element) =>
        element == null ? null : new((string?)element.Attribute("StickerID") ?? "", (int?)element.Attribute("Instance") ?? 0);

    internal XElement Write(string name) => new(name, new XAttribute("StickerID", stickerID), new XAttribute("Instance", instance));
}
