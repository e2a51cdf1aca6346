/*
 * Saves pictures, outfits, a playset and sticker book state, restarts the program over the same
 * folder and checks what it still has. MakeEverything writes one save of each kind, app.Restart
 * runs a given action on the files before the next run, and WhatIsThere asks the program, not the
 * disk, whose contents it has. In between, tests cut, lock, swap or hand-write files; a damaged
 * one has to move to a .damaged name while the rest stays readable. The order of files is shared
 * by kinds and by the list in WhatIsThere, so they change together.
 */
using System.Reactive.Threading.Tasks;

namespace Game.Tests.Catalogue;

/// <summary>What the child makes is there in the next run, whatever has happened to the files beside it.</summary>
public sealed class SaveTests : IDisposable
{
    const string Fox = "fox.Pack1.red", Den = "fox.Pack1.Playsets.den", Theme = "decorate_norrvik_castle";
    const string Painting = $"Data/UserStickers/{Fox}_UserColor.jpg",
        Page = $"Data/UserStickers/{Fox}_UserComposite.jpg", Thumbnail = $"Data/UserStickers/{Fox}_UserUI_512.jpg";
    const string Outfits = "Data/DressupManifest.xml", Scene = $"PlaysetSaves/{Den}.xml";
    const string Favourites = $"StickerBook/{Theme}/FavoritesSave.txt", Played = $"StickerBook/{Theme}/PlayedRawSave.txt";

    /// <summary>
    /// pictures is cut from files, so files has to be initialised first and keep its three images
    /// in front.
    /// </summary>
    static readonly string[] files = [Painting, Page, Thumbnail, Outfits, Scene, Favourites, Played], pictures = files[..3];
    static readonly StickerImageType[] kinds = [StickerImageType.UserColor, StickerImageType.UserComposite, StickerImageType.UserUI_512];

    readonly CatalogueApp app = new();

    /// <summary>
    /// Seven files with six damages each make 42 cases. Aggregate passes the same TheoryData along
    /// and only fills it.
    /// </summary>
    public static TheoryData<string, string> Damages => files.Aggregate(new TheoryData<string, string>(), (all, file) =>
    {
        Array.ForEach(["cut", "emptied", "garbage", "another's", "giant", "locked"], damage => all.Add(file, damage));
        return all;
    });

    /// <summary>
    /// Looked up at each use, so no test holds on to a manager from before a restart.
    /// </summary>
    static PlaysetSaveManager Playsets => PlaysetSaveManager.Instance;

    public void Dispose() => app.Dispose();

    [Fact]
    public void Everything_is_there_in_the_next_run_in_the_form_that_earlier_versions_read()
    {
        MakeEverything();
        app.Restart();
        Assert.Equal(files, WhatIsThere());
        Assert.Empty(app.Complaints);
        // The text is compared whole. Parts of an outfit without an id get no attribute, though
        // their index is written, and the ö stands as it is in UTF-8.
        Assert.Equal($"""<?xml version="1.0" encoding="utf-8"?><DressupManifest><Stickers><DressupData Body="{Fox}" BodyIndex="2" CapsIndex="0" """
            + """Clothes="köat" ClothesIndex="1" ShoesIndex="0" AccessoriesIndex="0" /></Stickers></DressupManifest>""", File.ReadAllText(app.PathOf(Outfits)));
        // This file is ASCII, so the ö of höhle has to be written as a character reference. The 1
        // under Instances is the next number to give out, as the only sticker has 0.
        Assert.Equal($"""<?xml version="1.0" encoding="us-ascii"?><PlaysetSave PlaysetID="{Den}"><Stickers><SaveUnit><StickerID StickerID="{Fox}" Instance="0" />"""
            + """<Position x="1" y="0.5" z="-2" /><FacingDirection>Left</FacingDirection><slotID>h&#xF6;hle</slotID></SaveUnit></Stickers><Props /><Instances>"""
            + $"<item><key><string>{Fox}</string></key><value><int>1</int></value></item></Instances></PlaysetSave>",
            File.ReadAllText(app.PathOf(Scene)));
        Assert.Equal($$"""{"themeName":"{{Theme}}","roomItems":[{"roomName":"sauna","index":1}]}""", File.ReadAllText(app.PathOf(Favourites)));
        Assert.Equal($$"""{"themeName":"{{Theme}}","wasAccessed":true,"playedRoomNames":["sauna"]}""", File.ReadAllText(app.PathOf(Played)));
    }

