/*
 * Starts the whole program through GameLoader with some of its files replaced, and checks which
 * services come up, that the splash still leads to the main menu, and that the staging console
 * works. Start builds the app and then runs the loader, and Deployed supplies the configuration
 * that names the kind of build. The loader runs in steps, so a damaged file decides which services
 * exist afterwards.
 */
using Wrenfield.LogUtilities;

namespace Game.Tests.Start;

public class GameLoaderTests
{
    /// <summary>
    /// An empty name counts as staging, and upper or lower case makes no difference to the tools in
    /// the list below.
    /// </summary>
    [Theory]
    [InlineData("Staging", true)]
    [InlineData("", true)]
    [InlineData("production", false)]
    public void All_services_start_and_only_staging_builds_have_the_console(string deployment, bool staging)
    {
        using var app = Start(Deployed(deployment));
        Assert.NotNull(GetService<IOrvaneDataService>());
        Assert.Equal(staging, ConsoleView.Instance != null);
        bool[] tools =
        [
            ServiceContainer.HasService<IEngineLogFileWriter>(),
            ServiceContainer.HasService<IEngineServiceLoggerBuilder>(), ServiceContainer.HasService<IWebServiceContainer>(),
            File.Exists(Path.Combine(app.Folder, "Log.txt")), DebugServiceContainer.IsInitialized, FrameCountProvider.Instance != null, app.App.Scenes.Find<RuntimeSceneValidator>() != null,
        ];
        Assert.All(tools, there => Assert.Equal(staging, there));
        Assert.Equal(deployment == "", app.App.Scenes.Find<CheatConsoleService>() != null);      // it takes the name to the letter
        Assert.Equal(staging ? 1 : 0, app.Complaints.Count());      // the warning that it is one
    }

    [Fact]
    public void A_step_that_fails_is_named_the_later_ones_are_skipped_and_the_splash_still_runs()
    {
        // The broken console template makes the diagnostics step fail. The configuration service
        // comes before it and is there; remote configuration and data service come later and are
        // missing.
        using var app = Start(Deployed("staging"), ("Templates/ConsoleView.xml", "<Rect"), ("Scenes/SCN_MainMenu.xml", "<Scene />"));
        Assert.Contains(app.Complaints, line => line.Contains("the step 'staging diagnostics' failed"));
        Assert.NotNull(GetService<IConfigurationService>());
        Assert.Null(GetService<IRemoteConfig>());
        Assert.Null(GetService<IOrvaneDataService>());
        app.Open(GameLoader.FirstScene);
        // The splash lasts five seconds, so this looks just after its end.
        app.Seconds(5.2);
        Assert.Equal("SCN_MainMenu", app.App.Scenes.Active.Name);
    }

    [Theory]
    [InlineData("Data/Config/AppConfig.xml")]
    [InlineData("Audio/MainMixer.xml")]
    [InlineData("Templates/ConsoleView.xml")]
    [InlineData("Data/DefaultUnlocks.xml")]
    [InlineData("Data/Catalogue/Manifests/StickerManifestData.xml")]
    public void Whatever_is_damaged_the_splash_leads_home(string file)
    {
        // When the damaged file is the configuration itself, two entries share one path.
        // DistinctBy keeps the first, so the broken text wins over the deployment.
        using var app = Start([.. new[] { (file, "<Broken"), Deployed("staging") }.DistinctBy(content => content.Item1)]);
        app.App.Scenes.Load(GameLoader.FirstScene);
        app.Seconds(5.5);
        Assert.Equal("SCN_MainMenu", app.App.Scenes.Active.Name);
        app.Seconds(3);
        // The button shows that the menu has really been built, which the name of the active scene
        // alone would not.
        Assert.NotNull(app.App.Scenes.FindObject("PlayButton"));
    }

