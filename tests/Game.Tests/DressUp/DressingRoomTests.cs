/*
 * Plays dressing-up from the choice of a character to the saved outfit and the picture made of it.
 * Enter opens the main menu and taps quellin; Do then turns a string of names into taps, drags and
 * Escape, waiting for loading in between unless told to hurry. Results are read from the saved
 * record (Kept), the composite file (Picture) and the menu in the scene (Room). PaintRed stores a
 * coloured page directly, without a visit to the painting screen.
 */
using static Orvane.UI.UIMenuStates;

namespace Game.Tests.DressUp;

/// <summary>The real home scene with all services, worked with a finger.</summary>
public sealed class DressingRoomTests : ProgramTests
{
    const string Body = "princesses.quellin.body", Coat = "princesses.clothes.raincoat";

    /// <summary>
    /// The base class has made the app by now, and xUnit makes a new instance for each case, so the
    /// setting is in place before a scene opens.
    /// </summary>
    public DressingRoomTests() => App.Settings.Set(SettingsStoreKeys.PaintingCurrentFTUEStep, 2);

    static OrvaneDataService Data => OrvaneDataService.Instance;
    /// <summary>
    /// Asks the data service afresh at each use and is null until an outfit has been saved.
    /// </summary>
    static DressupData? Kept => Data.GetDressupStickerData(Body, 0);
    static string Picture => PictureOf(Body + "_0", StickerImageType.UserComposite);
    /// <summary>
    /// Looked up at each use, because the menu goes away on leaving and another lookup is needed
    /// after coming back.
    /// </summary>
    ClothesMenuController Room => App.Scenes.Find<ClothesMenuController>()!;

    /// <summary>
    /// The numbers count things first and copies second, as WornCopy does: raincoat is thing 1 of
    /// 6, so its second copy is 1 * 6 + 1 = 7. -1 means nothing is worn, as after a drag to the bin
    /// or a card dropped on the panel. In the row of hurried taps the last one, the apron, must
    /// win.
    /// </summary>
    [Theory]
    [InlineData("Card_raincoat_1", 7, -1, -1)]
    [InlineData("Card_raincoat_0 Card_apron_0 CapsKind Card_rain-hat_1", 0, 7, -1)]
    [InlineData("Card_apron_0 AccessoriesKind Card_umbrella_0 AccessoriesKind! CapsKind", 0, -1, 1)]
    [InlineData("Card_raincoat_0 Parts/Clothes>bin CapsKind Card_crust-crown_0", -1, 0, -1)]
    [InlineData("Card_raincoat_0 Parts/Clothes>mirror", 1, -1, -1)]
    [InlineData("Card_raincoat_0>mirror", 1, -1, -1)]
    [InlineData("Card_raincoat_0! Card_apron_1! Card_map-coat_0! Card_apron_0! back", 0, -1, -1)]
    [InlineData("Card_raincoat_0>panel AccessoriesKind Card_spoon_0", -1, -1, 0)]
    [InlineData("AccessoriesKind Card_spoon_0>feet", -1, -1, 0)]
    public void What_the_child_puts_on_is_kept_and_worn_the_next_time(string taps, int cloth, int cap, int accessory)
    {
        Enter();
        // Leaving is what saves the outfit here, so rows that do not end with it get a "back"
        // added.
        Do(taps.EndsWith("back") ? taps : taps + " back");
        Assert.Equal((cloth, cap, accessory), (Kept!.ClothesIdx, Kept.CapsIdx, Kept.AccessoriesIdx));
        // On the second visit the room has to dress the doll from the saved record, so the nodes
        // themselves are compared next.
        Do("Character_quellin");
        test.Seconds(.5);
        Assert.Equal((cloth, cap, accessory), (Flat(DressKind.cloth), Flat(DressKind.cap), Flat(DressKind.accessory)));
        // The extra item is worn exactly when an accessory is.
        Assert.Equal(accessory >= 0, Room.characterGroup.ExItem.IsWorn);
        Assert.Empty(test.Complaints);

        int Flat(DressKind kind) => Room.characterGroup.GetCharacterNode(kind).dressIndex;
    }