    [Theory]
    [MemberData(nameof(Damages))]
    public void A_damaged_file_stands_aside_and_everything_else_is_there(string file, string damage)
    {
        MakeEverything();
        byte[] damaged = [];
        FileStream? other = null;
        app.Restart(() =>
        {
            byte[] whole = File.ReadAllBytes(app.PathOf(file));
            // A cut takes the last quarter and at least two bytes: 400 bytes lose 100, 5 lose 2.
            // For another's, the two JSON files swap contents, the outfits get the scene and the
            // rest get the outfits, so the bytes are well formed but of the wrong kind. The giant
            // and locked files keep their bytes and are spoilt through the handle below.
            damaged = damage switch
            {
                "cut" => whole[..^Math.Max(2, whole.Length / 4)],
                "emptied" => [],
                "garbage" => [.. whole.Reverse()],
                "another's" =>
                    File.ReadAllBytes(app.PathOf(file switch { Outfits => Scene, Favourites => Played, Played => Favourites, _ => Outfits })),
                _ => whole,
            };
            File.WriteAllBytes(app.PathOf(file), damaged);
            // FileShare.None shuts others out for as long as this handle is open. Only the locked
            // case keeps it open past the restart.
            other = new FileStream(app.PathOf(file), FileMode.Open, FileAccess.ReadWrite, FileShare.None);
            if (damage == "giant")
            {
                // 3 GiB, more than one byte array can hold. The L is needed because the value
                // doesn't fit an int.
                other.SetLength(3L << 30);
            }
            if (damage != "locked")
            {
                other.Dispose();
            }
        });
        // Counts the managed memory that loading takes, on all threads. The limit of 100 MiB below
        // can't be kept if the giant file is read into memory.
        long before = GC.GetTotalAllocatedBytes();
        string[] lost = pictures.Contains(file) ? []        // made again from the others
            : file == Played ? [Played, Favourites]         // favourites are shown only where a room was opened
            : [file];
        Assert.Equal(files.Except(lost), WhatIsThere());
        Assert.InRange(GC.GetTotalAllocatedBytes() - before, 0, 100 << 20);
        other!.Dispose();
        // A locked file is not a damaged one. Once the handle is closed, the next run must find it
        // whole, so it may be neither moved aside nor overwritten in the meantime.
        if (damage == "locked")
        {
            app.Restart();
            Assert.Equal(files, WhatIsThere());
            return;
        }
        // Saving again fills the old paths, and the file set aside must keep its full length
        // beside them. damaged holds the bytes from before the stretching, hence the separate
        // length for the giant.
        MakeEverything();
        string aside = app.PathOf(file + ".damaged");
        Assert.Equal(damage == "giant" ? 3L << 30 : damaged.Length, new FileInfo(aside).Length);
    }

    [Fact]
    public void A_world_whose_save_was_refused_is_saved_as_soon_as_that_is_possible()
    {
        // The names that a damaged scene can move to: .damaged, then .damaged.1 up to
        // .damaged.999.
        string[] taken = [.. Enumerable.Range(0, 1000).Select(i => app.PathOf($"{Scene}.damaged{(i == 0 ? "" : $".{i}")}"))];
        app.Restart(() =>
        {
            app.Leave(Scene, "no save");
            Array.ForEach(taken, name => File.WriteAllText(name, ""));      // it can't stand aside
        });
        Playsets.StartPlayset(Den);
        Playsets.AddStickerToCurrent(Fox, isProp: false);
        // Refused, because the unreadable scene can't move away and saving would overwrite it. The
        // playset stays in memory, so once a name is free the same call writes the sticker without
        // its being added again.
        Assert.False(app.Wait(Playsets.SaveCurrentPlayset()));
        File.Delete(taken[0]);
        Assert.True(app.Wait(Playsets.SaveCurrentPlayset()));
        Assert.Contains(Fox, File.ReadAllText(app.PathOf(Scene)));
    }

