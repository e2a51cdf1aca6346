/*
 * Checks when the remote configuration is fetched, kept and read again, with real requests to a
 * tiny HTTP server on the loopback address. The constructor starts the server, and each run builds
 * a program on the same temporary folder, so what one run stored is there for the next. The tests
 * change the tag and the file that Serve sends, and read the queue of request methods that it has
 * noted.
 */
using System.Collections.Concurrent;
using System.Net;
using System.Net.Sockets;
using System.Text;

namespace Game.Tests.Start;

/// <summary>Against a small server on this machine.</summary>
public sealed class RemoteConfigTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("orvane-test-").FullName;
    readonly TcpListener server = new(IPAddress.Loopback, 0);
    readonly ConcurrentQueue<string> asked = [];
    string tag = "one", file = FileWith(3);

    public RemoteConfigTests()
    {
        server.Start();
        _ = Task.Run(Serve);
    }

    public void Dispose()
    {
        server.Dispose();
        Directory.Delete(folder, recursive: true);
    }

    [Fact]
    public void The_file_is_fetched_only_when_it_has_changed_and_a_broken_one_changes_nothing()
    {
        Assert.Equal((3, "HEAD GET"), Run(questions: 2));
        Assert.Equal((3, "HEAD"), Run(questions: 1));
        (tag, file) = ("two", "<html><ConfigVar Name=\"lamps\" Value=\"4\" />Please log in");
        // The new tag brings a GET, but the broken body must leave the stored 3 in force.
        Assert.Equal((3, "HEAD GET"), Run(questions: 2));
        // The tag stays "two" here, so the second GET shows that the tag of the broken file was
        // not kept as known.
        file = FileWith(5);
        Assert.Equal((5, "HEAD GET"), Run(questions: 2));
    }

    [Fact]
    public void What_a_developer_writes_into_the_copy_holds_at_once()
    {
        using var app = Start();
        var config = (StorageRemoteConfig)RemoteConfigFactory.Create("staging");
        app.Until(() => asked.Count == 2 && !config.IsFetching);
        app.Step(2);
        string copy = Path.Combine(folder, "app.remoteconfig.xml");
        File.WriteAllText(copy, FileWith(9));
        // A stamp one minute ahead differs from that of the fetched copy even if both were written
        // within one tick of the file system's clock.
        File.SetLastWriteTimeUtc(copy, DateTime.UtcNow.AddMinutes(1));
        app.Until(() => config.TryGetValue("lamps", out int lamps) && lamps == 9);
    }

    [Theory]
    [InlineData("1", 1)]
    [InlineData("1.5", 1.5f)]
    [InlineData("True", true)]
    [InlineData("1.2.3", "1.2.3")]
    public void A_value_has_the_type_in_which_it_is_written(string text, object value) =>
        Assert.Equal(value, RemoteConfigText.ParseConfigValue(text));

    TestApp Start() => new(types => types.AddCore(), folder,
        ("Data/Config/AppConfig.xml", $"""<Configuration><Meta Key="RemoteConfig.Host" Value="http://{server.LocalEndpoint}/" /></Configuration>"""));

    static string FileWith(int lamps) => $"""<AppRemoteConfig><ConfigVar Name="lamps" Value="{lamps}" /></AppRemoteConfig>""";

    /// <summary>One run of the program: what it knows in the end, and what it has asked.</summary>
    (int Lamps, string Asked) Run(int questions)
    {
        asked.Clear();
        using var app = Start();
        var config = (StorageRemoteConfig)RemoteConfigFactory.Create("staging");
        // The server queues a method before it answers, so the count alone could end the wait in
        // the middle of a download.
        app.Until(() => asked.Count >= questions && !config.IsFetching);
        config.TryGetValue("lamps", out int lamps);
        return (lamps, string.Join(' ', asked));
    }

    async Task Serve()
    {
        while (true)
        {
            using var client = await server.AcceptTcpClientAsync();
            using var reader = new StreamReader(client.GetStream());
            string method = reader.ReadLine()!.Split(' ')[0];
            while (reader.ReadLine() is { Length: > 0 }) { }
            asked.Enqueue(method);
            // A HEAD gets the headers alone, with the length that a GET would bring. Characters
            // can be counted as bytes because the text is ASCII.
            client.GetStream().Write(Encoding.ASCII.GetBytes(
                $"HTTP/1.1 200 OK\r\netag: \"{tag}\"\r\nContent-Length: {file.Length}\r\nConnection: close\r\n\r\n{(method == "GET" ? file : "")}"));
        }
    }
}
