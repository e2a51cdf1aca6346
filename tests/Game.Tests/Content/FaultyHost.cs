using System.Collections.Concurrent;
using System.Net;
using System.Net.Sockets;
using System.Text;

namespace Game.Tests.Content;

/// <summary>A web server on this machine that also answers as none should.</summary>
sealed class FaultyHost : IDisposable
{
    readonly TcpListener listener = new(IPAddress.Loopback, 0);
    readonly CancellationTokenSource closing = new();

    public FaultyHost()
    {
        listener.Start();
        _ = Task.Run(Serve);
    }

    public string Address => $"http://{listener.LocalEndpoint}/";

    /// <summary>What it has, by the name of the file.</summary>
    public ConcurrentDictionary<string, Answer> Files { get; } = new();

    /// <summary>All questions so far, as "GET fox.tpa".</summary>
    public ConcurrentQueue<string> Asked { get; } = [];

    public void Dispose()
    {
        closing.Cancel();
        listener.Dispose();
    }

    async Task Serve()
    {
        while (true)
        {
            var client = await listener.AcceptTcpClientAsync();
            _ = Task.Run(() => Answer(client));
        }
    }

    async Task Answer(TcpClient client)
    {
        using var _ = client;
        using var reader = new StreamReader(client.GetStream());
        string[] question = (await reader.ReadLineAsync() ?? "").Split(' ');
        while (await reader.ReadLineAsync() is { Length: > 0 }) { }
        string name = question[1].Split('/')[^1];
        Asked.Enqueue($"{question[0]} {name}");
        var answer = Files.GetValueOrDefault(name, new Answer([], "404 Not Found"));
        string length = answer.IsEndless && question[0] == "GET" ? "" : answer.Length ?? answer.Body.Length.ToString();
        string head = $"HTTP/1.1 {answer.Status}\r\n{(length == "" ? "" : $"Content-Length: {length}\r\n")}Connection: close\r\n\r\n";
        await client.GetStream().WriteAsync(Encoding.ASCII.GetBytes(head));
        if (question[0] == "GET")
        {
            await client.GetStream().WriteAsync(answer.Body.AsMemory(0, answer.Sent ?? answer.Body.Length));
            while (answer.IsEndless)
            {
                await client.GetStream().WriteAsync(answer.Body, closing.Token);
            }
            if (answer.Stalls)
            {
                await Task.Delay(Timeout.Infinite, closing.Token);      // without the token nothing holds this task, and the collector hangs up
            }
            if (answer.Rest != null)
            {
                await answer.Rest.WaitAsync(closing.Token);
                await client.GetStream().WriteAsync(answer.Body.AsMemory(answer.Sent ?? 0));
            }
        }
    }
}

/// <param name="Length">What the header says; empty for no such header.</param>
/// <param name="Sent">Only so many bytes come.</param>
/// <param name="Stalls">Then nothing happens any more.</param>
/// <param name="Rest">Then the others come.</param>
/// <param name="IsEndless">It says how long it is, and goes on after that.</param>
sealed record Answer(byte[] Body, string Status = "200 OK", string? Length = null, int? Sent = null, bool Stalls = false, Task? Rest = null, bool IsEndless = false);