    [Fact]
    public void A_damaged_entry_costs_only_itself()
    {
        app.Restart(() =>
        {
            // Only the last of the four units is whole; the others have a number, a position or a
            // direction that can't be read. WhatIsThere accepts the playset only if exactly one
            // unit is left, so each bad one has to be dropped, and the empty item under Instances
            // must not cost the rest.
            app.Leave(Scene, $"""
                <PlaysetSave><Stickers>
                  <SaveUnit><StickerID StickerID="{Fox}" Instance="one" /><Position x="0" y="0" z="0" /></SaveUnit>
                  <SaveUnit><StickerID StickerID="{Fox}" Instance="1" /><Position x="left" y="0" z="0" /></SaveUnit>
                  <SaveUnit><StickerID StickerID="{Fox}" Instance="2" /><Position x="0" y="0.5" z="0" /><FacingDirection>Up</FacingDirection></SaveUnit>
                  <SaveUnit><StickerID StickerID="{Fox}" Instance="3" /><Position x="0" y="0.5" z="0" /><slotID>höhle</slotID></SaveUnit>
                </Stickers><Instances><item /></Instances></PlaysetSave>
                """);
            app.Leave(Outfits, $"""<DressupManifest><Stickers><DressupData Body="{Fox}" BodyIndex="x" /><DressupData Body="{Fox}" BodyIndex="2" Clothes="köat" /></Stickers></DressupManifest>""");
            app.Leave(Favourites, """{"new":[1],"roomItems":[{"roomName":"sauna"},{"roomName":"sauna","index":1}]}""");
            // Theme and access have the wrong type here, yet the name sauna in the list is enough
            // for the room to count as played.
            app.Leave(Played, """{"themeName":3,"wasAccessed":"perhaps","playedRoomNames":[1,"sauna"]}""");
        });
        Assert.Equal(files.Except(pictures), WhatIsThere());
    }

    [Theory]
    [InlineData(Scene)]
    [InlineData(Outfits)]
    public void Nesting_without_end_is_damage_and_not_the_end(string file)
    {
        var patience = System.Diagnostics.Stopwatch.StartNew();
        // A reader that calls itself for each of the 200,000 levels would overflow the stack,
        // which .NET can't catch and which ends the process. The ten seconds allowed below cover
        // the restart and the loading.
        app.Restart(() => app.Leave(file, string.Concat(Enumerable.Repeat("<a>", 200_000))));
        Assert.Empty(WhatIsThere());
        Assert.True(File.Exists(app.PathOf(file + ".damaged")));
        Assert.InRange(patience.Elapsed.TotalSeconds, 0, 10);
    }