    [Fact]
    public void In_a_playset_it_stands_on_its_bodys_card_until_a_worker_has_cut_its_own()
    {
        Enter();
        Do("Card_raincoat_0 back");
        PlaysetSaveManager.Instance.StartPlayset("yard");
        var sticker = StickerFactory.CreateSticker(DressupManifest.getManifestKey(Kept!))!;
        // Read before a frame has passed, while the sticker still shows the mesh it starts with;
        // the wait below ends when another takes its place.
        var body = sticker.MeshRenderer.Mesh!;
        test.Until(() => sticker.MeshRenderer.Mesh != body);
        // The collider has to change along with the visible mesh, or touches would still follow
        // the body's outline.
        Assert.Equal(sticker.MeshRenderer.Mesh, sticker.Object.Get<MeshCollider>()!.Mesh);
    }

    [Fact]
    public void Who_leaves_at_once_or_only_looks_keeps_the_outfit_that_was_there()
    {
        Enter();
        Do("Card_raincoat_0 back");
        // The write time gives away a picture that was drawn again, even if it came out the same.
        var kept = (Kept, File.GetLastWriteTimeUtc(Picture));
        Do("Character_quellin!");
        // The "!" above skips the wait for loading, so "back" follows as soon as the menu exists,
        // with its pictures possibly still to come.
        test.Until(() => App.Scenes.Find<ClothesMenuController>() != null);
        Do("back Character_quellin back");
        Assert.Equal(kept, (Kept, File.GetLastWriteTimeUtc(Picture)));
        Do("Character_sennet back");
        // A look at sennet without a change must add no record beside quellin's.
        Assert.Single(Data.GetAllDressupStickerData());
    }

    [Theory]
    [InlineData("back")]
    [InlineData("Done!")]
    public void Who_is_quicker_than_the_pictures_is_heard_too(string end)
    {
        Enter();
        Do("Card_raincoat_0 back Character_quellin!");
        test.Until(() => App.Scenes.Find<ClothesMenuController>() != null);
        Do("Card_apron_0! " + end);
        Assert.True(end == "back" || App.Scenes.Find<DialogView>() != null);        // a tick that waits says so at once
        // The raincoat was saved as 1 and the apron is 0, so 0 shows that the hurried tap was
        // saved. "Done!" must bring up the reward as well.
        test.Until(() => Kept!.ClothesIdx == 0 && (end == "back" || App.Scenes.Find<StickerUnlockedMenuController>() != null));
    }

    [Fact]
    public void Who_goes_back_sees_that_it_was_heard_until_the_outfit_is_kept()
    {
        Enter();
        Do("Card_apron_0");
        // Pressed directly, since "back" in Do would wait until the dialog that is looked for here
        // had gone again.
        test.Press(Key.Escape);
        test.Step();
        Assert.NotNull(App.Scenes.Find<DialogView>());
        test.Until(() => App.Scenes.Find<ClothesMenuController>() == null);
        Assert.Null(App.Scenes.Find<DialogView>());
    }

    [Fact]
    public void The_room_asks_for_nothing_while_its_sticker_is_shown()
    {
        Enter();
        Do("Card_apron_0 Done");
        test.Until(() => App.Scenes.Find<StickerUnlockedMenuController>() != null);
        // Speech in the first ten seconds is allowed; after that the voice is sampled once a
        // second and must be silent.
        test.Seconds(10);
        for (int i = 0; i < 10; i++)
        {
            test.Seconds(1);
            Assert.False(AudioManagementService.Instance.IsVOPlaying);
        }
    }

    [Fact]
    public void A_crown_has_room_on_the_stage_of_the_reward()
    {
        Enter();
        Do("CapsKind Card_crust-crown_0 Done");
        MeshRenderer? card = null;
        // The card may show the bare body's mesh at first, so the wait goes on until a different
        // one is there. The lambda also fills in card for the lines below.
        test.Until(() => (card = App.Scenes.Find<StickerUnlockedMenuController>()?.meshContainer.Object.GetBelow<MeshRenderer>()) != null
            && card.Mesh != DressStickerModel.BodyOf(Kept!));
        test.Seconds(1);
        // The parent's scale has to make up for a taller mesh: one 8 units high would need a scale
        // of .5 to come out at 4.
        Assert.Equal(4, card!.Mesh!.Bounds.Size.Y * card.Object.Parent!.Transform.Scale.Y, .01f);
    }

    [Fact]
    public void Who_turns_to_another_window_has_the_outfit_kept()
    {
        Enter();
        Do("Card_raincoat_1");
        App.SetFocus(false);
        // No "back" is pressed, so losing the focus alone has to save. Kept is null until then,
        // which the "?." allows for.
        test.Until(() => Kept?.ClothesIdx == 7);
    }

