/*
 * Checks the local backend's typed values and the life of the service around it. Values come from
 * defaults first and, after Fetch, from an XML file in the test's content. The service test adds
 * two components and follows them through one step and the quitting of the program.
 */
namespace Game.Tests.Services;

public class BackendTests
{
    [Fact]
    public void A_value_is_what_it_is_asked_for_as()
    {
        using var app = new TestApp(types => GameTypes.Register(types), null, (LocalBackend.ValuesPath + ".xml", """
            <Values>
              <ConfigVar Name="text" Value="007" /><ConfigVar Name="large" Value="3000000000" />
              <ConfigVar Name="exact" Value="0.123456789" /><ConfigVar Name="flag" Value="true" />
            </Values>
            """));
        var backend = new LocalBackend();
        backend.SetDefaults(new Dictionary<string, object> { ["text"] = "before", ["share"] = .5, ["on"] = true });
        Assert.Equal(("before", .5, true), (backend.GetText("text"), backend.GetNumber("share"), backend.GetFlag("on")));
        backend.Fetch();
        // Each value would suffer from a narrower type: 007 would lose its zeros as a number,
        // 3000000000 does not fit an int, and 0.123456789 has more digits than a float keeps.
        Assert.Equal(("007", 3_000_000_000, .123456789, true),
            (backend.GetText("text"), backend.GetInteger("large"), backend.GetNumber("exact"), backend.GetFlag("flag")));
    }

    [Fact]
    public void There_is_one_service_until_the_program_quits_and_it_is_ready_after_its_first_step()
    {
        using var app = new TestApp();
        var first = new SceneObject("First").Add<BackendService>();
        var second = new SceneObject("Second").Add<BackendService>();
        Assert.Same(first, BackendService.Instance);
        Assert.False(first.IsInitialized);
        app.Step();
        // The first one stays and gets ready in the same step in which the second one goes.
        Assert.Equal((true, false), (first.IsInitialized, second.IsAlive));
        app.App.Quit();
        Assert.Null(BackendService.Instance);
    }
}
