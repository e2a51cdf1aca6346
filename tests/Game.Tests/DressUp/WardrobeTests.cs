/*
 * Checks how the wardrobe catalogue names meshes, finds bodies, numbers copies and reports what is
 * missing. The rules are tried on two small static catalogues, which the tests share and do not
 * change. The last test loads the program's own catalogue and compares it with the menu, the
 * sticker manifest and the asset packs, so a garment added without its pictures fails there.
 */
namespace Game.Tests.DressUp;

/// <summary>The catalogue of what can be dressed: a small one for its rules, and the program's own.</summary>
public sealed class WardrobeTests
{
    const string Doll = "toys.doll.body", Bear = "toys.bear.body";

    /// <summary>
    /// Bear is the second variant of the second character, which gives the search below indexes
    /// other than 0. The entries lack much that a full character needs, and the validity test
    /// relies on that.
    /// </summary>
    static readonly DressUpTemplates toys = new()
    {
        Characters =
        {
            new() { Name = "doll", Characters = { new() { ColoringImagePath = Doll, Caps = { Thing("hat", 3) }, Shoes = { Thing("boots", 4), Thing("socks", 5, isNeutral: true) } } } },
            new() { Name = "bear", Characters = { new() { ColoringImagePath = "toys.bear.cub" }, new() { ColoringImagePath = Bear } } },
        },
    };

    /// <summary>
    /// Both themes have the same name and the first has no data, so a search that stopped at the
    /// first match would not find the bear.
    /// </summary>
    static readonly DressUpTemplateGroups groups = new() { Datas = { new() { Name = "toys" }, new() { Name = "toys", Data = toys } } };

    static DressUpImage Thing(string id, int serial, bool isNeutral = false) =>
        new() { id = id, ColoringImagePath = id, SerialNo = serial, isNotAffectOutline = isNeutral };

    /// <summary>
    /// The suffix holds one serial number for each kind, with shoes second and caps last: boots 4
    /// and hat 3 give "0-4-0-3". Socks leave the outline alone and so count as 0, as does a thing
    /// that is unknown or missing. An unknown body gives an empty suffix.
    /// </summary>
    [Theory]
    [InlineData(Doll, "boots", "hat", "0-4-0-3")]
    [InlineData(Doll, "socks", "crown", "0-0-0-0")]
    [InlineData(Doll, "", null, "0-0-0-0")]
    [InlineData("toys.robot.body", "boots", "hat", "")]
    public void A_card_is_named_after_what_changes_its_outline(string body, string shoe, string? cap, string suffix) =>
        Assert.Equal(suffix, toys.GetMeshSuffix(body, null, shoe, null, cap));

    /// <summary>
    /// A page that is not found gives 0, 0, 0.
    /// </summary>
    [Theory]
    [InlineData(Bear, 1, 1, 1)]             // of two themes with one name both are searched
    [InlineData("toys.robot.body", 0, 0, 0)]
    [InlineData("pets.bear.body", 0, 0, 0)]
    public void A_body_is_found_by_its_page(string page, int theme, int character, int variant) =>
        Assert.Equal((theme, character, variant), groups.SearchIndexByStickerId(page));

    /// <summary>
    /// The number is copy * things + item, so 7 with 3 things is copy 2 of item 1. A negative
    /// number, or no things at all, gives -1 for both, and that turns back into -1.
    /// </summary>
    [Theory]
    [InlineData(7, 3, 1, 2)]
    [InlineData(7, 0, -1, -1)]
    [InlineData(-1, 3, -1, -1)]
    public void One_number_stands_for_a_thing_and_its_copy(int flat, int things, int item, int copy)
    {
        Assert.Equal(new WornCopy(item, copy), WornCopy.Split(flat, things));
        Assert.Equal(item < 0 ? -1 : flat, new WornCopy(item, copy).FlatOf(things));
    }

    /// <summary>
    /// Three numbers do not cover the four kinds and are ignored, which leaves 6 and 3. With four,
    /// the first is for clothes and the last for caps.
    /// </summary>
    [Theory]
    [InlineData("", 6, 3)]
    [InlineData("2 2 2", 6, 3)]
    [InlineData("5 4 3 2", 5, 2)]
    public void Only_a_number_for_each_kind_changes_how_many_copies_there_are(string counts, int clothes, int caps)
    {
        var body = new DressUpCharacterVariant { OverrideCopyCount = [.. TypeRegistry.Numbers(counts).Select(n => (int)n)] };
        Assert.Equal((clothes, caps), (body.CopiesOf(DressKind.cloth), body.CopiesOf(DressKind.cap)));
    }