    [Fact]
    public void What_is_put_on_while_the_outfit_is_being_kept_is_on_the_sticker_too()
    {
        PaintRed(Coat, 0);
        PaintRed("princesses.clothes.apron", 0);
        Enter();
        // No wait follows this tap, the loss of focus or the next tap, so the raincoat goes on
        // while the apron's outfit may still be on its way to disk.
        Do("Card_apron_0!");
        App.SetFocus(false);
        Do("Card_raincoat_0!");
        test.Until(() => File.Exists(Picture));
        // Once the file exists the record must already name the raincoat, although it was tapped
        // after the focus had gone.
        Assert.Equal(Coat, Kept!.ClothesID);
        Assert.InRange(Texture.Decode(File.ReadAllBytes(Picture)).GetPixel(450, 1023 - 700).B, 0, .3f);
    }

    [Fact]
    public void A_coat_comes_back_from_colouring_in_its_new_colours_and_the_other_copy_stays_white()
    {
        Enter();
        Do("Card_raincoat_1!");
        test.Seconds(.3);           // not until its pictures have come: on a busy machine the time would pass in which a second tap edits
        // A tap on the card that is already worn opens it for colouring.
        Do("Card_raincoat_1");
        test.Until(() => App.Scenes.FindObject("FillBucket") != null);
        Assert.NotNull(App.Scenes.Find<PaintingUIController>()!.Object.Get<AudioSource>()!.Clip);
        test.Seconds(1);
        Do("FillBucket");
        test.Tap(App.Screen.Size * new Vector2(.47f, .5f));
        test.Seconds(.5);
        Do("back");
        // The line art shows that the room has loaded again, and the open curtain that it can be
        // touched. Asking IsColoured earlier could give the state before loading.
        test.Until(() => App.Scenes.Find<ClothesMenuController>()?.characterGroup.Clothes.LineArt != null && !UIManagerService.Instance.IsCurtainClosed);
        Assert.True(File.Exists(PictureOf(Coat + "_1", StickerImageType.UserColor)));
        // Copy 1 was coloured, so the page without a copy number must have neither a file nor the
        // mark.
        Assert.False(File.Exists(PictureOf(Coat, StickerImageType.UserColor)) || Data.GetStickerData(Coat)!.WasColored);
        Assert.True(Room.characterGroup.Clothes.IsColoured);
        Do("Card_raincoat_0");
        test.Until(() => !Room.characterGroup.Clothes.IsColoured);     // a busy worker may be late with it
        Do("Card_raincoat_1 back");
        Assert.Equal((7, MenuState.MainDressUpSelectMenu), (Kept!.ClothesIdx, App.Scenes.Find<UIController>()!.CurrentState));
        // Much blue would mean white. The test does not know which colour the bucket held, so it
        // only rules white out.
        Assert.NotInRange(Texture.Decode(File.ReadAllBytes(Picture)).GetPixel(450, 1023 - 700).B, .7f, 1);
    }

    /// <summary>Or while the program was ended in the middle of it.</summary>
    /// <param name="daysAhead">Of the clock, when the sticker was made.</param>
    [Theory]
    [InlineData(0)]
    [InlineData(30)]
    public void A_coat_that_got_its_colours_on_somebody_else_has_them_on_this_sticker_too(int daysAhead)
    {
        Enter();
        Do("Card_raincoat_0 back");
        // With 30 the sticker's file looks newer than the paint that comes after it, so comparing
        // dates alone would keep the old picture.
        File.SetLastWriteTimeUtc(Picture, File.GetLastWriteTimeUtc(Picture).AddDays(daysAhead));
        PaintRed(Coat, 0);
        Do("Character_quellin");
        var menu = Data.GetAllDressUpMenuData();
        int place = menu.FindIndex(entry => entry.dressUpCharacterVariant?.ColoringImagePath == Body);
        // Init starts the room again and "back" follows without a frame between them, so leaving
        // has to cope with pictures that are still missing.
        Room.Init(menu[place].dressUpCharacterVariant!, DressupMenuBroadcast.Of(place));
        Room.OnBackButton();            // before the pictures have come
        test.Until(() => App.Scenes.Find<ClothesMenuController>() == null);
        Assert.InRange(Texture.Decode(File.ReadAllBytes(Picture)).GetPixel(450, 1023 - 700).G, 0, .3f);         // red; it was drawn yellow
    }

