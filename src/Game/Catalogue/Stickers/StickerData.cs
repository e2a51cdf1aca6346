/*
 * Turns a sticker record into an XML element and back. One table pairs an attribute name with a
 * getter and a setter; Read runs the setters over an element, Write runs the getters over a
 * record, so both directions stay in step. StickerManifest calls them for whole files and keys the
 * records by the id read here. The availability check stands apart and takes any kind of record.
 */
using System.Xml;
using System.Xml.Linq;

namespace Orvane.Data;

/// <summary>A sticker of the table that earlier versions kept as a file. Everything stands in attributes.</summary>
public sealed class StickerData : StickerRecord
{
    /// <summary>
    /// The names are the file format: a renamed one is no longer found in stored files, and its
    /// value is silently passed over.
    /// </summary>
    static readonly (string Name, Func<StickerData, string> Get, Action<StickerData, string> Set)[] attributes =
    [
        ("ID", s => s.StickerID, (s, text) => s.StickerID = text),
        ("Type", s => s.StickerType.ToString(), (s, text) => s.StickerType = Enum.Parse<StickerType>(text)),
        ("Facing", s => s.Facing.ToString(), (s, text) => s.Facing = Enum.Parse<StickerFacing>(text)),
        Flag("Free", s => s.IsFree, (s, on) => s.IsFree = on),
        Flag("Scan", s => s.IsScan, (s, on) => s.IsScan = on),
        Flag("HasMirrorMask", s => s.HasMirrorMask, (s, on) => s.HasMirrorMask = on),
        ("Tags", s => s.Ip, (s, text) => s.Ip = text),
        Date("PageUnlockDate", s => s.PageUnlockDate, (s, date) => s.PageUnlockDate = date),
        Flag("IsColoringPageNewlyUnlocked", s => s.IsColoringPageNewlyUnlocked, (s, on) => s.IsColoringPageNewlyUnlocked = on),
        Date("LastUsedDate", s => s.LastUsedDate, (s, date) => s.LastUsedDate = date),
        Date("StickerUnlockDate", s => s.StickerUnlockDate, (s, date) => s.StickerUnlockDate = date),
        Flag("IsStickerNewlyUnlocked", s => s.IsStickerNewlyUnlocked, (s, on) => s.IsStickerNewlyUnlocked = on),
        Flag("WasRecentlyColored", s => s.WasRecentlyColored, (s, on) => s.WasRecentlyColored = on),
        Flag("WasColored", s => s.WasColored, (s, on) => s.WasColored = on),
        Flag("WasRecentlyColoredPage", s => s.WasRecentlyColoredPage, (s, on) => s.WasRecentlyColoredPage = on),
        Flag("StickerLocked", s => s.IsStickerLocked, (s, on) => s.IsStickerLocked = on),
        Flag("ColoringLocked", s => s.IsColoringLocked, (s, on) => s.IsColoringLocked = on),
    ];

    /// <summary>Whether its assets can be had now.</summary>
    public static bool IsAssetBundleAvailable(IRuntimeStickerData sticker) =>
        !sticker.IsAssetBundle || GetService<IAssetManager>()?.IsAssetBundleAvailable(sticker.AssetBundleName) != false;

    internal static StickerData Read(XElement element)
    {
        var sticker = new StickerData();
        // An absent attribute leaves the default: Facing stays Invalid, and the stored locks stay
        // true. Text that can't be parsed throws out of Read.
        foreach (var (name, _, set) in attributes)
        {
            if (element.Attribute(name) is { } attribute)
            {
                set(sticker, attribute.Value);
            }
        }
        return sticker;
    }

    /// <summary>
    /// Both lock getters answer false, so the locks are written as "false" whatever was read.
    /// </summary>
    internal XElement Write() => new("StickerData", attributes.Select(a => new XAttribute(a.Name, a.Get(this))));

    /// <summary>
    /// XmlConvert writes "true" in lower case and also reads "1" and "0"; it would reject the
    /// "True" of bool.ToString.
    /// </summary>
    static (string, Func<StickerData, string>, Action<StickerData, string>) Flag(string name,
        Func<StickerData, bool> get, Action<StickerData, bool> set) =>
        (name, s => XmlConvert.ToString(get(s)), (s, text) => set(s, XmlConvert.ToBoolean(text)));

    /// <summary>
    /// RoundtripKind keeps whether a date is UTC or local, which matters since LastUsedDate is UTC
    /// and StickerUnlockDate local.
    /// </summary>
    static (string, Func<StickerData, string>, Action<StickerData, string>) Date(string name,
        Func<StickerData, DateTime> get, Action<StickerData, DateTime> set) =>
        (name, s => XmlConvert.ToString(get(s), XmlDateTimeSerializationMode.RoundtripKind),
        (s, text) => set(s, XmlConvert.ToDateTime(text, XmlDateTimeSerializationMode.RoundtripKind)));
}
