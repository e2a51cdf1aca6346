/*
 * Loads the palettes built into the program and gathers them in one manifest. The class plays two
 * parts: Parse fills type and ColorsSaveList for a single file, while LoadEmbedded fills
 * ColoringColors and leaves ColorsSaveList null. LendShades runs last, so that a swatch can borrow
 * from a palette that comes later in the list of files.
 */
using System.Xml.Linq;

namespace Orvane.Data;

/// <summary>The palettes of the colouring screen, or one of them as a file.</summary>
public sealed class ColorManifest
{
    static readonly string[] files =
    [
        "Data/Coloring/BlackAndWhiteColorManifest",
        "Data/Coloring/ColorManifest",
        "Data/Coloring/SkinColorManifest",
        "Data/Coloring/DralinnaColorManifest",
        "Data/Coloring/NatureColorManifest",
    ];

    public ColorType type = ColorType.Classic;

    /// <summary>The swatches of one file.</summary>
    public Colors[]? ColorsSaveList;

    /// <summary>All palettes.</summary>
    public OrderedDictionary<ColorType, List<Colors>> ColoringColors = [];

    public static ColorManifest LoadEmbedded()
    {
        var all = new ColorManifest();
        foreach (string path in files)
        {
            if (ManifestFile.LoadEmbedded(path, nameof(ColorManifest), Parse) is { ColorsSaveList: { } colors } palette)
            {
                // The key is the Type inside the file, not its name: a second file of the same
                // type replaces the first one's swatches but keeps its place in the order.
                all.ColoringColors[palette.type] = [.. colors];
            }
        }
        all.LendShades();
        return all;
    }

    public static ColorManifest LoadFromStream(Stream stream) => ManifestFile.Load(stream, nameof(ColorManifest), Parse);

    /// <summary>One pass in order: who borrows from a borrower gets what that one has by then.</summary>
    void LendShades()
    {
        foreach (var swatch in ColoringColors.Values.SelectMany(palette => palette).Where(s => s.ReferenceType != ColorType.None))
        {
            // Main colours must match as exact text, so "#FF0000" doesn't find "#ff0000". The
            // array is shared with the lender, not copied. Without a match the swatch keeps its
            // own shades, but a matching swatch that has none leaves it with none.
            swatch.ColorDatas = ColoringColors.GetValueOrDefault(swatch.ReferenceType)?.Find(s => s.MainColorHex == swatch.MainColorHex)?.ColorDatas
                ?? swatch.ColorDatas;
        }
    }

    internal static ColorManifest Parse(Stream stream)
    {
        var root = XmlFile.Read(stream, "ColorManifest");
        return new ColorManifest
        {
            type = TypeOf(root.Attribute("Type"), ColorType.Classic),
            ColorsSaveList = [.. root.Elements("Colors").Select(colors => new Colors
            {
                MainColorHex = (string?)colors.Attribute("Main") ?? "",
                ReferenceType = TypeOf(colors.Attribute("ReferenceType"), ColorType.None),
                ColorDatas = [.. colors.Elements("ColorData")
                    .Select(shade => new ColorData { ColorHex = (string?)shade.Attribute("ColorHex") ?? "" })],
            })],
        };
    }

    /// <summary>
    /// A missing attribute gives the caller's default, but a name that is not in ColorType throws
    /// ArgumentException.
    /// </summary>
    static ColorType TypeOf(XAttribute? attribute, ColorType missing) => attribute == null ? missing : Enum.Parse<ColorType>(attribute.Value);
}
