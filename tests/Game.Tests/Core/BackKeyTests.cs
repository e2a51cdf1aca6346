/*
 * Checks who hears the back key when several listeners are stacked, for two services with
 * different rules. The first skips destroyed listeners, forgets those of a scene that was left and
 * pops its top whoever is named. The second refuses to pop when the named listener is not on top.
 */
namespace Game.Tests.Core;

public class BackKeyTests
{
    sealed class Panel(List<string> closed) : Component, IHardwareButtonListener
    {
        public void BackButton() => closed.Add(Object.Name);
    }

    [Fact]
    public void Only_the_top_of_the_living_gets_the_back_key()
    {
        using var test = new TestApp(content: [("Scenes/A.xml", "<Scene/>"), ("Scenes/B.xml", "<Scene/>")]);
        test.Open("A");
        var closed = new List<string>();
        var service = OrvaneHardwareButtonService.Instance;
        var (menu, dialog, gone) = (Open("menu"), Open("dialog"), Open("gone"));

        gone.Object.Destroy();
        // Lets the destruction take effect, so that the press passes over the dead top and reaches
        // the dialog.
        test.Step();
        PressBack();
        service.PopListener(menu);                  // takes the top one off, whoever is named
        PressBack();
        Assert.Equal(["dialog", "menu"], closed);

        // A new scene leaves no listener behind: the press adds nothing, and popping finds an
        // empty stack.
        test.Open("B");
        PressBack();
        Assert.Equal(2, closed.Count);
        Assert.Throws<InvalidOperationException>(() => service.PopListener(dialog));

        Panel Open(string name)
        {
            var panel = (Panel)new SceneObject(name).Add(new Panel(closed));
            service.PushListener(panel);
            return panel;
        }

        void PressBack()
        {
            test.Press(Key.Escape);
            test.Step(2);
        }
    }

    [Fact]
    public void The_strict_stack_names_who_takes_off_another()
    {
        using var test = new TestApp();
        var (menu, dialog) = (new Panel([]), new Panel([]));
        HardwareButtonService.Instance.PushListener(menu);
        HardwareButtonService.Instance.PushListener(dialog);
        Assert.Contains("is not the same parameter object",
            Assert.Throws<InvalidOperationException>(() => HardwareButtonService.Instance.PopListener(menu)).Message);
        // The refused call has still taken the dialog off, so the menu is on top now and can be
        // popped.
        HardwareButtonService.Instance.PopListener(menu);
    }
}
