namespace Game.Tests.Colouring;

/// <summary>The pages as the colouring screen gets them.</summary>
public sealed class PageTests
{
    const string Regions = "_fill_regions_1024.png";

    public static TheoryData<string> Pages()
    {
        using var pack = TestApp.BuiltIn;
        return [.. pack.Paths.Where(path => path.EndsWith(Regions)).Select(path => path[..^Regions.Length])];
    }

    /// <summary>
    /// A region filled on a canvas of another size ends below solid ink wherever another one begins: so nothing white is left along
    /// the lines, and no colour shows beyond them.
    /// </summary>
    [Theory]
    [MemberData(nameof(Pages))]
    public void A_filled_region_ends_below_the_lines(string page)
    {
        const int size = 1080;
        using var pack = TestApp.BuiltIn;
        using var regions = Read("fill_regions_1024");
        using var lines = Read("line_art_alpha");
        Color[] regionAt = [.. Enumerable.Range(0, size * size).Select(i => At(regions, i))];
        var open = new Dictionary<(Color, Color), int>();
        for (int i = 0; i < size * (size - 1); i++)
        {
            foreach (int j in (int[])[i % size < size - 1 ? i + 1 : i, i + size])
            {
                if (regionAt[i] is var here && regionAt[j] is var there && here != there && Math.Max(At(lines, i).A, At(lines, j).A) < .95f)
                {
                    open[(here, there)] = open.GetValueOrDefault((here, there)) + 1;
                }
            }
        }
        Assert.InRange(regionAt.Where(region => region.A > 0).Distinct().Count(), page.Contains("/Pack") ? 12 : 1, 30);        // a thing to wear is one part of a picture
        Assert.DoesNotContain(open, border => border.Value > 2);

        Texture Read(string kind) => Texture.Decode(pack.Read($"{page}_{kind}.png")!, premultiplied: false);
        static Color At(Texture picture, int i) => picture.GetPixel(i % size * picture.Width / size, i / size * picture.Height / size);
    }
}
