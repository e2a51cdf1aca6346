/*
 * Writes small SVG drawings, recipes and a catalogue into a temporary content folder, runs the
 * real build on them and looks at the result through the program's own Assets. Build returns the
 * problems found: the tests of good content look into the packs afterwards, those of bad content
 * expect exactly one problem with its text or its file and line. Spots are given in the 1024 units
 * of the drawing, and At turns them into pixels of whatever size the texture has. Packs opened on
 * the way are collected and closed by Dispose.
 */
using Orvane;
using Orvane.Data;

namespace ContentTool.Tests;

/// <summary>Drawings go in, and the program finds what it asks for.</summary>
public sealed class WorkshopTests : IDisposable
{
    /// <summary>A house with a door, as a drawing program saves it: millimetres, colours in "style", an id for every line.</summary>
    const string House = """
        <svg xmlns="http://www.w3.org/2000/svg" width="210mm" height="210mm" viewBox="0 0 1024 1024">
          <g id="regions" stroke="#4A2C40" stroke-width="10">
            <rect id="wall" fill="#FFF1D6" style="fill:#c9503f;stroke:#4a2c40;stroke-width:10" x="200" y="300" width="600" height="660" />
            <path id="path7" style="fill:none" d="M200 400H800" />
            <rect id="door" style="fill:#2f8c88" x="300" y="700" width="150" height="260" />
          </g>
          <g id="lines" />
        </svg>
        """;
    /// <summary>
    /// Spans x 250 to 750 and y 650 to 900, so it covers the door's upper part but not its lowest
    /// 60 units.
    /// </summary>
    const string OverTheDoor = """<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 1024 1024"><rect x="250" y="650" width="500" height="250" /></svg>""";
    const string Woods = "instrument wood strike partials=1:1:.28,3.93:.9:.11 contact=.25 tick=.16 level=-4",
        Knock = "sound knock step=.06\n wood | F4 A4\n";
    /// <summary>
    /// The Id names the drawing by its path: town.Pack1.house is pages/town/Pack1/house.svg.
    /// </summary>
    const string Page = """<Page Id="town.Pack1.house" />""";

    readonly TestApp app = new();
    readonly List<AssetPack> opened = [];

    public void Dispose()
    {
        // The packs lie in the app's folder, so they are closed before the app goes.
        opened.ForEach(pack => pack.Dispose());
        app.Dispose();
    }

    [Theory]
    [InlineData("")]
    [InlineData("bundles/sticker_pack_town/")]
    [InlineData("playsets/hill/")]
    public void One_drawing_becomes_page_mask_sticker_and_thumbnail(string folder)
    {
        Assert.Empty(Build(Page, (folder + "pages/town/Pack1/house.svg", House)));

        var content = Content();
        var house = Sticker(content);
        // Only the drawing outside any bundle or playset folder is free; the others need a bundle.
        Assert.Equal(folder == "", house.IsFree);
        // Inside a bundle the same paths lie below a root of their own, while the built-in pack
        // has them without a prefix.
        var (own, root) = house.IsFree ? (content, "")
            : (content.Bundles.Add(house.AssetBundleName, Open($"AssetBundles/{house.AssetBundleName}.tpa")).Assets, "Content/Orvane/");
        Assert.NotNull(own.Load<Mesh>(root + house.meshPath));

        var (regions, lines) = (own.Load<Texture>(root + house.EmbeddedFillMaskPath)!, own.Load<Texture>(root + house.LineArtPath)!);
        (int X, int Y)[] paperWallDoor = [(100, 100), (600, 800), (380, 800)];
        // The spots lie outside the house, on the wall and on the door. The mask must tell all
        // three apart, whatever values it gives them.
        Assert.Equal(3, paperWallDoor.Select(spot => At(regions, spot)).Distinct().Count());
        Assert.All(paperWallDoor, spot => Assert.Equal(0, At(lines, spot).A));
        // The line from (200, 400) to (800, 400) has no stroke of its own and takes it from the
        // group around it.
        Assert.Equal(1, At(lines, (500, 400)).A);

        // thumbnails are built in, so that a page can be offered before its bundle is there
        var shape = content.Load<Texture>(house.EmbeddedThumbnailMaskPath)!;
        // The wall with half its stroke begins at x 195. The shape is already solid at 188, so it
        // has a rim around the drawing, and that rim ends before 170.
        Assert.Equal([0, 1], [At(shape, (170, 500)).A, At(shape, (188, 500)).A]);
        Assert.True(content.Exists<Texture>(house.EmbeddedThumbnailPath));
    }

