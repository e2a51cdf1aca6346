/*
 * Checks how the sticker book keeps its pictures: their numbers, the limit of thirty, pictures
 * that rooms keep by themselves, and the index file that lists them newest first. Save and
 * KeepForNow add pictures through a running TestApp, Kept reads the names of one theme back, and
 * Leave overwrites the index to play a damaged or older one. StickerBookCommonFunc is static, so a
 * test calls it only while its own TestApp is alive.
 */
using System.Text;

namespace Game.Tests.Books;

public sealed class KeptPicturesTests : IDisposable
{
    const string Theme = "decorate_norrvik_castle", Other = "decorate_coralund";

    readonly TestApp test = new(GameTypes.Register, null, TestApp.BuiltIn);

    public void Dispose() => test.Dispose();

    string Index => Path.Combine(test.Folder, "StickerBook/UserData.txt");
    static IEnumerable<string> Kept(string theme = Theme) => StickerBookCommonFunc.GetTextureNamesFromUserDataText(theme);
    /// <summary>
    /// Steps the program until the picture is saved, so saves in a row are finished one after the
    /// other.
    /// </summary>
    bool Save(string theme = Theme) => test.Wait(StickerBookCommonFunc.SaveTexture(new Texture(4, 3), theme));

    /// <summary>
    /// Gaps are filled first: with 3 and 1 taken, 2 comes next. The last row expects 2 as well, so
    /// one of its names uses up number 1 although none of them reads image_1.
    /// </summary>
    [Theory]
    [InlineData("", 1)]
    [InlineData("image_1 image_2 image_3", 4)]
    [InlineData("image_3 image_1", 2)]
    [InlineData("image image_x holiday_1", 2)]
    public void A_new_picture_takes_the_least_number_that_is_free(string names, int number) =>
        Assert.Equal($"image_{number}",
            StickerBookCommonFunc.GetNextFileName([.. names.Split(' ').Select(name => new StickerBookTextureData(name, Theme))]));

    [Fact]
    public void Of_all_themes_together_thirty_are_kept_and_the_oldest_goes_with_its_file()
    {
        Assert.True(Save(Other));
        for (int i = 0; i < 30; i++)
        {
            Assert.True(Save());
        }
        Assert.Empty(Kept(Other));
        // The other theme took image_1, as numbers are shared between themes. The 31st save still
        // counts that picture, becomes image_31 and pushes it out, which leaves 31 down to 2.
        Assert.Equal(Enumerable.Range(2, 30).Reverse().Select(i => $"image_{i}"), Kept());
        Assert.Equal(30, Directory.GetFiles(Path.GetDirectoryName(Index)!, "*.png").Length);
        Assert.StartsWith("""{"data":[{"name":"image_31","decorateThemeName":"decorate_norrvik_castle"},""", File.ReadAllText(Index));
    }

    /// <summary>
    /// The 29 chosen pictures leave one place. The rooms then get image_30 (sauna), image_31
    /// (boat_hall), image_32 (sauna, whose image_30 goes) and image_30 again (boat_hall, whose
    /// image_31 goes).
    /// </summary>
    [Fact]
    public void Of_a_room_one_picture_keeps_itself_and_makes_way_before_any_that_was_chosen()
    {
        for (int i = 0; i < 29; i++)
        {
            Assert.True(Save());
        }
        foreach (string room in (string[])["sauna", "boat_hall", "sauna", "boat_hall"])
        {
            var closed = new RoomPicture(Theme);
            closed.OnRoomChanged();
            Assert.True(test.Wait(closed.KeepForNow(room, () => Task.FromResult(new Texture(4, 3)))));
            StickerBookCommonFunc.DropOldDrafts();
            test.App.Files.Finish();        // only then is the name free again
        }
        Assert.Equal(["image_30", "image_32", "image_29"], Kept().Take(3));
        // The two room pictures had brought the count to 31. A chosen one takes the free number 31
        // and both of them go, so 30 remain and none of the chosen 29 is lost.
        Assert.True(Save());
        Assert.Equal(Enumerable.Range(1, 29).Append(31).Reverse().Select(i => $"image_{i}"), Kept());
    }

