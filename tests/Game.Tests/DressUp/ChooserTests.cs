/*
 * Walks through the chooser from themes to characters to clothes and back out to the screen that
 * holds it. Each case may queue a broadcast, opens the scene, plays its steps as taps or Escape,
 * and then compares the panel that is left with the expected name. OlderScreen stands around the
 * chooser and records when a step back reaches it.
 */
namespace Game.Tests.DressUp;

/// <summary>The older way to the clothes, on a screen of its own.</summary>
public sealed class ChooserTests()
    : ProgramTests(TestApp.BuiltInWith(("scenes/OlderScreen.xml", Scene)), types: types => GameTypes.Register(types).Add<ChooserTests.OlderScreen>())
{
    const string Scene = """
        <Scene>
          <Rect Id="home">
            <Canvas /><OlderScreen />
            <Instance Template="Templates/DressUp/Chooser">
              <DressUpSelectMenuController canvasController="#home" />
              <Part Path="Clothes"><ClothesMenuController stickerUnlockedOverlay="#reward" /></Part>
            </Instance>
          </Rect>
          <Instance Template="Templates/Reward/RewardOverlay" Id="reward" />
        </Scene>
        """;

    /// <summary>
    /// A number in the steps is a place among the buttons then in the scene, so "2 1 back 0" takes
    /// the third theme, its second character, goes back and takes the first. An asked variant skips
    /// to the clothes, and 99, which matches none, shows no panel.
    /// </summary>
    [Theory]
    [InlineData(null, "", "Themes")]
    [InlineData(null, "1", "Characters")]
    [InlineData(null, "1 0", "Clothes hivern")]
    [InlineData(null, "2 1 back", "Characters")]
    [InlineData(null, "2 1 back 0", "Clothes zorbo")]
    [InlineData(null, "0 back 2 0 back back back", "left")]
    [InlineData(4, "", "Clothes bramble")]
    [InlineData(4, "back", "Characters")]
    [InlineData(4, "back back", "left")]
    [InlineData(99, "", "")]
    public void Each_choice_leads_on_and_back_leads_back(int? asked, string steps, string shown)
    {
        if (asked is { } variant)
        {
            MessagingManager.Instance.QueueMessage(DressupMenuBroadcast.channel, new DressupMenuBroadcast { CharacterVariantIndex = variant });
        }
        test.Open("OlderScreen");
        var chooser = test.App.Scenes.Find<DressUpSelectMenuController>()!;
        chooser.ShowMenu(0);
        test.Seconds(.5);
        foreach (string step in steps.Split(' ', StringSplitOptions.RemoveEmptyEntries))
        {
            if (step == "back")
            {
                test.Press(Key.Escape);
            }
            else
            {
                test.Tap(test.App.Scenes.FindAll<Component>()
                    .Where(button => button is DressUpPortalButton or DressUpCharacterCircleIcon).ElementAt(int.Parse(step)).Object);
            }
            test.Seconds(1.5);
        }
        // The chooser is a MenuController too and is left out. Names are joined, so two panels at
        // once would fail the comparison.
        string view = string.Join(' ', test.App.Scenes.FindAll<MenuController>().Where(panel => panel != chooser).Select(panel => panel.Object.Name));
        // The middle part of the key names the character: "zorbo.blip.body" gives "blip".
        string who = view == "Clothes" ? " " + test.App.Scenes.Find<ClothesMenuController>()!.characterGroup.Body.stickerID.Split('.')[1] : "";
        Assert.Equal(shown, test.App.Scenes.Find<OlderScreen>()!.WasLeft ? "left" : view + who);
    }

    /// <summary>
    /// The scene text names this type, so the constructor above has to register it before the scene
    /// is read.
    /// </summary>
    public sealed class OlderScreen : CanvasController
    {
        public bool WasLeft { get; private set; }
        public override void ShowMenu(UIMenuStates.MenuState newTargetState, bool immediate = false) { }
        public override void OnBack() => WasLeft = true;
    }
}