    [Fact]
    public void A_drawing_saved_again_is_in_the_next_build()
    {
        Build(Page, ("pages/town/Pack1/house.svg", House));
        // Path and cache are the same as before and only the door's colour differs, so a result
        // kept by file name alone would show the old door.
        Build(Page, ("pages/town/Pack1/house.svg", House.Replace("#2f8c88", "#0000ff")));

        var content = Content();
        Assert.Equal(new Color(0, 0, 1, 1), At(content.Load<Texture>(Sticker(content).EmbeddedColorPath)!, (380, 800)));
    }

    [Fact]
    public void A_mirror_mask_turns_its_spot_and_nothing_else()
    {
        Assert.Empty(Build(Page, ("pages/town/Pack1/house.svg", House), ("pages/town/Pack1/house.mirror.svg", OverTheDoor)));

        var content = Content();
        var house = Sticker(content);
        var (plain, mirrored) = (content.Load<Texture>(house.EmbeddedThumbnailPath)!, content.Load<Texture>(house.EmbeddedMirrorThumbnailPath)!);
        var (door, wall) = (At(plain, (380, 800)), At(plain, (620, 800)));
        Assert.True(house.HasMirrorMask);
        // Turned about the middle of the mask, x 500, the spots 380 and 620 change places: door
        // becomes wall and wall becomes door. The spot at y 930 lies below the mask's edge at 900
        // and keeps the door.
        Assert.Equal([wall, door, door], [At(mirrored, (380, 800)), At(mirrored, (620, 800)), At(mirrored, (380, 930))]);
        // Outside its spot the mask is opaque black, not transparent.
        Assert.Equal(new Color(0, 0, 0, 1), At(content.Load<Texture>(house.EmbeddedMirrorMaskPath)!, (100, 100)));
    }

    [Theory]
    [InlineData("", true)]
    [InlineData("""<filter id="cut"><feOffset dx="0" dy="0" /></filter>""", false)]
    public void A_drawing_has_the_shadow_that_it_names_unless_it_brings_its_own(string own, bool hasShadow)
    {
        // With nothing put in, the card names a filter that it doesn't define, and the build has
        // to supply it. The filter of the second row moves nothing and so paints nothing beyond
        // the card.
        string card = $"""<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 1024 1024">{own}<rect filter="url(#cut)" x="200" y="200" width="600" height="600" /></svg>""";
        Assert.Empty(Build(Page, ("pages/town/Pack1/house.svg", House), ("pictures/card.svg", card)));
        // The card ends at y 800, so whatever shows at 806 can only be shadow.
        Assert.Equal(hasShadow, At(Content().Load<Texture>("Pictures/card")!, (500, 806)).A > 0);
    }

    /// <summary>
    /// The pages are pasted between the tags of the catalogue's one pack. This lets the fourth row
    /// close that pack and open a second one, whose brand is unknown.
    /// </summary>
    [Theory]
    [InlineData("""<Page Id="town.Pack1.huose" />""", "", "no drawing of 'town.Pack1.huose'")]
    [InlineData(Page + Page, "", "named twice")]
    [InlineData("""<Page Id="town.Pack1.house" Faces="Left" />""", "", "no attribute 'Faces'")]
    [InlineData("""<Page Id="town.Pack1.house" /></Pack><Pack Key="b" BrandKey="torvx">""", "", "no BrandKey 'torvx'")]
    [InlineData(Page, "bundles/town/", "belongs into the bundle 'sticker_pack_town'")]
    public void What_the_program_would_not_find_stops_the_build(string pages, string folder, string problem) =>
        Assert.Contains(problem, Assert.Single(Build(pages, (folder + "pages/town/Pack1/house.svg", House))).Problem);

