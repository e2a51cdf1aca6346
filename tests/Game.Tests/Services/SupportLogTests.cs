/*
 * Sends the program's log to a server on this machine and checks the request, the refusals and the
 * unpacking of archives. The constructor starts the listener, registers Switches as the remote
 * configuration and sets the user id. Upload then logs a line, sends the report and steps the app
 * until there is an answer, while Receive plays the server on another thread. Each test has its
 * own app, switches and listener, which Dispose closes.
 */
using System.IO.Compression;
using System.Net;
using System.Net.Sockets;
using System.Reactive;
using System.Text;

namespace Game.Tests.Services;

public sealed class SupportLogTests : IDisposable
{
    readonly TestApp test = new();
    readonly Switches switches = new();
    /// <summary>
    /// Port 0 lets the system pick a free one, so the address has to be read from LocalEndpoint.
    /// </summary>
    readonly TcpListener server = new(IPAddress.Loopback, 0);

    public SupportLogTests()
    {
        server.Start();
        ServiceContainer.AddService<IRemoteConfig>(switches);
        SupportIdentifierService.Instance.Initialize();
        // This id turns up in the address of the upload, as /filesys/bluebird&PROD.
        SupportIdentifierService.SetUUID("bluebird");
    }

    public void Dispose()
    {
        server.Dispose();
        test.Dispose();
    }

    [Fact]
    public void The_packed_log_reaches_the_server()
    {
        // The server has to run beside the test, because Upload returns only when the request was
        // answered.
        var received = Task.Run(Receive);
        Assert.Equal("Sent", Upload($"http://{server.LocalEndpoint}"));
        var (head, body) = test.Wait(received);
        Assert.StartsWith("POST /filesys/bluebird&PROD HTTP/1.1", head);
        Assert.Contains("name=file; filename=file-program.zip", Encoding.Latin1.GetString(body));
        // A gzip stream begins with the bytes 1F 8B, so searching for them skips the form's own
        // header lines in front of the file.
        int start = body.AsSpan().IndexOf((byte[])[0x1F, 0x8B]);
        using var unpacked = new StreamReader(new GZipStream(new MemoryStream(body, start, body.Length - start), CompressionMode.Decompress));
        // The line is looked for in the first five lines only, so the reader need not come to the
        // form's closing boundary. A null from ReadLine joins as empty text.
        Assert.Contains("[INFO] - a bird sang",
            unpacked.ReadLine() + unpacked.ReadLine() + unpacked.ReadLine() + unpacked.ReadLine() + unpacked.ReadLine());
        // The packed copy must be gone once it is sent.
        Assert.Empty(Directory.GetFiles(test.Folder, "*.zip"));
    }

    [Fact]
    public void The_first_run_is_logged_too()
    {
        // Without its folder the log has to create it before the first line can be written.
        Directory.Delete(test.Folder, recursive: true);
        var log = FileSystemLog.Instance;
        Log.Info("a bird sang");
        log.DisposeFileStream();
        Assert.Contains("[INFO] - a bird sang", File.ReadAllText(log.Path));
    }

    /// <summary>
    /// Each row fails at a different point, and the message tells which. 2097153 is one byte more
    /// than 2 MiB (2 × 1024 × 1024).
    /// </summary>
    [Theory]
    [InlineData("", true, 0, "Invalid URL")]
    [InlineData("http://support.example", true, 0, "Invalid URL")]       // in the clear only on this machine
    [InlineData("http://127.0.0.1:1", false, 0, "Invalid UUID")]
    [InlineData("http://127.0.0.1:1", true, 2097153, "File Size too big")]
    [InlineData("http://127.0.0.1:1", true, 0, "Internet Error")]
    public void What_stands_in_the_way_is_said_and_nothing_is_sent(string host, bool enabled, int size, string answer)
    {
        switches.IsOn = enabled;
        Assert.Equal(answer, Upload(host, size));
        Assert.False(server.Pending());
    }

    [Fact]
    public void No_archive_writes_beside_its_folder()
    {
        string file = Path.Combine(test.Folder, "evil.zip"), folder = Path.Combine(test.Folder, "in");
        using (var archive = ZipFile.Open(file, ZipArchiveMode.Create))
        {
            // From the folder "in" this entry leads to out.txt one level up, the place checked at
            // the end.
            archive.CreateEntry("../out.txt");
        }
        Directory.CreateDirectory(folder);
        Assert.ThrowsAny<IOException>(() => Archiver.Decompress(file, folder));
        Assert.False(File.Exists(Path.Combine(test.Folder, "out.txt")));
    }

    /// <summary>
    /// Returns "Sent" or the message of the error. With a size above zero the log is first replaced
    /// by a file of that many zero bytes.
    /// </summary>
    string Upload(string host, int size = 0)
    {
        var service = FileSystemService.Instance;
        service.baseUri = host;
        test.Step();
        Log.Info("a bird sang");
        if (size > 0)
        {
            // The large file is written beside the log and moved over it only after the log's
            // stream is closed, since an open file may refuse to be replaced.
            File.WriteAllBytes(FileSystemLog.Instance.Path + ".big", new byte[size]);
            FileSystemLog.Instance.DisposeFileStream();
            File.Move(FileSystemLog.Instance.Path + ".big", FileSystemLog.Instance.Path, overwrite: true);
        }
        string answer = "";
        service.UploadBugReport().Subscribe(Observer.Create<bool>(_ => answer = "Sent", error => answer = error.Message));
        // The empty answer means that neither callback has come yet.
        test.Until(() => answer != "");
        return answer;
    }

    (string Head, byte[] Body) Receive()
    {
        using var client = server.AcceptTcpClient();
        var stream = client.GetStream();
        var all = new List<byte>();
        int end;
        // Reading byte by byte stops exactly at the blank line that ends the head, so no part of
        // the body is swallowed with it.
        while ((end = Encoding.Latin1.GetString(all.ToArray()).IndexOf("\r\n\r\n", StringComparison.Ordinal)) < 0)
        {
            all.Add((byte)stream.ReadByte());
        }
        string head = Encoding.Latin1.GetString(all.ToArray());
        // "Content-Length: 512\r" splits at the colon into " 512\r", and int.Parse ignores the
        // blank and the \r around the number.
        int length = int.Parse(head.Split('\n').First(line => line.StartsWith("Content-Length")).Split(':')[1]);
        var body = new byte[length];
        stream.ReadExactly(body);
        // The client waits for this reply, and the length of 0 tells it that no body follows.
        stream.Write("HTTP/1.1 200 OK\r\nContent-Length: 0\r\nConnection: close\r\n\r\n"u8);
        return (head, body);
    }

    sealed class Switches : IRemoteConfig
    {
        public bool IsOn = true;
        public string Environment { get; set; } = "";
        /// <summary>
        /// A subscriber is called at once, during the subscription, and is not stored, so there is
        /// nothing to remove.
        /// </summary>
        public event Action<IRemoteConfig> RemoteConfigUpdatedEvent { add => value(this); remove { } }

        public bool TryGetValue<T>(string key, [System.Diagnostics.CodeAnalysis.MaybeNullWhen(false)] out T value)
        {
            // Every key gets the same answer. The cast goes through object and holds for bool
            // only; another T throws an InvalidCastException.
            value = (T)(object)IsOn;
            return true;
        }
    }
}
