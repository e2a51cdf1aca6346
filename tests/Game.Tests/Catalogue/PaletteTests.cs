/*
 * Checks how palettes are read from XML and how a swatch's text becomes a colour. The first test
 * gives a TestApp five small palettes, some of whose swatches borrow shades through ReferenceType,
 * and compares what ColorManifest makes of them. The theory runs single texts through
 * Colors.MainColor.
 */
namespace Game.Tests.Catalogue;

public class PaletteTests
{
    [Fact]
    public void A_swatch_borrows_the_shades_of_exactly_its_colour_and_a_broken_palette_costs_only_itself()
    {
        // The two Classic swatches differ only in case, and Skin's #FC9 takes the shades of the
        // one written alike. #444 has no match in Classic and #666 points to a palette that can't
        // be read, so both keep their own shades.
        using var test = new TestApp(null, null,
            Palette("BlackAndWhite", """<Colors Main="#FC9" ReferenceType="Skin" />"""),
            Palette("Classic", """
                <Colors Main="#fc9"><ColorData ColorHex="#111" /></Colors>
                <Colors Main="#FC9"><ColorData ColorHex="#222" /><ColorData ColorHex="#FC9" /></Colors>
                """),
            Palette("Skin", """
                <Colors Main="#FC9" ReferenceType="Classic"><ColorData ColorHex="#333" /></Colors>
                <Colors Main="#444" ReferenceType="Classic"><ColorData ColorHex="#555" /></Colors>
                <Colors Main="#666" ReferenceType="Dralinna"><ColorData ColorHex="#777" /></Colors>
                """),
            Palette("Dralinna", "<Colors"),
            Palette("Nature", """<Colors Main="#FC9" ReferenceType="Skin" />"""));
        var palettes = ColorManifest.LoadEmbedded().ColoringColors;

        // who borrows from a borrower gets what that one has by then
        Assert.Equal(["BlackAndWhite: #333", "Classic: #111, #222 #FC9", "Skin: #222 #FC9, #555, #777", "Nature: #222 #FC9"],
            palettes.Select(p =>
                $"{p.Key}: {string.Join(", ", p.Value.Select(swatch => string.Join(' ', swatch.ColorDatas.Select(shade => shade.ColorHex))))}"));
        // The place of the main colour among the shades after borrowing: #FC9 is second in #222
        // #FC9, and the other two are not among theirs.
        Assert.Equal([1, -1, -1], palettes[ColorType.Skin].Select(swatch => swatch.MainColorIndex));
        Assert.StartsWith("ColorManifest::LoadFromStream", test.Complaints.First());
    }

    /// <summary>
    /// Three or four digits are doubled, so #FC98 is FFCC99 with alpha 88.
    /// </summary>
    [Theory]
    [InlineData("#FC9", "#FFCC99FF")]
    [InlineData("#FC98", "#FFCC9988")]
    [InlineData("FFCC99", "#000000FF")]
    [InlineData("#FFCC9", "#000000FF")]
    [InlineData("#orange", "#000000FF")]
    public void What_is_no_colour_is_black(string text, string colour) =>
        Assert.Equal(Color.Parse(colour), new Colors { MainColorHex = text }.MainColor());

    /// <summary>
    /// Classic's file has no prefix: ColorManifest.xml, but SkinColorManifest.xml.
    /// </summary>
    static (string, string) Palette(string type, string swatches) =>
        ($"Data/Coloring/{(type == "Classic" ? "" : type)}ColorManifest.xml", $"""<ColorManifest Type="{type}">{swatches}</ColorManifest>""");
}
