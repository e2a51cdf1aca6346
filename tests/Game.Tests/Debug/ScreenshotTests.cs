/*
 * Checks the screenshot tools: stopping and slowing the scenes, hiding the interface, and taking a
 * picture. A counter in the scene shows how much time the components really get while the app
 * itself goes on stepping. The constructor opens the tools over a scene, and each test calls them
 * and then steps the app so that they take effect.
 */
namespace Game.Tests.Debug;

public sealed class ScreenshotTests : IDisposable
{
    readonly TestApp test = new(_ => GameTypes.Register(new TypeRegistry()), null, TestApp.BuiltIn);
    readonly ScreenshotUtility tools;
    readonly Counter scenery;

    public ScreenshotTests()
    {
        test.App.Scenes.Unload(test.App.Scenes.Active);
        test.Open("SCN_SplashHalcyra");
        scenery = new SceneObject("Scenery").Add<Counter>();
        Orvane.Debugging.TesterTools.Screenshots();
        tools = test.App.Scenes.Find<ScreenshotUtility>()!;
        test.Step(2);
    }

    public void Dispose() => test.Dispose();

    [Fact]
    public void The_scenes_stand_still_go_on_by_ten_frames_and_crawl()
    {
        // The first call only stops the scenes. The second lets ten frames through and stops them
        // again, so 30 steps give 10 ticks.
        tools.FreezeStep();
        test.Step();
        Assert.Equal(0, Passed(60));
        tools.FreezeStep();
        Assert.Equal(10, Passed(30));
        tools.EnableSlowPlayback();
        // Slow playback is a tenth of the speed: 60 steps give 6 ticks.
        Assert.Equal(6, Passed(60));
        tools.EnableDefaultPlayback();
        Assert.Equal(60, Passed(60));
        tools.EnableFreeze();
        tools.Object.Destroy();
        test.Step();
        Assert.Equal(60, Passed(60));           // nobody could set the time going again
    }

    [Fact]
    public void Only_one_picture_at_a_time_is_taken_and_the_interface_comes_back_as_it_was()
    {
        var sheet = new SceneObject("Sheet", rect: true).Add<Canvas>();
        var hidden = new SceneObject("Hidden", rect: true).Add<Canvas>();
        // Switched off beforehand, to see that showing the interface again does not switch on what
        // was off before.
        hidden.Enabled = false;
        tools.ToggleAppUiVisibility();
        Assert.False(sheet.Enabled);
        Assert.True(tools.DebugCanvas!.Enabled);
        tools.ToggleAppUiVisibility();
        Assert.Equal((true, false), (sheet.Enabled, hidden.Enabled));
        tools.CaptureScreenshot();
        // Asked for while the first picture is still being taken, so it is refused with a
        // complaint and the count below stays at 1.
        tools.CaptureScreenshot();
        Assert.Contains(test.Complaints, line => line.Contains("already in progress"));
        // Time enough for the picture to be finished and the tools' own canvas to return. The
        // picture is counted although saving it failed.
        test.Seconds(6);
        Assert.Contains("Failed to save file!", test.Complaints);       // a test has no window
        Assert.Equal((1, true), (ScreenshotSaveUtility.SavedScreenshotCount, tools.DebugCanvas.Enabled));
    }

    /// <summary>
    /// Counts ticks of the scenery and not steps of the app; the two differ while time is stopped
    /// or slowed.
    /// </summary>
    int Passed(int steps)
    {
        int before = scenery.Ticks;
        test.Step(steps);
        return scenery.Ticks - before;
    }

    sealed class Counter : Component
    {
        public int Ticks;
        protected override void OnTick() => Ticks++;
    }
}
