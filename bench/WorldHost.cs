/*
 * Serves the bundles beside the program over HTTP on a free local port, at a held-back speed. The
 * constructor starts a loop that hands each request to a task of its own, so several downloads run
 * side by side, each with its own pace. Dispose closes the listener.
 */
using System.Net;
using System.Net.Sockets;

namespace Bench;

/// <summary>
/// A web server for this machine alone. It has the worlds that lie beside the program, and sends them as fast as a good line at home.
/// </summary>
sealed class WorldHost : IDisposable
{
    const int Piece = 1 << 16, PiecesPerSecond = 64;

    readonly HttpListener listener = new();
    readonly string folder;

    public WorldHost(string program)
    {
        folder = Path.Combine(Path.GetDirectoryName(Path.GetFullPath(program))!, "AssetBundles");
        // Port 0 lets the system choose. The probe has to be closed again before the listener can
        // take that port.
        using (var free = new TcpListener(IPAddress.Loopback, 0))
        {
            free.Start();
            Address = $"http://localhost:{((IPEndPoint)free.LocalEndpoint).Port}/";
        }
        listener.Prefixes.Add(Address);
        listener.Start();
        _ = Task.Run(Serve);
    }

    public string Address { get; }

    public void Dispose() => listener.Close();

    async Task Serve()
    {
        while (listener.IsListening)
        {
            var call = await listener.GetContextAsync();
            _ = Task.Run(() => Answer(call.Request, call.Response));
        }
    }

    async Task Answer(HttpListenerRequest question, HttpListenerResponse answer)
    {
        string file = Path.Combine(folder, Path.GetFileName(question.Url!.LocalPath));
        byte[] bytes = file.EndsWith("minversion.xml") ? "<MinVersion Major=\"1\" />"u8.ToArray() : File.ReadAllBytes(file);
        answer.ContentLength64 = bytes.Length;
        // Only a GET gets the body; other methods get just the length.
        for (int sent = 0; sent < bytes.Length && question.HttpMethod == "GET"; sent += Piece)
        {
            await answer.OutputStream.WriteAsync(bytes.AsMemory(sent, Math.Min(Piece, bytes.Length - sent)));
            // 1000 / 64 is 15 ms in whole numbers, so 1 MB takes sixteen pauses, about 0.24 s.
            await Task.Delay(1000 / PiecesPerSecond);
        }
        answer.Close();
    }
}
