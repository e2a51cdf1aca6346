/*
 * Covers how services are registered and found, how long they live, and how they are updated.
 * ServiceContainer keeps them by type, Singleton makes its instance on demand, and ServiceUpdater
 * runs the updatables once a step. The TestApp of each test supplies the scenes and steps and
 * collects the complaints.
 */
namespace Game.Tests.Core;

public class ServiceTests
{
    static readonly (string, string)[] scenes = [("Scenes/A.xml", "<Scene/>"), ("Scenes/B.xml", "<Scene/>"), ("Scenes/Extra.xml", "<Scene/>")];

    [Fact]
    public void A_service_is_found_by_the_type_it_was_given_under()
    {
        using var test = new TestApp();
        ServiceContainer.AddService<IList<int>>(new List<int> { 1 });
        // A second service under the same type takes the place of the first without a complaint.
        ServiceContainer.AddService<IList<int>>(new List<int> { 2 });

        Assert.Equal([2], GetService<IList<int>>()!);
        Assert.Empty(test.Complaints);
        // The stored object is a List<int>, but it was given under the interface, and only that
        // type finds it.
        Assert.Null(GetService<List<int>>());
        Assert.Equal([$"No service exists for type {typeof(List<int>).FullName}"], test.Complaints);
    }

    [Fact]
    public void Services_of_a_scene_leave_when_any_scene_unloads()
    {
        using var test = new TestApp(content: scenes);
        test.Open("A");
        test.Open("Extra", additive: true);
        ServiceContainer.AddService("stays");
        ServiceContainer.AddServiceForActiveSceneDuration(new List<int>());
        // Both calls ask for a removal when a scene unloads, but the container holds one service
        // of this type. The first removal succeeds and the second leaves the single complaint.
        ServiceContainer.AddServiceForActiveSceneDuration(new List<int>());

        test.App.Scenes.Unload(test.App.Scenes.Loaded[^1]);
        Assert.Equal([$"No service of type {typeof(List<int>).FullName} to remove"], test.Complaints);
        Assert.Equal("stays", GetService<string>());

        // Another change of scene adds no complaint, so the removals were not kept for a second
        // run.
        test.Open("B");
        Assert.Single(test.Complaints);
    }

    sealed class Counter : Singleton<Counter>
    {
        public int Steps;
        /// <summary>
        /// Registering here makes the counter a service as soon as it is first used, with no call
        /// from outside.
        /// </summary>
        protected override void OnInitialize() => ServiceContainer.AddService(this);
        protected override void OnTick() => Steps++;
    }

    [Fact]
    public void A_singleton_is_made_on_first_use_and_outlives_its_scene()
    {
        using var test = new TestApp(content: scenes);
        test.Open("A");
        var counter = Counter.Instance;
        test.Open("B");
        test.Step(2);

        Assert.Same(counter, Counter.Instance);
        Assert.Same(counter, GetService<Counter>());
        Assert.Equal("(Singleton) Counter", counter.Object.Name);
        // Opening B takes one step and Step(2) the other two; a counter lost with scene A would
        // not reach three.
        Assert.Equal(3, counter.Steps);

        counter.Object.Destroy();
        // After this step the destroyed instance no longer counts, and the next use makes a new
        // one.
        test.Step();
        Assert.NotSame(counter, Counter.Instance);
        Assert.True(Counter.Instance.IsInitialized);
    }

    sealed class Recorder(List<string> calls, string name, Action? also = null) : IUpdatable
    {
        public void Update()
        {
            calls.Add(name);
            also?.Invoke();
        }
    }

    [Fact]
    public void Updated_services_run_in_order_and_may_leave_while_they_run()
    {
        using var test = new TestApp();
        var calls = new List<string>();
        Recorder? leaver = null;
        // Assigned apart from its declaration because the lambda refers to the variable, which is
        // filled by the time it runs.
        leaver = new Recorder(calls, "b", () => ServiceUpdater.Instance.Remove(leaver!));
        foreach (var updatable in (IUpdatable[])[new Recorder(calls, "a"), leaver, new Recorder(calls, "c"), new Recorder(calls, "d")])
        {
            ServiceUpdater.Instance.Add(updatable);
        }
        test.Step(2);
        // The first step gives "abd": when b leaves, c is passed over in that step. The second
        // gives "acd", with c back in its turn.
        Assert.Equal("abdacd", string.Concat(calls));
    }
}
