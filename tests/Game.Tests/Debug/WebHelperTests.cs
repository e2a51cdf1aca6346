/*
 * Tests the debug server's text helpers, its file service and the frame monitor. The helper test
 * calls static methods directly. The file test sends a request through a ContentWebService and
 * reads the answer back from the context's memory stream, while the monitor test steps a TestApp
 * with chosen frame times.
 */
using System.Text;

namespace Game.Tests.Debug;

public class WebHelperTests
{
    [Fact]
    public void Addresses_are_taken_apart_and_put_together()
    {
        // The empty piece, "b=", "=" and "c" give no entry, and the first "=" divides name from
        // value, so "d=e=f" becomes "e=f".
        Assert.Equal(new() { ["a"] = "1", ["d"] = "e=f" }, WebServiceUtilities.ParseQueryString("x?a=1&&b=&=c&d=e=f"));
        Assert.Equal("/files/my%20file.txt", WebServiceUtilities.CreateResourceLink("files", "my file.txt"));
        Assert.Equal(["image/png", "text/plain"], new[] { "Logo.PNG", "readme" }.Select(ContentWebService.GetMimeType));
        Assert.True(WebServiceUtilities.TryGetHttpMethod("PATCH", out var method) && method == Wrenfield.DebugServer.HttpMethod.Patch);
        Assert.Equal("  ", HtmlUtilities.GetTagIndentation("<body>\n  %%%CONTENT%%%", "CONTENT"));
    }

    [Theory]
    [InlineData("http://here/files/my%20page.css/", 200, "text/css", "b { }")]
    [InlineData("http://here/files/<script>", 404, "text/html; charset=utf-8", "%3Cscript%3E not found!")]
    public async Task Files_are_served_and_what_is_asked_for_in_vain_is_only_text(string address, int status, string type, string content)
    {
        using var test = new TestApp(_ => GameTypes.Register(new TypeRegistry()), null, TestApp.BuiltIn);
        ServerAssetStore.Setup();
        // The key has a plain space, so the address must be unescaped and lose its last slash
        // before it matches.
        var service = new ContentWebService { endpoint = "files", assets = [new() { key = "my page.css", textAsset = "b { }" }] };
        service.Init();
        var context = new WebServiceContext();
        await service.HandleRequest(Wrenfield.DebugServer.HttpMethod.Get, context, new WebServiceRequest(new Uri(address)));
        Assert.Equal((status, type), (context.StatusCode, context.ContentType));
        Assert.Contains(content, Encoding.UTF8.GetString(((MemoryStream)context.Output).ToArray()));
        Assert.NotEmpty(ServerAssetStore.Instance!.Favicon);
        await HtmlUtilities.WriteErrorPage(context, 400, "<script>");
        Assert.EndsWith("<p>&lt;script&gt;</p></body></html>", Encoding.UTF8.GetString(((MemoryStream)context.Output).ToArray()));
    }

    [Fact]
    public void Frames_are_counted_once_there_are_any()
    {
        using var test = new TestApp();
        var monitor = FpsMonitor.Create();
        // With no frames yet the extremes stand at values that a first measurement replaces.
        Assert.Equal((float.MaxValue, float.NegativeInfinity), (monitor.GetSnapshot().Min, monitor.GetSnapshot().MaxCpuTimeMs));
        test.App.Clock.FrameWork = (.02f, .015f);
        test.Step();
        test.App.Clock.FrameWork = (.01f, .001f);
        test.Step(200);
        var snapshot = monitor.GetSnapshot();
        // FrameWork does not change the rate, which stays at 60.
        Assert.Equal((60, 60, 0, 2),
            (MathF.Round(snapshot.Mean), MathF.Round(snapshot.Min), MathF.Round(snapshot.StandardDeviation), MathF.Round(snapshot.SnapshotTime)));
        // Seconds become milliseconds: .01 and .001 give 10 in all, 1 for rendering and 9 for the
        // rest. The first frame's 20 has dropped out after 200 more.
        Assert.Equal((10, 9, 1),
            (MathF.Round(snapshot.MaxCpuTimeMs), MathF.Round(snapshot.MaxCpuMainThreadTimeMs), MathF.Round(snapshot.MaxCpuRenderTimeMs)));
    }
}
