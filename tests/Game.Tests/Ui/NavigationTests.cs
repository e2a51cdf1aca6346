/*
 * Moves between scenes with the navigation service and checks what survives a change, how long the
 * panel covers it and where the back key leads. Start replaces the templates and scenes with
 * nearly empty ones, lists the scenes, and opens the main menu with both services in place. From
 * there the tests count single steps, because the order of loading, uncovering and passing on the
 * key is what they are about.
 */
namespace Game.Tests.Ui;

public class NavigationTests
{
    [Fact]
    public void A_scene_takes_what_the_last_one_left_for_it()
    {
        using var test = Start();
        // Queued before the change and taken out after it, so the message has to outlast the scene
        // that sent it. Taking it out must also empty the channel.
        MessagingManager.Instance.QueueMessage(MenuStateBroadcast.channel,
            new MenuStateBroadcast { targetMenuState = UIMenuStates.MenuState.MainGalleryMenu });
        UIManagerService.Instance.Show("SCN_Painting", UITransition.DefaultQuick);
        test.Step();
        Assert.Equal("SCN_Painting", test.App.Scenes.Active.Name);
        Assert.Equal(UIMenuStates.MenuState.MainGalleryMenu,
            MessagingManagerHelper.DequeueMessage<MenuStateBroadcast>(MenuStateBroadcast.channel)?.targetMenuState);
        Assert.False(MessagingManager.Instance.HasQueueItems(MenuStateBroadcast.channel));
    }

    [Fact]
    public void The_panel_covers_the_change_and_the_back_key_waits_for_its_end()
    {
        using var test = Start();
        var listener = new Listener();
        OrvaneHardwareButtonService.Instance.PushListener(listener);
        UIManagerService.Instance.Show("SCN_Painting", UITransition.DefaultCrossFade);
        Assert.True(IsCovered());
        // Pressed after Show, so the key falls into the change: the listener must hear nothing
        // although the new scene is already active.
        test.Press(Key.Escape);
        test.Step();
        Assert.Equal("SCN_Painting", test.App.Scenes.Active.Name);
        Assert.Equal(0, listener.Heard);

        test.Step(2);           // the load is seen finished, and all pictures are there
        Assert.True(IsCovered());
        test.Step();
        Assert.False(IsCovered());

        // Pushed anew, as a screen of the new scene would do it. One waiting press must then give
        // one call.
        OrvaneHardwareButtonService.Instance.PushListener(listener);
        test.Step();
        Assert.Equal(1, listener.Heard);            // the press has waited for the new scene

        bool IsCovered() => test.App.Scenes.FindObject("TransitionPanel") != null;
    }

    [Fact]
    public void The_loading_view_stays_until_it_is_dismissed()
    {
        using var test = Start();
        UIManagerService.Instance.ShowLoadingView();
        UIManagerService.Instance.Show("SCN_Painting", UITransition.DefaultCrossFade);
        // Without the loading view the panel is gone after four steps, as the test above counts,
        // so after five it is the loading view that holds it.
        test.Step(5);
        Assert.NotNull(test.App.Scenes.FindObject("TransitionPanel"));
        UIManagerService.Instance.DismissLoadingView();
        // No step comes before this, so the dismissal itself has to remove the panel.
        Assert.Null(test.App.Scenes.FindObject("TransitionPanel"));
    }

    /// <summary>
    /// The splash scene is in the build list and is refused all the same. The other two differ from
    /// a listed name by case or by a path, so a name has to match exactly.
    /// </summary>
    [Theory]
    [InlineData("SCN_Splash")]
    [InlineData("scn_painting")]
    [InlineData("Scenes/SCN_Painting")]
    public void What_is_no_scene_changes_nothing(string name)
    {
        using var test = Start();
        UIManagerService.Instance.Show(name, UITransition.DefaultQuick);
        test.Step();
        Assert.Equal("SCN_MainMenu", test.App.Scenes.Active.Name);
        // The complaint is followed by the scenes on offer, without the splash scene. The second
        // condition of the filter catches the name in lower case, which "SCN_" would miss.
        Assert.Equal([$"The Scene [{name}] does not exist", "- SCN_MainMenu", "- SCN_Painting"],
            test.Complaints.Where(c => c.Contains("SCN_") || c.Contains(name)));
    }

    [Fact]
    public void Back_leads_the_way_that_was_come_and_then_out()
    {
        using var test = Start();
        var navigation = UIManagerService.Instance;
        navigation.Show("SCN_Painting", UITransition.DefaultQuick);
        test.Step();
        navigation.BackButton();
        test.Step();
        Assert.Equal("SCN_MainMenu", test.App.Scenes.Active.Name);
        Assert.False(test.App.IsQuitting);
        // The first step back used up the way that was come, so this one quits, and does so inside
        // the call.
        navigation.BackButton();
        Assert.True(test.App.IsQuitting);
    }

    /// <summary>A panel without a curtain, so that the steps can be counted.</summary>
    static TestApp Start()
    {
        var test = new TestApp(GameTypes.Register, content:
        [
            ("Templates/BackButtonUI.xml", """<Rect><Canvas /><Rect Name="TransitionPanel" /></Rect>"""), ("Templates/SkipButtonUI.xml", "<Rect><Canvas /></Rect>"),
            ("Scenes/SCN_Splash.xml", "<Scene/>"), ("Scenes/SCN_MainMenu.xml", "<Scene/>"), ("Scenes/SCN_Painting.xml", "<Scene/>"),
        ]);
        test.App.Scenes.BuildList = ["SCN_Splash", "SCN_MainMenu", "SCN_Painting"];
        ServiceContainer.AddService<IHardwareButtonService>(OrvaneHardwareButtonService.Instance);
        // Touched before the first scene opens, so that the service is there when the main menu
        // becomes active.
        _ = UIManagerService.Instance;
        test.Open("SCN_MainMenu");
        return test;
    }

    sealed class Listener : IHardwareButtonListener
    {
        public int Heard { get; private set; }
        public void BackButton() => Heard++;
    }
}