    [Fact]
    public void What_was_painted_beside_the_body_does_not_stick_to_the_edge_of_its_sticker()
    {
        // The body's page is saved with -1 where clothes have a copy number. The whole sheet turns
        // red, the surroundings of the figure included.
        PaintRed(Body, -1);
        Enter();
        Do("Card_raincoat_0 back");
        var picture = Texture.Decode(File.ReadAllBytes(Picture));
        Assert.InRange(picture.GetPixel(512, 1023 - 330).B, 0, .3f);      // the face
        // This corner was painted red too, with blue at 0; high blue shows that the paint outside
        // the outline was cut away.
        Assert.InRange(picture.GetPixel(100, 1023 - 100).B, .9f, 1);
    }

    [Theory]
    [InlineData("FillBucket", .33f, false)]
    [InlineData("GlitterBrush", .33f, false)]
    [InlineData("FillBucket", .5f, true)]
    public void A_tap_beside_the_doll_does_not_take_the_colours_that_it_was_drawn_with(string tool, float x, bool isColoured)
    {
        Enter();
        Do("PaintCharacter");
        // A tap before the manager accepts gestures would be lost.
        test.Until(() => App.Scenes.Find<PaintingManager>() is { AcceptsGestures: true });
        test.Seconds(1);
        Do(tool);
        // Both places are at the same height: .33 of the width lies beside the doll and must not
        // count as colouring, .5 lies on it.
        Finger(App.Screen.Size * new Vector2(x, .6f), null);
        test.Seconds(.5);
        Do("back");
        test.Until(() => App.Scenes.Find<ClothesMenuController>()?.characterGroup.Body.LineArt != null);
        Assert.Equal(isColoured, Room.characterGroup.Body.IsColoured);
    }

    [Fact]
    public void What_is_still_white_has_colours_in_the_mirror_and_on_the_sticker()
    {
        Enter();
        Do("Card_raincoat_0");
        var coat = Room.characterGroup.Clothes;
        // The mirror shows the plain white texture until the drawn colours arrive, so having a
        // texture is not enough to end the wait.
        test.Until(() => coat._mirrorImage._colorImage.Material is { MainTexture: { } colours } && colours != App.Gpu.White);
        Assert.False(coat.IsColoured);
        Do("Parts/Clothes>bin");
        // Taking the coat off has to hide its mirror image too.
        Assert.False(coat._mirrorImage.Object.IsActive);
        Do("Card_raincoat_0 back");
        Assert.NotInRange(Texture.Decode(File.ReadAllBytes(Picture)).GetPixel(450, 1023 - 700).B, .7f, 1);
    }

    [Fact]
    public void Whoever_has_begun_to_colour_a_coat_sees_the_rest_as_it_was_drawn()
    {
        // Columns 0 to 511 are red and the rest stay white, so the picture is read once on each
        // side, at 450 and 590.
        PaintRed(Coat, 0, static x => x < 512);
        Enter();
        Do("Card_raincoat_0 back");
        var picture = Texture.Decode(File.ReadAllBytes(Picture));
        var (painted, left) = (picture.GetPixel(450, 1023 - 700), picture.GetPixel(590, 1023 - 700));
        // Painted is pure red. The untouched side must show the drawn yellow, with green between
        // .6 and .9, and not the white of the saved page.
        Assert.True(painted is { R: > .9f, G: < .1f, B: < .1f } && left is { R: > .9f, G: > .6f and < .9f, B: < .4f }, $"{painted}, {left}");
    }

    [Fact]
    public void A_painted_coat_keeps_the_gaps_that_the_child_has_left_and_its_white_sleeve_the_colours_that_it_was_drawn_with()
    {
        // Red covers the columns below 640 except 461 to 489. Column 475 lies in that narrow gap
        // and must stay white, while 700 lies on the sleeve without any paint and must get its
        // drawn colours.
        PaintRed(Coat, 0, static x => x is < 640 and not (> 460 and < 490));
        Enter();
        Do("Card_raincoat_0 back");
        var picture = Texture.Decode(File.ReadAllBytes(Picture));
        Color painted = picture.GetPixel(450, 1023 - 700), gap = picture.GetPixel(475, 1023 - 700), sleeve = picture.GetPixel(700, 1023 - 690);
        Assert.True(painted is { R: > .9f, G: < .1f } && gap is { R: > .95f, B: > .95f } && sleeve is { R: > .9f, G: > .6f and < .9f, B: < .4f },
            $"{painted}, {gap}, {sleeve}");
    }

