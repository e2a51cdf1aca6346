/*
 * Shows and hides menu panels over time and checks when they are active and which of them hears
 * the back key. The nested Panel counts its activations and back presses. Start opens an empty
 * scene, registers the button service and makes two inactive panels, so that ShowMenu is what
 * wakes them.
 */
namespace Game.Tests.Ui;

public class MenuControllerTests
{
    sealed class Panel : MenuController
    {
        public int Back { get; private set; }
        public int Activated { get; private set; }
        public override void BackButton() => Back++;
        protected override void OnActivate() => Activated++;
    }

    [Fact]
    public void A_panel_that_comes_back_while_it_is_going_stays()
    {
        using var test = Start(out var panel, out _);
        panel.ShowMenu(0);
        // This hide takes a second and is interrupted halfway. The two seconds that follow would
        // expose it if it still ran on.
        panel.HideMenu(1);
        test.Seconds(.5);
        panel.ShowMenu(0);
        test.Seconds(2);
        Assert.True(panel.IsActive);
        Assert.Equal(2, panel.Activated);       // it began anew

        panel.HideMenu(0);
        Assert.True(panel.IsActive);            // never inside the call
        test.Step(2);
        Assert.False(panel.IsActive);
    }

    [Fact]
    public void Only_the_panel_on_top_hears_the_back_key()
    {
        using var test = Start(out var below, out var above);
        below.ShowMenu(0);
        above.ShowMenu(0);
        PressBack();
        // The panel gives up the back key at the start of its second, not at the end, so the next
        // press already goes to the one below.
        above.HideMenu(1);
        PressBack();
        Assert.Equal((1, 1), (below.Back, above.Back));

        below.HideMenu(0);
        below.HideMenu(0);                      // one too many: it is told, and the panel goes all the same
        Assert.Contains("HardwareButtonService::PopListener - No listeners reside in the stack.", test.Complaints);

        void PressBack()
        {
            test.Press(Key.Escape);
            test.Step();
        }
    }

    static TestApp Start(out Panel first, out Panel second)
    {
        var test = new TestApp(content: ("Scenes/A.xml", "<Scene/>"));
        test.Open("A");
        ServiceContainer.AddService<IHardwareButtonService>(OrvaneHardwareButtonService.Instance);
        (first, second) = (Make(), Make());
        return test;

        static Panel Make()
        {
            var panel = new SceneObject("Panel") { ActiveSelf = false }.Add<Panel>();
            return panel;
        }
    }
}