    /// <summary>
    /// The last number is the time on the clock at which the splash ends. One touch at 1.0 brings
    /// the first scene from 5 down to 2.5, and two touches bring the second from 11 only to 8.
    /// </summary>
    [Theory]
    [InlineData("SCN_SplashWrenfield", new double[0], 5)]
    [InlineData("SCN_SplashWrenfield", new[] { 1.0 }, 2.5)]
    [InlineData("SCN_SplashHalcyra", new double[0], 11)]
    [InlineData("SCN_SplashHalcyra", new[] { 1.0, 1.0 }, 8)]        // two quick touches skip one card
    public void A_splash_leads_home_and_sooner_when_it_is_touched(string scene, double[] touches, double seconds)
    {
        using var app = Start(("Scenes/SCN_MainMenu.xml", "<Scene />"));
        app.Open(scene);
        foreach (double time in touches)
        {
            // The touches are given as times on the clock, so the time already gone is taken off.
            // For the second 1.0 nothing is left to wait, and the touch follows one step after the
            // first.
            app.Seconds(time - app.App.Clock.Time);
            app.App.Keys.PressButton();
            app.Step();
        }
        // The change is caught between 0.2 seconds before and 0.2 after: for 5 the splash must
        // still stand at 4.8 and the menu at 5.2.
        app.Seconds(seconds - 0.2 - app.App.Clock.Time);
        Assert.Equal(scene, app.App.Scenes.Active.Name);
        app.Seconds(0.4);
        Assert.Equal("SCN_MainMenu", app.App.Scenes.Active.Name);
    }

    /// <summary>
    /// Both bounds are excluded, so 1.0 and 2.0 themselves are not called back. 1.0.0 ranks above
    /// 1.0, as in System.Version, where a missing part is lower than zero. A bound that is no
    /// version calls nothing back.
    /// </summary>
    [Theory]
    [InlineData("1.0", "2.0", "1.5", true)]
    [InlineData("1.0", "2.0", "1.0.0", true)]
    [InlineData("1.0", "2.0", "1.0", false)]
    [InlineData("1.0", "2.0", "2.0", false)]
    [InlineData("soon", "2.0", "1.5", false)]
    public void Versions_that_are_called_back(string min, string max, string version, bool called) =>
        Assert.Equal(called, KillSwitch.VersionChecker(min, max, version));

    [Fact]
    public void The_console_completes_a_word_as_far_as_it_is_clear_and_runs_it()
    {
        using var app = Start(Deployed("staging"));
        app.Open(GameLoader.FirstScene);
        var console = ConsoleView.Instance!;
        Type("", Key.F12);
        // Tab fills in only what all matching commands share and leaves the rest to be typed, so
        // the next text continues it to "remote_cfg_add lamps 3".
        Type("REM", Key.Tab);
        Assert.Equal("remote_cfg_", console.input!.Value);
        Type("add lamps 3", Key.Enter);
        Assert.True(GetService<IRemoteConfig>()!.TryGetValue("lamps", out int lamps) && lamps == 3);
        Type("clear", Key.Enter);
        Type("about", Key.Enter);
        Assert.Contains("App.Deployment: staging", console.output!.Value);

        void Type(string text, Key key)
        {
            // The text gets a step of its own before the key is pressed, so that the key finds it
            // in the input.
            app.App.Keys.Type(text);
            app.Step();
            app.Press(key);
            app.Step(2);
        }
    }

    /// <summary>
    /// This replaces the program's whole configuration file with one that has a single entry.
    /// </summary>
    static (string, string) Deployed(string target) =>
        ("Data/Config/AppConfig.xml", $"""<Configuration><Meta Key="App.Deployment" Value="{target}" /></Configuration>""");

    /// <summary>The program with its own content, but for some files.</summary>
    static TestApp Start(params (string Path, string Text)[] instead)
    {
        // The content must be in place before the loader runs, since its steps read from it.
        var app = new TestApp(_ => GameTypes.Register(new TypeRegistry()), null, TestApp.BuiltInWith(instead));
        GameLoader.InitializeGameLoader();
        return app;
    }
}