    [Theory]
    [InlineData(StickerImageType.UserColor)]
    [InlineData(StickerImageType.UserComposite)]
    [InlineData(StickerImageType.UserUI_512)]
    public void Any_image_of_a_painting_brings_back_the_others(StickerImageType last)
    {
        Assert.NotNull(app.Wait(app.Data.SaveTogether(Fox, -1, kinds.ToDictionary(kind => kind, _ => CatalogueApp.Picture(90, 64, 64)))));
        app.Restart(() =>
        {
            // The other two images now claim a huge size, so they have to be rejected and made
            // again from the one that is left.
            foreach (var lost in kinds.Except([last]))
            {
                File.WriteAllBytes(DataServiceExtensions.GetFullUserImagePath(Fox, lost), Giant());
            }
        });
        Assert.True(app.Data.GetStickerData(Fox)!.WasColored);
        foreach (var kind in kinds)
        {
            var image = app.Wait(app.Data.TryLoadUserTexture(Fox, kind).ToTask());
            // JPEG loses a little, so the red of 90 may be off by 2.
            Assert.Equal(90, image!.GetPixel(1, 1).R * 255, 2f);
        }
        // Finish comes before the look at the disk, as the restored images may still be waiting to
        // be written.
        app.App.Files.Finish();
        Assert.All(kinds,
            kind => Assert.InRange(Texture.Decode(File.ReadAllBytes(DataServiceExtensions.GetFullUserImagePath(Fox, kind))).Width, 64, 1024));

        // a whole picture, but for the size that it claims
        static byte[] Giant()
        {
            byte[] file = CatalogueApp.Picture(0, 8, 8).EncodeJpeg();
            // FF C0 begins the JPEG frame header: two bytes of marker, two of length, one of
            // precision, then height and width with the high byte first. Setting both high bytes
            // to 7F turns 8 pixels into 32,520.
            int frame = file.AsSpan().IndexOf(new byte[] { 0xFF, 0xC0 });
            (file[frame + 5], file[frame + 7]) = (0x7F, 0x7F);
            return file;
        }
    }

    [Fact]
    public void Pictures_are_found_in_a_folder_whose_name_looks_like_an_address()
    {
        // In an address, %25 means a percent sign, # starts a fragment and ? a query, so the path
        // comes back unchanged only if these are escaped.
        string folder = Path.Combine(app.Folder, "50%25 #ä?");
        Assert.Equal(folder, Orvane.Persistence.UserImageFile.AddressOf(folder).LocalPath);
    }

    [Fact]
    public void A_save_that_finds_no_room_says_so()
    {
        // A file that bears the folder's name keeps the folder from being made, so the saves below
        // must fail.
        app.Leave("Data/UserStickers", "a file where the folder should be");
        app.Leave("PlaysetSaves", "the same");
        Assert.Null(app.Wait(app.Data.SaveLocally(CatalogueApp.Picture(90), Fox, StickerImageType.UserColor)));
        Playsets.StartPlayset(Den);
        Assert.False(app.Wait(Playsets.EndPlayset()));
        Assert.Equal(0, app.App.Settings.GetInt(Orvane.SettingsStoreKeys.NewStickerUnlocked));
    }

    [Fact]
    public void No_number_of_an_item_is_given_out_twice()
    {
        Playsets.StartPlayset(Den);
        var units = Enumerable.Range(0, 3).Select(_ => Playsets.AddStickerToCurrent(Fox, isProp: true)!).ToArray();
        Playsets.RemoveStickerFromCurrent(units[2]);
        app.Wait(Playsets.EndPlayset());
        app.Restart();
        // 0, 1 and 2 were given out and 2 was removed. The counter is saved with the playset, so
        // the next number is 3 and not 2 again, and props and stickers share it.
        Assert.Equal([0, 1], Playsets.StartPlayset(Den).Select(unit => unit.instanceID.instance));
        Assert.Equal(3, Playsets.AddStickerToCurrent(Fox, isProp: false)!.instanceID.instance);
    }

    [Fact]
    public void A_playset_without_its_counters_goes_on_behind_the_numbers_in_it()
    {
        // Without Instances, counting goes on from the highest number found: 4 on a prop makes the
        // new sticker 5.
        app.Leave(Scene, $"""<PlaysetSave><Props><SaveUnit><StickerID StickerID="{Fox}" Instance="4" /></SaveUnit></Props></PlaysetSave>""");
        Playsets.StartPlayset(Den);
        Assert.Equal(5, Playsets.AddStickerToCurrent(Fox, isProp: false)!.instanceID.instance);
    }

    [Fact]
    public void A_copied_playset_is_saved_in_its_own_place()
    {
        // The id given to StartPlayset decides where the save goes, not the one in the file, which
        // would lead out of PlaysetSaves to elsewhere.xml in the app's folder.
        app.Leave(Scene, """<PlaysetSave PlaysetID="../elsewhere" />""");
        Playsets.StartPlayset(Den);
        app.Wait(Playsets.EndPlayset());
        Assert.Contains(Den, File.ReadAllText(app.PathOf(Scene)));
        Assert.False(File.Exists(app.PathOf("elsewhere.xml")));
    }

