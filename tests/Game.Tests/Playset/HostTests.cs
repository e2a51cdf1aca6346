/*
 * Runs whole visits to a playset and checks what its host does with saves, stickers, messages,
 * music and the ways in and out. A visit is opened on a scene, driven by taps, touches, keys or
 * direct calls, and given time to react. Results are then read from the save manager, the active
 * scene or the message channels. Those channels are queues, so reading a message removes it, and a
 * second read shows whether it was sent twice. Tests of failures name the texts they provoke in
 * Expected.
 */
namespace Game.Tests.Playset;

public class HostTests
{
    /// <summary>
    /// Between 15 and 25 seconds the periodic save has to happen, while pausing the app saves at
    /// once. The count comes from LoadPlayset, because currentSave would show the sticker before
    /// anything was written.
    /// </summary>
    [Theory]
    [InlineData(15, false, 0)]
    [InlineData(25, false, 1)]
    [InlineData(0, true, 1)]
    public void The_playset_is_saved_within_half_a_minute_and_when_the_window_goes(int seconds, bool putAway, int saved)
    {
        using var visit = new Visit(Visit.Savanna);
        visit.Seat("Place/Slot");
        visit.Seconds(seconds);
        visit.App.SetPaused(putAway);
        Assert.Equal(saved, PlaysetSaveManager.PlaysetSave.LoadPlayset(PlaysetSaveManager.Instance.currentSave!.playsetID).stickers.Count);
    }

    /// <summary>A file stands where the folder of the saves should be, as a full disk would.</summary>
    [Fact]
    public void What_found_no_room_is_written_when_there_is_some_though_the_child_does_nothing()
    {
        using var visit = new Visit(Visit.Savanna) { Expected = ["could not be written", "Showing error"] };
        string folder = PlaysetSaveManager.PlaysetSave.Folder;
        // A plain file at this path keeps the folder from being created, so the save fails.
        File.WriteAllText(folder, "");
        visit.Seat("Place/Slot");
        visit.Seconds(25);
        // The failed write has to be remembered as owed, or nothing would be left to try again
        // once the file is gone.
        visit.Until(() => visit.App.Files.Owes);
        File.Delete(folder);
        // No input is given here: the second attempt must come from the passing of time alone.
        visit.Seconds(25);
        visit.Until(() => Directory.Exists(folder) && Directory.GetFiles(folder, "*.xml").Length == 1);
    }

    /// <summary>
    /// With 29 pictures placed, the zebra makes 30 and its second copy is refused. The racer counts
    /// as two, and 29 + 2 = 31 is over the limit, so it is refused both times and the count stays
    /// at 29.
    /// </summary>
    [Theory]
    [InlineData(Yard.Zebra, 30)]
    [InlineData("thundrake.Pack1.racer", 29)]       // its number needs a second picture
    public void The_thirtieth_picture_is_the_last(string id, int count)
    {
        using var visit = new Visit(Visit.Savanna);
        var stickers = new PlaysetStickers(new PlaysetAssetData(), null);
        for (int i = 0; i < 29; i++)
        {
            PlaysetSaveManager.Instance.AddStickerToCurrent(Yard.Turtle, isProp: false);
        }
        stickers.OnStickerAdded(id, new PointerEvent());
        stickers.OnStickerAdded(id, new PointerEvent());
        Assert.Equal(count, PlaysetSaveManager.Instance.GetSavedCount());
    }

    [Fact]
    public void A_customisable_sticker_goes_to_colouring_once_however_often_it_is_tapped()
    {
        using var visit = new Visit(Visit.Savanna);
        var zebra = visit.Seat("Place/Slot");
        new SceneObject("List").Add(new CustomizablePlaysetStickerController { stickerIDs = [Yard.Zebra] });
        visit.Step();
        visit.Tap(zebra.Object.Name);
        visit.Tap(zebra.Object.Name);
        visit.Seconds(.6);
        // Reads the channel twice: the first message carries the zebra, and the null after it
        // proves that the second tap sent none.
        Assert.Equal([Yard.Zebra, null], Enumerable.Range(0, 2)
            .Select(_ => MessagingManagerHelper.DequeueMessage<ColoringNavigationBroadcast>(ColoringNavigationBroadcast.channel)?.stickerID));
    }

    /// <summary>As the same sticker from the side bar.</summary>
    [Fact]
    public void What_was_painted_beside_a_prize_does_not_stick_to_its_edge()
    {
        using var visit = new Visit(Visit.Savanna);
        using var screen = new TestScreen(visit.App);
        _ = OrvaneDataService.Instance.SaveLocally(new Texture(64, 64), Yard.Zebra, StickerImageType.UserComposite);     // all black
        // Completes the pending write, so that the sticker handed out next can find the painted
        // picture.
        visit.App.Files.Finish();
        var face = visit.App.Scenes.Find<PlaysetHost>()!.HandOut(Yard.Zebra, Vector3.Zero)!.MeshRenderer.Materials[StickerController.FaceSlot]!;
        // The saved picture is 64 pixels wide, so this width shows that it has arrived on the
        // face.
        visit.Until(() => face.MainTexture!.Width == 64);
        visit.Seconds(1);
        using var seen = new RenderTexture(screen.Gpu, 64, 64);
        seen.Copy(face.MainTexture!);
        // The saved picture was black throughout, so white this near the corner means that the
        // paint outside the sticker's outline was dropped.
        Assert.Equal(Color.White, seen.Read().GetPixel(2, 2));
    }

