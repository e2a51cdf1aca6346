/*
 * Checks how event slots call their listeners: in which order, what happens when the list changes
 * during a call, how content connects an event to a method, and what becomes of listeners whose
 * component is destroyed. The first two tests use bare slots and a list of calls. The others load
 * a small scene in a test program with the Bell component, which has both an event to trigger and
 * a method that counts.
 */
namespace Game.Tests.Core;

public class EventSlotTests
{
    [Fact]
    public void Listeners_without_arguments_run_first_each_group_in_its_order()
    {
        var calls = new List<string>();
        var slot = new EventSlot<int>();
        Action twice = () => calls.Add("b");
        slot.AddListener(n => calls.Add($"x{n}"));
        slot.AddListener(() => calls.Add("a"));
        slot.AddListener(twice);
        slot.AddListener(twice);
        // Takes off one of the two registrations, so "b" is heard once. Removing a listener that
        // was never added is no error.
        slot.RemoveListener(twice);
        slot.RemoveListener(() => calls.Add("never added"));
        slot.Trigger(5);
        // The listener with an argument comes last although it was added first.
        Assert.Equal(["a", "b", "x5"], calls);
    }

    [Fact]
    public void Listeners_may_come_and_go_while_the_event_runs()
    {
        var calls = new List<string>();
        var slot = new EventSlot();
        Action? leaver = null;
        leaver = () => { calls.Add("leaver"); slot.RemoveListener(leaver!); };
        slot.AddListener(leaver);
        slot.AddListener(() => calls.Add("misses one round"));
        slot.AddListener(() => slot.AddListener(() => calls.Add("late")));
        slot.Trigger();
        // When the leaver removes itself, the next listener moves into its place and is passed
        // over in this round. One added at the end during the round is still reached.
        Assert.Equal(["leaver", "late"], calls);
        calls.Clear();
        slot.Trigger();
        // The second round adds another "late" before the end is reached, so it is heard twice.
        Assert.Equal(["misses one round", "late", "late"], calls);
    }

    public sealed class Bell : Component
    {
        public readonly EventSlot<int> Rung = new();
        public int Heard;
        public void Hear() => Heard++;
    }

    [Fact]
    public void Content_wires_an_event_to_an_operation()
    {
        // "/Tower.Hear" names the target by object path and method. Hear takes no argument
        // although the event carries an int.
        using var test = new TestApp(types => types.Add<Bell>(), content: ("Scenes/Yard.xml", """
            <Scene>
              <Object Name="Rope"><Bell Rung="/Tower.Hear" /></Object>
              <Object Name="Tower"><Bell /></Object>
            </Scene>
            """));
        test.Open("Yard");
        test.App.Scenes.FindObject("Rope")!.Get<Bell>()!.Rung.Trigger(1);
        Assert.Equal(1, test.App.Scenes.FindObject("Tower")!.Get<Bell>()!.Heard);
    }

    [Fact]
    public void A_component_that_is_gone_hears_nothing()
    {
        using var test = new TestApp(types => types.Add<Bell>(), content: ("Scenes/Yard.xml", "<Scene><Object Name=\"Tower\"><Bell /></Object></Scene>"));
        test.Open("Yard");
        var tower = test.App.Scenes.FindObject("Tower")!;
        var bell = tower.Get<Bell>()!;
        var rope = new EventSlot<int>();
        int others = 0;
        rope.AddListener(bell.Hear);
        rope.AddListener(_ => others++);
        rope.Trigger(1);
        tower.Destroy();
        // After this step the destroyed bell stays at one call, while the other listener of the
        // same slot goes on to two.
        test.Step();
        rope.Trigger(1);
        Assert.Equal((1, 2), (bell.Heard, others));
    }
}