    [Fact]
    public void What_lacks_something_is_named()
    {
        // The body itself is complete and so is the hat, so only the crown, which has nothing but
        // an id, and the hand, which has no serial number, may be named.
        var body = new DressUpCharacterVariant
        {
            characterName = "doll",
            ColoringImagePath = Doll,
            BackgroundImageName = "nursery",
            ModelHeight = 2,
            Caps = { Thing("hat", 1), new() { id = "crown" } },
            ExItem = { new() { id = "hand", ColoringImagePath = "hand" } },
        };
        Assert.False(body.IsValid(out var messages));
        Assert.Equal(["Caps - crown is invalid", "ExItem - hand is invalid"], messages);
        // At this level a message names the character and not the piece that is missing.
        Assert.False(toys.IsValid(out messages));
        Assert.Equal(["DressUpCharacter - doll has an invalid config", "DressUpCharacter - bear has an invalid config"], messages);
    }

    [Fact]
    public void All_characters_of_the_program_have_a_full_wardrobe()
    {
        using var test = new TestApp(GameTypes.Register, null, TestApp.BuiltIn);
        var assets = test.App.Assets;
        var all = DressUpTemplateGroups.GetDressUpTemplateGroups();
        Assert.Equal(["princesses", "hivern", "zorbo"], all.Datas.Select(theme => theme.Name));
        Assert.True(all.IsValid(out _));
        var menu = assets.Load<DressUpMenuManifestSO>("Data/Catalogue/Manifests/DressUpMenuManifestData")!.dressUpMenuAssetData;
        var bodies = all.Datas.SelectMany(theme => theme.Data!.Characters).SelectMany(character => character.Characters).ToList();
        // The menu must list the bodies in the catalogue's own order, because a place in the menu
        // is used elsewhere as a character's number.
        Assert.Equal(bodies, menu.Select(entry => entry.dressUpCharacterVariant));
        // ToDictionary throws on a repeated key, so this also proves that no StickerID occurs
        // twice.
        var pages = assets.Load<StickerManifestSO>("Data/Catalogue/Manifests/StickerManifestData")!.stickersSaveList.ToDictionary(page =>
            page.StickerID);
        Assert.All(bodies, body =>
        {
            Assert.True(body.IsValid(out _));
            Assert.All([body.Clothes, body.Shoes, body.Accessories, body.Caps], things => Assert.InRange(things.Count, 4, 12));
            Assert.NotEmpty(body.ExItem);
            Assert.True(assets.Exists<Texture>("Textures/Dressup/" + body.BackgroundImageName));
            using var pack = assets.Bundles.Find(pages[body.ColoringImagePath].AssetBundleName)!;
            // "0-0-0-0" is the suffix of a body that wears nothing which changes its outline, so
            // this mesh has to exist for each one.
            Assert.True(pack.Contains($"Content/Orvane/{pages[body.ColoringImagePath].dressupMeshPath("0-0-0-0")}.mesh"));
            var things = body.Clothes.Concat(body.Shoes).Concat(body.Accessories).Concat(body.Caps).ToList();
            // A thing may name an extra item to go with it, and an empty id means none. What
            // remains after Except would be an id that this body has no item for.
            Assert.Empty(things.Select(thing => thing.ExId).Where(id => id != "").Except(body.ExItem.Select(extra => extra.id)));
            // The pack opened for the body is searched for the clothes' pictures too, so they must
            // lie in that same pack.
            Assert.All(things.Concat(body.ExItem).Select(thing => pages[thing.ColoringImagePath]).Append(pages[body.ColoringImagePath]), page =>
                Assert.All([page.LineArtPath, page.UILinePath, page.EmbeddedFillMaskPath,
                    page.EmbeddedColorPath, page.EmbeddedUIMaskPath, page.EmbeddedCompactUIMaskPath],
                    path => Assert.True(pack.Contains($"Content/Orvane/{path}.png"), path)));
        });
    }
}