    [Fact]
    public void A_damaged_picture_leaves_the_thing_white_and_a_line_in_the_log()
    {
        // Nothing has been saved yet, so the folder may be missing and the write below would fail.
        Directory.CreateDirectory(Path.GetDirectoryName(Picture)!);
        File.WriteAllText(PictureOf(Coat + "_0", StickerImageType.UserColor), "no picture");
        Enter();
        Do("Card_raincoat_0");
        Assert.False(Room.characterGroup.Clothes.IsColoured);
        Assert.NotNull(Room.characterGroup.Clothes.LineArt);
        Assert.NotEmpty(test.Complaints);
    }

    [Fact]
    public void A_coat_that_a_newer_pack_has_no_more_makes_nobody_white()
    {
        const string theme = "dressup_princesses";
        string newer = Path.Combine(test.Folder, "newer.tpa");
        // Copies the theme's pack without the raincoat's files and puts it in under the same name
        // before the scene loads anything from it.
        using (var pack = AssetPack.Open(Path.Combine(AppContext.BaseDirectory, "AssetBundles", theme + ".tpa")))
        {
            AssetPack.Write(newer, pack.Paths.Where(path => !path.Contains("raincoat")).Select(path => (path, pack.Read(path)!)));
        }
        App.Assets.Bundles.Add(theme, AssetPack.Open(newer));
        Enter();
        // Do throws when a name is not found, so this also shows that the raincoat's card is still
        // there.
        Do("Card_raincoat_0 CapsKind Card_rain-hat_0 back");
        Assert.Equal(Coat, Kept!.ClothesID);        // it may come back
        // A white cheek would have blue near 1.
        Assert.InRange(Texture.Decode(File.ReadAllBytes(Picture)).GetPixel(580, 1023 - 410).B, 0, .5f);       // her cheek
    }

    [Fact]
    public void Whoever_opened_the_clothes_gets_the_child_back()
    {
        // The messages replace Enter. Of the two on the menu channel the first opens the clothes
        // and the second has to wait in the queue for the way back.
        MessagingManager.Instance.QueueMessage(SceneNavigationBroadcast.channel, new SceneNavigationBroadcast { fromScene = "ShowRoom" });
        MessagingManager.Instance.QueueMessage(MenuStateBroadcast.channel,
            new MenuStateBroadcast { targetMenuState = MenuState.MainDressUpClothesSelectMenu });
        MessagingManager.Instance.QueueMessage(MenuStateBroadcast.channel,
            new MenuStateBroadcast { targetMenuState = MenuState.PlaysetStickerSelectMenu });
        MessagingManager.Instance.QueueMessage(DressupMenuBroadcast.channel, DressupMenuBroadcast.Of(1));
        test.Open(SceneNames.MainMenu);
        test.Seconds(1);
        // The detour through the painting screen must not lose where the child came from.
        Do("PaintCharacter");
        test.Until(() => App.Scenes.Find<PaintingManager>() is { AcceptsGestures: true });
        test.Seconds(1);
        Do("back");
        test.Until(() => App.Scenes.Find<ClothesMenuController>()?.characterGroup.Body.LineArt != null);
        Do("back");
        test.Until(() => App.Scenes.Active.Name == "ShowRoom");
        // The second menu message must still be there for ShowRoom to take.
        Assert.Equal(MenuState.PlaysetStickerSelectMenu,
            Orvane.UI.Common.MessagingManagerHelper.DequeueMessage<MenuStateBroadcast>(MenuStateBroadcast.channel)!.targetMenuState);
    }

    [Fact]
    public void Who_was_to_be_coloured_when_a_link_came_does_not_stand_in_the_next_ones_room()
    {
        Enter();
        Do("PaintCharacter!");
        // Five frames after a tap that nobody waited for, the change to the painting screen is
        // still under way when the link arrives.
        test.Step(5);
        App.OpenLink("orvane://open?scope=content&content_id=dressup");
        test.Until(() => App.Scenes.Find<Orvane.Menus.DressUpCanvas>() != null);
        test.Seconds(2);
        Do("Character_blip");
        Assert.Equal("zorbo.blip.body", Room.characterGroup.Body.stickerID);
    }

