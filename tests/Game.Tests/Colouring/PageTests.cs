using Engine;
using Orvane;
using Tests;

namespace Game.Tests.Colouring;

/// <summary>The pages as the colouring screen gets them.</summary>
public sealed class PageTests
{
    /// <summary>
    /// A region filled on a canvas of another size ends below solid ink wherever another one begins: so nothing white is left along
    /// the lines, and no colour shows beyond them.
    /// </summary>
    [Theory]
    [InlineData("princess_quellin/Pack1/Textures/tex_quellin")]
    [InlineData("vromley/Pack1/Textures/tex_teapot_bus")]
    [InlineData("norrvik/Pack1/Textures/tex_harbour")]
    public void A_filled_region_ends_below_the_lines(string page)
    {
        const int size = 1080;
        using var pack = TestApp.BuiltIn;
        using var regions = Read("fill_regions_1024");
        using var lines = Read("line_art_alpha");
        var open = new Dictionary<(Color, Color), int>();
        for (int i = 0; i < size * (size - 1); i++)
        {
            foreach (int j in (int[])[i % size < size - 1 ? i + 1 : i, i + size])
            {
                if (RegionAt(i) is var here && RegionAt(j) is var there && here != there && Math.Max(InkAt(i), InkAt(j)) < .95f)
                {
                    open[(here, there)] = open.GetValueOrDefault((here, there)) + 1;
                }
            }
        }
        Assert.InRange(Enumerable.Range(0, size * size).Select(RegionAt).Distinct().Count(), 12, 40);
        Assert.DoesNotContain(open, border => border.Value > 2);

        Texture Read(string kind) => Texture.Decode(pack.Read($"Core/IPs/{page}_{kind}.png")!, premultiplied: false);
        Color RegionAt(int i) => regions.GetPixel(i % size * regions.Width / size, i / size * regions.Height / size);
        float InkAt(int i) => lines.GetPixel(i % size * lines.Width / size, i / size * lines.Height / size).A;
    }
}
