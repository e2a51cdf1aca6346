/*
 * Checks when and in what order the app calls the hooks of components as scenes open, change,
 * switch off and end. The scenes are small texts whose objects carry a Diary. A test opens one,
 * often empties the notes with Diary.Read, does one thing and compares what was written since.
 * Hooks that wait for a step show up only after test.Step.
 */
namespace EngineTests;

public sealed class HookTests : IDisposable
{
    /// <summary>
    /// "b" throws in its create hook, "off" starts inactive, and "end" comes last so that the
    /// others can show whether they already see it.
    /// </summary>
    const string yard = """
        <Scene>
          <Object Name="a"><Diary /><Object Name="a1"><Diary /></Object></Object>
          <Object Name="b"><Diary Fails="create" /></Object>
          <Object Name="off" Active="false"><Diary /></Object>
          <Object Name="end"><Latecomer /></Object>
        </Scene>
        """;

    readonly TestApp test = new(types => types.Add<Diary>().Add<Latecomer>(), content:
        [("Scenes/Yard.xml", yard), ("Scenes/Next.xml", """<Scene><Object Name="n"><Diary /></Object></Scene>"""), ("Scenes/Empty.xml", "<Scene/>")]);

    /// <summary>
    /// The notes are static, so those of an earlier test would still be there. This runs after the
    /// field initializers, when the app already exists.
    /// </summary>
    public HookTests() => Diary.Notes.Clear();

    public void Dispose() => test.Dispose();

    [Fact]
    public void A_remembered_object_does_not_keep_its_old_scene_in_memory()
    {
        test.Open("Yard");
        var (remembered, other) = Objects();
        test.Open("Empty");
        test.Step();
        GC.Collect();
        Assert.False(other.IsAlive);
        GC.KeepAlive(remembered);

        // Kept out of line so that no strong reference to "a" lingers in the test's own frame and
        // keeps it alive through the collection.
        [System.Runtime.CompilerServices.MethodImpl(System.Runtime.CompilerServices.MethodImplOptions.NoInlining)]
        (SceneObject, WeakReference) Objects() => (test.App.Scenes.FindObject("a1")!, new WeakReference(test.App.Scenes.FindObject("a")));
    }

    [Fact]
    public void A_scene_stands_whole_before_its_hooks_run_in_authored_order()
    {
        test.Open("Yard");
        // "off" is silent because it is inactive. "b" lacks its "sees end" because it threw before
        // that, yet it is still activated.
        Assert.Equal("a create, a sees end, a activate, a1 create, a1 sees end, a1 activate, b create, b activate", Diary.Read());
        Assert.Equal("Diary::OnCreate - failed on 'b': on purpose", Assert.Single(test.Complaints));
        test.Step();
        Assert.Equal("a begin, a1 begin, b begin, a tick, a1 tick, b tick, a late, a1 late, b late, a rendered, a1 rendered, b rendered",
            Diary.Read());
        // The first step had no physics hooks; from the second on they come before the ticks.
        test.Step();
        Assert.StartsWith("a physics, a1 physics, b physics, a tick", Diary.Read());
    }

    [Fact]
    public void The_old_scene_is_gone_before_the_next_one_appears()
    {
        test.Open("Yard");
        // The events write into the same list as the hooks, which shows their order among them.
        test.App.Scenes.SceneUnloaded += s => Diary.Notes.Add($"unloaded {s}");
        test.App.Scenes.ActiveSceneChanged += (old, next) => Diary.Notes.Add($"{old} to {next}");
        Diary.Read();
        test.App.Scenes.Load("Next");
        // Load only asks for the change: the old scene still runs this whole step and is replaced
        // after its rendered hooks.
        test.Step();
        string notes = Diary.Read();
        Assert.EndsWith("b rendered, a deactivate, a1 deactivate, b deactivate, a teardown, a1 teardown, b teardown, unloaded Yard, n create, n activate, Yard to Next", notes);
    }

    [Fact]
    public void Switching_runs_hooks_inside_the_call()
    {
        test.Open("Yard");
        test.Step();
        Diary.Read();
        var a = test.App.Scenes.FindObject("a")!;
        a.ActiveSelf = false;
        // Setting the same value again must add no second note.
        a.ActiveSelf = false;
        Assert.Equal("a deactivate, a1 deactivate", Diary.Read());
        // With its parent off, "a1" is inactive already, so this writes nothing, but it keeps "a1"
        // out when "a" comes back.
        a.Find("a1")!.ActiveSelf = false;
        a.ActiveSelf = true;
        Assert.Equal("a activate", Diary.Read());
        test.App.Scenes.Objects().Single(o => o.Name == "off").ActiveSelf = true;
        // An object that starts inactive gets its create hook only when it is first switched on.
        Assert.Equal("off create, off sees end, off activate", Diary.Read());
    }

    [Fact]
    public void What_is_destroyed_goes_at_the_end_of_the_step()
    {
        test.Open("Yard");
        test.Step();
        var a = test.App.Scenes.FindObject("a")!;
        a.Destroy();
        // Until the step ends the object counts as alive; its child then goes with it.
        Assert.True(a.IsAlive);
        Diary.Read();
        test.Step();
        Assert.EndsWith("b rendered, a deactivate, a1 deactivate, a teardown, a1 teardown", Diary.Read());
        Assert.False(a.IsAlive);
        Assert.Null(test.App.Scenes.FindObject("a1"));
    }

    [Fact]
    public void The_focus_is_told_after_the_fingers_have_ended()
    {
        test.Open("Next");
        test.App.Touches.Down(0, default);
        test.Step();
        Diary.Read();
        test.App.SetFocus(false);
        // The change of focus waits for the next step, which first cancels the finger and tells
        // the components after rendering.
        Assert.Equal("", Diary.Read());
        test.Step();
        Assert.Equal(FingerPhase.Canceled, test.App.Touches.Current[0].Phase);
        Assert.EndsWith("n rendered, n unfocus", Diary.Read());
        test.Step();
        Assert.Empty(test.App.Touches.Current);
    }

    [Fact]
    public void The_end_counts_as_a_pause_and_tears_everything_down()
    {
        test.Open("Next");
        test.Step();
        Diary.Read();
        test.App.Dispose();
        Assert.Equal("n pause, n quit, n deactivate, n teardown", Diary.Read());
    }
}