    [Fact]
    public void On_the_way_home_no_finger_goes_on_and_no_sticker_leads_to_colouring()
    {
        using var visit = new Visit(Visit.Savanna);
        visit.App.Touches.Down(0, visit.App.Screen.Size / 2);
        visit.Step();
        // From here the playset is being left. The finger that is still down has to be forgotten
        // without being lifted, and the request to edit a sticker must send no message.
        visit.App.Scenes.Find<PlaysetMenuController>()!.OnBackButton();
        visit.App.Scenes.Find<StickerSelectMenuController>()!.OnSceneStickerEditTap(Yard.Zebra);
        visit.Step(2);
        Assert.Equal(0, visit.App.Touches.Count);
        Assert.Null(MessagingManagerHelper.TryGetMessageAndClear<ColoringNavigationBroadcast>(ColoringNavigationBroadcast.channel));
    }

    [Fact]
    public void Two_fingers_on_both_ways_home_go_there_once()
    {
        using var visit = new Visit(Visit.Savanna);
        // Both fingers go down and up without a step in between, so the two buttons are pressed
        // before either can lead away.
        foreach (var (finger, button) in new[] { (2, "BackButton"), (3, "ColoringMenuButton") })
        {
            var place = visit.App.Screen.PlaceOf(visit[button]);
            visit.App.Touches.Down(finger, place);
            visit.App.Touches.Up(finger, place);
        }
        visit.Step(3);
        Assert.Equal([true, false], Enumerable.Range(0, 2)
            .Select(_ => MessagingManagerHelper.DequeueMessage<MenuStateBroadcast>(MenuStateBroadcast.channel) != null));
    }