    /// <summary>
    /// Unlike in a full gallery, the same room may hang there three times here, because three
    /// pictures are far below the limit.
    /// </summary>
    [Fact]
    public void A_room_in_which_the_window_was_closed_again_and_again_hangs_there_as_often_while_there_is_room()
    {
        for (int day = 0; day < 3; day++)
        {
            StickerBookCommonFunc.DropOldDrafts();
            var closed = new RoomPicture(Theme);
            closed.OnRoomChanged();
            Assert.True(test.Wait(closed.KeepForNow("sauna", () => Task.FromResult(new Texture(4, 3)))));
        }
        StickerBookCommonFunc.DropOldDrafts();
        Assert.Equal(["image_3", "image_2", "image_1"], Kept());
    }

    /// <summary>They didn't know which pictures had kept themselves.</summary>
    [Fact]
    public void A_gallery_that_earlier_versions_filled_too_much_loses_one_picture_for_one()
    {
        // The list runs from newest to oldest, so image_34 is the oldest. The save adds image_35
        // and drops only that one: 34 pictures stay 34 and are not cut down to thirty.
        var pictures = Enumerable.Range(1, 34).Select(i => new StickerBookTextureData($"image_{i}", Theme)).ToList();
        Leave(Encoding.UTF8.GetString(new TextureData { data = pictures }.ToJson()));
        Assert.True(Save());
        Assert.Equal(Enumerable.Range(1, 33).Prepend(35).Select(i => $"image_{i}"), Kept());
    }

    [Fact]
    public void Two_saves_at_once_keep_two_pictures()
    {
        // Both tasks are started before either is waited for; the second must not pick the name
        // that the first is about to use.
        var saves = (StickerBookCommonFunc.SaveTexture(new Texture(4, 3), Theme), StickerBookCommonFunc.SaveTexture(new Texture(4, 3), Theme));
        Assert.True(test.Wait(saves.Item1) && test.Wait(saves.Item2));
        Assert.Equal(["image_2", "image_1"], Kept());
    }

    /// <summary>
    /// One text breaks off, the other is valid JSON of the wrong shape. Neither contains image_1,
    /// yet it has to be back in the list after the next save.
    /// </summary>
    [Theory]
    [InlineData("{\"data\":[{\"na")]
    [InlineData("[1, 2]")]
    public void A_damaged_list_is_set_aside_and_no_picture_is_lost(string damaged)
    {
        Assert.True(Save());
        Leave(damaged);
        Assert.True(Save());
        Assert.Equal(["image_2", "image_1"], Kept());
        Assert.Equal(damaged, File.ReadAllText(Index + ".damaged"));
    }

    [Fact]
    public void A_list_with_a_damaged_entry_is_kept_aside_and_no_picture_takes_the_place_of_another()
    {
        Assert.True(Save() && Save());
        // The list now names image_9 instead of image_1 and ends with a number where an entry
        // belongs. The readable entries still count, and the new picture becomes image_3: number 1
        // is free in the list, but the file image_1.png is still there.
        string damaged = File.ReadAllText(Index).Replace("image_1", "image_9").Replace("}]", "},5]");
        Leave(damaged);
        Assert.True(Save());
        Assert.Equal(["image_3", "image_2", "image_9"], Kept());
        Assert.Equal(damaged, File.ReadAllText(Index + ".damaged"));
    }

    [Fact]
    public void The_plain_list_of_earlier_versions_is_taken_over_once()
    {
        // One name per line without a theme, with both kinds of line ends. The second update has
        // to leave the converted list as it is.
        Leave("image_2\r\nimage_1\n");
        StickerBookCommonFunc.UpdateTextureFiles();
        Assert.Equal(["image_2", "image_1"], Kept());
        StickerBookCommonFunc.UpdateTextureFiles();
        Assert.Equal(["image_2", "image_1"], Kept());
    }

    [Fact]
    public void A_name_in_the_list_leads_to_no_other_folder()
    {
        // Lies one folder above the pictures, exactly where "../precious" would lead from there.
        string precious = Path.Combine(test.Folder, "precious.png");
        File.WriteAllText(precious, "");
        Leave("""{"data":[{"name":"../precious","decorateThemeName":"decorate_norrvik_castle"}]}""");
        StickerBookCommonFunc.DeleteTextures("../precious");
        Assert.True(File.Exists(precious));
        Assert.Empty(Kept());
    }

    void Leave(string text)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(Index)!);
        File.WriteAllText(Index, text);
    }
}