    [Fact]
    public void Favourites_of_an_earlier_version_are_taken_over_once()
    {
        // Wipes what the first run left, so only the old XML files can supply the favourite.
        app.Restart(() =>
        {
            Directory.Delete(app.Folder, recursive: true);
            app.Leave($"StickerBook/{Theme}/FavoritesSave.xml", """<FavoritesSave><Stickers><SaveUnit RoomName="sauna" StickerIndex="1" /></Stickers></FavoritesSave>""");
            app.Leave($"StickerBook/{Theme}/PlayedRawSave.xml",
                "<PlayeddRawSave><PlayedRoomNames><string>sauna</string></PlayedRoomNames></PlayeddRawSave>");
        });
        Assert.Contains(Favourites, WhatIsThere());
        // If the old XML were read again after the restart, it would bring back the favourite
        // removed here.
        app.Data.SetStickerbookFavourites(1, false, "sauna", Theme);
        app.Restart();
        Assert.DoesNotContain(Favourites, WhatIsThere());
    }

    /// <summary>
    /// Both limits belong to the lower step: up to 900 is Low, up to 1400 Medium, and more is High.
    /// </summary>
    [Theory]
    [InlineData(900, UserStickerQualitySettings.Quality.Low)]
    [InlineData(901, UserStickerQualitySettings.Quality.Medium)]
    [InlineData(1400, UserStickerQualitySettings.Quality.Medium)]
    [InlineData(1401, UserStickerQualitySettings.Quality.High)]
    public void The_size_of_pictures_follows_the_memory(long megabytes, UserStickerQualitySettings.Quality quality) =>
        Assert.Equal(quality, UserStickerQualitySettings.QualityFor(megabytes));

    /// <summary>
    /// WhatIsThere looks for the very values set here, such as köat, höhle and 0.5, so a change to
    /// one needs the same change in the other.
    /// </summary>
    void MakeEverything()
    {
        var picture = CatalogueApp.Picture(90, 128, 128);
        new Random(1).NextBytes(picture.Pixels[..^4096]);
        app.Wait(app.Data.SaveTogether(Fox, -1, kinds.ToDictionary(kind => kind, _ => picture)));
        app.Data.UnlockDressupSticker(Fox, 2, "köat", 1, null, 0, null, 0, null, 0);
        // The room has to count as played, or the favourite saved next would not show.
        app.Data.SetStickerbookRoomHasPlayed("sauna", Theme);
        app.Data.SetStickerbookFavourites(1, true, "sauna", Theme);
        Playsets.StartPlayset(Den);
        // The unit is filled in after it has been added, but before EndPlayset writes it.
        var unit = Playsets.AddStickerToCurrent(Fox, isProp: false)!;
        (unit.position, unit.slotID) = (new SerializableVector3(1, 0.5f, -2), "höhle");
        app.Wait(Playsets.EndPlayset());
    }

    /// <summary>The files whose contents the program has.</summary>
    string[] WhatIsThere()
    {
        var sauna = app.Data.GetStickerBookData(Theme)!.stickerRoomRawDatas[1];
        // One answer for each entry of files, in that order, since the last line picks by
        // position. The list pattern matches only a playset with exactly one unit, so a lost or
        // doubled unit counts as not there.
        bool[] there =
        [
            .. kinds.Select(kind => app.Wait(app.Data.TryLoadUserTexture(Fox, kind).ToTask()) != null),
            app.Data.GetDressupStickerData(Fox, 2) is { ClothesID: "köat", CapsID: null },
            Playsets.StartPlayset(Den) is [{ position.y: 0.5f, slotID: "höhle" }],
            sauna.stickerPairList[1].isFavourite,
            sauna.wasPlayed,
        ];
        return [.. files.Where((_, i) => there[i])];
    }
}