    [Fact]
    public void An_outfit_that_can_not_be_drawn_locks_nobody_in()
    {
        Enter();
        Do("Card_raincoat_0");
        // Taking the node away makes the drawing of the outfit fail on leaving.
        Room.characterGroup.ExItem = null!;
        test.Press(Key.Escape);
        test.Until(() => App.Scenes.Find<DialogView>() != null);
        test.Seconds(1);
        // The first Escape led to the dialog and this one closes it; only the "back" after that
        // leaves the room, with nothing saved.
        test.Press(Key.Escape);
        test.Until(() => App.Scenes.Find<DialogView>() == null);
        test.Seconds(1);
        Do("back");
        Assert.Null(Kept);
    }

    static string PictureOf(string key, StickerImageType kind) => DataServiceExtensions.GetFullUserImagePath(key, kind);

    void Enter()
    {
        // Has to be queued before the scene opens, as the menu looks for its target state when it
        // starts.
        MessagingManager.Instance.QueueMessage(MenuStateBroadcast.channel,
            new MenuStateBroadcast { targetMenuState = MenuState.MainDressUpSelectMenu });
        test.Open(SceneNames.MainMenu);
        test.Seconds(2);
        Do("Character_quellin");
    }

    /// <summary>Taps, drags as in "what>where", and "back". After a name with "!" the next one follows in a hurry.</summary>
    void Do(string names)
    {
        foreach (string name in names.Split(' '))
        {
            if (name == "back")
            {
                test.Press(Key.Escape);
                test.Step();
                // With neither menu nor dialog left, the saving that a "back" sets off has ended,
                // so callers can read the results at once.
                test.Until(() => App.Scenes.Find<ClothesMenuController>() == null && App.Scenes.Find<DialogView>() == null);
            }
            else
            {
                string[] way = name.TrimEnd('!').Split('>');
                var target = App.Scenes.FindObject(way[0]) ?? throw new InvalidOperationException($"there is no '{way[0]}'");
                // Tries the present position first, then moves the list from 1 down to 0 in tenths
                // until the target lies inside the viewport. Targets outside a vertical list are
                // left where they are.
                for (int tenths = 10; tenths >= 0 && target.GetAbove<ScrollView>() is { Vertical: true } list
                    && !list.Viewport!.ScreenArea.Contains(App.Screen.PlaceOf(target)); tenths--)
                {
                    list.VerticalPosition = tenths / 10f;
                }
                // A part of the doll is touched at its own Middle, since the centre of its
                // rectangle may be empty.
                var from = target.Get<CharacterNode>() is { } part ? target.Rect.ToScreen(part.Middle) : App.Screen.PlaceOf(target);
                Finger(from, way.ElementAtOrDefault(1) switch
                {
                    "bin" => new Vector2(30, 20),
                    "mirror" => new Vector2(180, 200),
                    "panel" => new Vector2(600, 100),
                    "feet" => new Vector2(160, 50),
                    _ => null,
                });
            }
            test.Seconds(name.EndsWith('!') ? 0 : 1);
            // Without a clothes menu the comparison sees null, which counts as done; only a load
            // still running holds it up.
            test.Until(() => name.EndsWith('!') || App.Scenes.Find<ClothesMenuController>()?.characterGroup.Loading.IsCompleted != false);
        }
    }

    void Finger(Vector2 from, Vector2? to)
    {
        App.Touches.Down(0, from);
        test.Step();
        // Without a goal the loop does not run and the touch is a plain tap. Otherwise 20 moves, a
        // frame apart, end exactly on the goal at 20 / 20.
        for (int i = 1; i <= 20 && to is { } goal; i++)
        {
            App.Touches.Move(0, Vector2.Lerp(from, goal, i / 20f));
            test.Step();
        }
        App.Touches.Up(0, to ?? from);
        test.Step();
    }

    /// <summary>The whole sheet, as a child does who minds no lines, or only some of its columns.</summary>
    void PaintRed(string page, int copy, Predicate<int>? isPainted = null)
    {
        var red = new Texture(1024, 1024);
        red.Pixels.Fill(255);
        // Starts at the first pixel's green byte and goes on by four, clearing green and blue
        // while red and alpha stay at 255.
        for (int i = 1; i < red.Pixels.Length; i += 4)
        {
            // i / 4 is the pixel and its remainder by the width the column: byte 4101 is pixel
            // 1025, column 1. Without a predicate the comparison is null == false, which is not
            // true, so everything is painted.
            red.Pixels[i] = red.Pixels[i + 1] = isPainted?.Invoke(i / 4 % red.Width) == false ? (byte)255 : (byte)0;
        }
        test.Wait(Data.SaveTogether(page, copy, new Dictionary<StickerImageType, Texture> { [StickerImageType.UserColor] = red }));
    }
}