    /// <summary>
    /// Zero, one and two steps put the key press at different moments of the scene's start, while
    /// the change that led here may not be over. Going home must still clear the transition panel.
    /// </summary>
    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    [InlineData(2)]
    public void The_back_key_in_the_very_first_steps_leads_home(int steps)
    {
        using var visit = new Visit("ShowRoom");
        UIManagerService.Instance.Show(Visit.Savanna, UITransition.DefaultCrossFade);
        visit.Until(() => visit.App.Scenes.Active.Name == Visit.Savanna);
        visit.Step(steps);
        visit.App.Keys.Press(Key.Escape, control: false, shift: false);
        visit.Seconds(2);
        Assert.Equal("SCN_MainMenu", visit.App.Scenes.Active.Name);
        Assert.Null(visit.App.Scenes.FindObject("TransitionPanel"));
        Assert.Null(PlaysetSaveManager.Instance.currentSave);       // it would keep the stage in memory
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_scene_for_all_playsets_builds_the_one_that_was_chosen(bool fromColouring)
    {
        using var visit = new Visit("ShowRoom");
        var left = new Vector3(3, 1, -8);
        if (fromColouring)
        {
            // Has to be queued before the scene is entered, since the host looks for it on arrival
            // to tell a return from colouring and to put the camera back.
            MessagingManager.Instance.QueueMessage(CameraPositionBroadcast.channel, new CameraPositionBroadcast { cameraPosition = left });
        }
        visit.Enter("princesses.Pack1.Playsets.sennets_castle");
        var host = visit.App.Scenes.Find<PlaysetController>()!;
        Assert.Equal((fromColouring, "princesses.Pack1.Playsets.sennets_castle"), (host.returnedFromColoring, host.PlaysetId));
        if (fromColouring)
        {
            Assert.Equal(left.X, Camera.Main!.Transform.Position.X, .01f);
            return;
        }
        // Dragging a card of this playset out of the side bar shows that its own stickers were
        // built, and that one drag creates one sticker.
        var heard = new List<string>();
        host.StickerCreated.AddListener(sticker => heard.Add(sticker.StickerData.StickerID));
        visit.Drag(visit.App.Screen.PlaceOf(visit["Card_princesses.Pack1.sennet"]), new Vector2(500, 80));
        Assert.Equal(["princesses.Pack1.sennet"], heard);
    }

    [Fact]
    public void Whoever_comes_back_from_the_clothes_hears_the_song_of_the_playset()
    {
        using var visit = new Visit("ShowRoom");
        string scene = WayToPlayset.Queue(OrvaneDataService.Instance.GetPlaysetData("hivern.Pack1.Playsets.mistwold")!);
        // The menu music starts after the way is queued, so the playset's song has to replace it
        // on arrival.
        AudioManagementService.Instance.PlayMusic(UIController.MainMenuMusic);
        visit.App.Scenes.Load(scene);
        visit.Seconds(1);
        Assert.Equal("mistwold", AudioManagementService.Instance.GetCurrentPersistentSource()!.Clip!.Name);
    }

    /// <summary>
    /// The first template breaks off inside its opening tag and cannot be parsed. The second comes
    /// later in the list, so finding it shows that reading went on after the failure.
    /// </summary>
    [Fact]
    public void A_prop_that_cannot_be_read_is_missing_and_all_else_is_there()
    {
        using var visit = new Visit("ShowRoom") { Expected = ["Torn.xml"] };
        string file = Path.GetTempFileName();
        AssetPack.Write(file, [
            ("Data/yard/Props.xml", "<InteractableTemplates templates=\"Templates/yard/Torn; Templates/yard/Whole\" />"u8.ToArray()),
            ("Templates/yard/Torn.xml", "<Object"u8.ToArray()),
            ("Templates/yard/Whole.xml", "<Object />"u8.ToArray())]);
        // The bundle is named after the last part of the playset's id, a.b.yard.
        visit.App.Assets.Bundles.Add("yard", AssetPack.Open(file));
        new SceneObject("Host")
            .Add(new PlaysetSceneController { ownRecord = new PlaysetAssetData { playsetID = "a.b.yard", interactableTemplates = "Data/yard/Props" } });
        visit.Step(2);
        Assert.NotNull(visit.App.Scenes.FindObject("Whole"));
        Assert.NotNull(PlaysetSaveManager.Instance.currentSave);
        File.Delete(file);
    }

    /// <summary>
    /// The id matches no known playset and has the form of a relative path, so no save may be
    /// opened under it.
    /// </summary>
    [Fact]
    public void A_host_whose_playset_nobody_knows_opens_no_save_and_leads_home()
    {
        using var visit = new Visit("ShowRoom") { Expected = ["../nowhere"] };
        new SceneObject("Host").Add(new PlaysetSceneController { templateId = "../nowhere" });
        visit.Until(() => visit.App.Scenes.Active.Name == "SCN_MainMenu");
        Assert.Null(PlaysetSaveManager.Instance.currentSave);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_playset_waits_for_its_second_scene_and_the_child_goes_home_when_that_does_not_come(bool comes)
    {
        using var visit = new Visit(SceneNames.MainMenu) { Expected = ["with errorHill", "Showing error"] };
        var store = new SceneStore();
        ServiceContainer.AddService<IAssetBundleManager>(store);
        // The last part of the id, hill, gives the name of the bundle that is asked for,
        // playset_hill_scene.
        var host = new SceneObject("Host")
            .Add(new PlaysetSceneController { ownRecord = new PlaysetAssetData { playsetID = "a.b.hill", HasAddonScene = true } });
        visit.Step(2);
        // Stands for an object that came with the second scene: it is neither awoken nor started
        // while the answer is outstanding.
        var prop = new SceneObject("Prop of the second scene").Add<CountedProp>();
        Assert.Equal(("playset_hill_scene", 0, 0), (store.Asked, prop.Awoken, prop.Started));

        // No step follows before the counts are read, so a good answer must wake and start the
        // prop within this call. A bad one leaves it untouched, and the host is gone once the
        // child is home.
        store.Answer!(comes, "Hill");
        Assert.Equal(comes ? (1, 1) : (0, 0), (prop.Awoken, prop.Started));
        visit.Seconds(3);
        Assert.Equal(comes, host.IsAlive);
    }

    [Fact]
    public void The_curtain_opens_when_a_link_leads_away_before_the_second_scene_has_come()
    {
        using var visit = new Visit(SceneNames.MainMenu);
        // This store never answers, so the playset stays waiting and only the link can end it.
        ServiceContainer.AddService<IAssetBundleManager>(new SceneStore());
        new SceneObject("Host").Add(new PlaysetSceneController { ownRecord = new PlaysetAssetData { playsetID = "a.b.hill", HasAddonScene = true } });
        visit.Step(2);
        visit.App.OpenLink("orvane://open?scope=content&content_id=cat_brevind_forest");
        visit.Seconds(1);
        visit.Until(() => visit.App.Scenes.FindObject("TransitionPanel") == null);
        visit.Until(() => visit.App.Scenes.Find<Orvane.Menus.HubScreen>() != null);
    }

    /// <summary>
    /// Keeps the request and its callback instead of loading anything, which lets a test choose
    /// when and how the load ends, or leave it open.
    /// </summary>
    sealed class SceneStore : IAssetBundleManager
    {
        public string Asked = "";
        public Action<bool, string>? Answer;
        public void LoadSceneAsync(string assetBundleName, SceneLoadMode sceneLoadMode, Action<bool, string>? onComplete) =>
            (Asked, Answer) = (assetBundleName, onComplete);
    }

    /// <summary>
    /// Counts its calls, so that a prop woken twice is noticed as well as one never woken.
    /// </summary>
    sealed class CountedProp : Component, IInteractable
    {
        public int Awoken, Started;
        public void OnAwake() => Awoken++;
        public void OnStart() => Started++;
    }
}