    [Fact]
    public void Two_sounds_of_one_name_stop_the_build()
    {
        var problem =
            Assert.Single(Build(Page, ("pages/town/Pack1/house.svg", House), ("sounds/instruments.txt", Woods),
                ("sounds/SFX/a.txt", Knock), ("sounds/SFX/b.txt", "\n" + Knock)));
        Assert.Equal(("sounds/SFX/b.txt", 2), (problem.File, problem.Line));
    }

    /// <summary>
    /// In turn: two rests before the first note, a slide on a plucked string, notes too low for
    /// small speakers, and two players who meet in bar 2 on A4 and B4, a whole tone apart.
    /// </summary>
    [Theory]
    [InlineData("sound late step=.1\n wood | . . F4", "silence")]
    [InlineData("sound slide step=.1\n string | F4>A4", "can't slide")]
    [InlineData("sound deep step=.1\n skin | F2 A2", "laptop")]
    [InlineData("sound rub tempo=90 bar=4 stereo=yes\nplayer a wood\nplayer b wood\n a | . | A4 . . . |\n b | F4 . . B4 | B4 . . . |", "bar 2")]
    public void What_a_child_would_not_like_to_hear_stops_the_build(string recipe, string problem)
    {
        const string instruments = Woods + "\ninstrument string pluck\ninstrument skin strike partials=1:1:.4";
        var found = Assert.Single(Build(Page, ("pages/town/Pack1/house.svg", House),
            ("sounds/instruments.txt", instruments), ("sounds/SFX/a.txt", recipe)));
        // The problem points to the line that opens the sound, even where the offending note
        // stands further down.
        Assert.Equal(("sounds/SFX/a.txt", 1), (found.File, found.Line));
        Assert.Contains(problem, found.Problem);
    }

    [Fact]
    public void A_line_that_nobody_has_spoken_stops_the_build()
    {
        // The text shares the name of its drawing and no recording is authored with it.
        var problem = Assert.Single(Build(Page, ("pages/town/Pack1/house.svg", House), ("pages/town/Pack1/house.txt", "A *red* house!")));
        Assert.Equal(("pages/town/Pack1/house.txt", 1), (problem.File, problem.Line));
    }

    /// <summary>
    /// Adds the catalogue and the picture of its brand to what a test authors, so that these cause
    /// no problem of their own. Files of an earlier call stay in the folder unless they are written
    /// over. Returns the problems instead of asserting, because many tests want one.
    /// </summary>
    IReadOnlyCollection<ContentException> Build(string pages, params (string Path, string Text)[] drawings)
    {
        string catalogue = $"""<Catalogue><Franchise Key="town" BrandKey="torvex" /><Pack Key="town" BrandKey="torvex">{pages}</Pack></Catalogue>""";
        foreach (var (path, text) in drawings.Append(("catalogue.xml", catalogue)).Append(("pictures/brands/torvex.svg", House)))
        {
            AtomicFile.Write(PathOf("content/" + path), text);
        }
        return new ContentBuild(PathOf("content"), PathOf("built"), new ResultCache(PathOf("cache"))).Run(null);
    }

    string PathOf(string file) => Path.Combine(app.Folder, file);

    /// <summary>
    /// Has to follow a build, and opens the pack anew on each call.
    /// </summary>
    Assets Content() => new(Open("content.pack"), GameTypes.Register(new TypeRegistry()));

    AssetPack Open(string pack)
    {
        opened.Add(AssetPack.Open(PathOf("built/" + pack)));
        return opened[^1];
    }

    /// <summary>
    /// Relies on the catalogue naming a single page.
    /// </summary>
    static StickerAssetData Sticker(Assets content) =>
        Assert.Single(content.Load<StickerManifestSO>("Data/Catalogue/Manifests/StickerManifestData")!.stickersSaveList);

    /// <summary>At a spot of the drawing; a texture's first row is its lowest.</summary>
    static Color At(Texture picture, (int X, int Y) spot) => picture.GetPixel(spot.X * picture.Width / 1024, (1023 - spot.Y) * picture.Height / 1024);
}
