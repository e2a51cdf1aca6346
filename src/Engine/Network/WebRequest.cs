using System.Net;
using System.Net.Http.Headers;

namespace Engine;

/// <summary>
/// A question to a web server, or for a file of this machine. Workers carry it out; the main thread looks now and then at how far it is,
/// or lets a routine wait for it.
/// </summary>
public sealed class WebRequest : Wait, IDisposable
{
    /// <summary>
    /// What isn't written to a file must not fill the memory, nor hold up the frame in which it is read. No text that a server has for us is near it.
    /// </summary>
    const int LongestText = 1 << 20;

    /// <summary>A server that says nothing must not keep a routine waiting for ever.</summary>
    const int UsualPatience = 60;

    static readonly Lazy<HttpClient> client = new(() => new HttpClient { Timeout = Timeout.InfiniteTimeSpan });

    readonly CancellationTokenSource stop = new();
    readonly Dictionary<string, string> headers = new(StringComparer.OrdinalIgnoreCase);
    readonly string address;
    readonly HttpMethod method;
    readonly string? file;
    readonly Action<string>? check;
    readonly HttpContent? letter;
    readonly long longest;
    readonly Task task;
    volatile float progress;

    WebRequest(string address, HttpMethod method, string? file = null,
        Action<string>? check = null, int patience = Timeout.Infinite, HttpContent? letter = null, long longest = LongestText)
    {
        (this.address, this.method, this.file, this.check, this.letter, this.longest) = (address, method, file, check, letter, longest);
        stop.CancelAfter(patience == Timeout.Infinite ? patience : patience * 1000);
        task = Task.Run(Run);
    }

    public bool IsDone => task.IsCompleted;

    /// <summary>0 to 1; of the most that may come when the server doesn't say how much there is.</summary>
    public float Progress => progress;

    /// <summary>Once it is done: what went wrong, or null.</summary>
    public string? Error { get; private set; }

    /// <summary>Once it is done: what came, unless that went into a file.</summary>
    public byte[] Bytes { get; private set; } = [];
    public long BytesReceived { get; private set; }

    public string Address => address;

    /// <summary>Only the headers.</summary>
    /// <param name="patience">Seconds after which it has failed.</param>
    public static WebRequest Head(string address, int patience = UsualPatience) => new(address, HttpMethod.Head, patience: patience);

    /// <inheritdoc cref="Head"/>
    /// <param name="longest">Bytes. A longer answer is an error.</param>
    public static WebRequest Get(string address, int patience = UsualPatience, long longest = LongestText) =>
        new(address, HttpMethod.Get, patience: patience, longest: longest);

    /// <summary>Writes the answer to a file: whole or not at all, and in place of the one that was there.</summary>
    /// <param name="check">Gets the path of what has come, on a worker, and throws when that isn't what was wanted.</param>
    /// <param name="longest">Bytes. What goes on after them is stopped: it could fill the disk.</param>
    public static WebRequest Download(string address, string file, Action<string> check, long longest = LongestText) =>
        new(address, HttpMethod.Get, file, check, longest: longest);

    /// <summary>Sends a file as the only field of a form.</summary>
    /// <param name="type">What kind of file it is, as in "application/zip".</param>
    public static WebRequest Post(string address, string field, string fileName, string type, byte[] file)
    {
        var content = new ByteArrayContent(file);
        content.Headers.ContentType = new MediaTypeHeaderValue(type);
        return new WebRequest(address, HttpMethod.Post, letter: new MultipartFormDataContent { { content, field, fileName } });
    }

    /// <summary>Once it is done: a header of the answer. "STATUS" is its first line.</summary>
    public string? Header(string name) => headers.GetValueOrDefault(name);

    static InvalidDataException TooLong => new("the answer is too long");

    /// <summary>Ends it, wherever it is.</summary>
    public void Dispose() => stop.Cancel();

    protected internal override bool IsOver(in WaitStart start) => IsDone;

    async Task Run()
    {
        try
        {
            if (Uri.TryCreate(address, UriKind.Absolute, out var uri) && uri.IsFile)
            {
                await using var local = File.OpenRead(uri.LocalPath);
                await Receive(local, local.Length);
                return;
            }
            using var question = new HttpRequestMessage(method, address) { Content = letter };
            using var response = await client.Value.SendAsync(question, HttpCompletionOption.ResponseHeadersRead, stop.Token);
            headers["STATUS"] = $"HTTP/{response.Version} {(int)response.StatusCode} {response.ReasonPhrase}";
            foreach (var header in response.Headers.NonValidated.Concat(response.Content.Headers.NonValidated))
            {
                headers[header.Key] = header.Value.ToString();
            }
            if (letter == null ? response.StatusCode != HttpStatusCode.OK : !response.IsSuccessStatusCode)
            {
                Error = $"The server answered {(int)response.StatusCode}";
            }
            else if (method != HttpMethod.Head)
            {
                await using var body = await response.Content.ReadAsStreamAsync(stop.Token);
                await Receive(body, response.Content.Headers.ContentLength);
            }
        }
        catch (Exception error)     // whatever it is, the caller asks for it
        {
            Error = error.Message;
        }
    }

    async Task Receive(Stream body, long? length)
    {
        if (length > longest)
        {
            throw TooLong;
        }
        if (file == null)
        {
            using var memory = new MemoryStream();
            await Copy(body, memory, length ?? longest);
            Bytes = memory.ToArray();
            return;
        }
        using var draft = new DraftFile(file);
        await Copy(body, draft.Stream, length ?? longest);
        draft.Complete();
        check!(draft.Path);
        draft.KeepDespiteReaders();
    }

    /// <summary>A body that ends early is an error of the connection; one that doesn't end is stopped here.</summary>
    async Task Copy(Stream from, Stream to, long whole)
    {
        var piece = new byte[1 << 16];
        while (await from.ReadAsync(piece, stop.Token) is > 0 and var count)
        {
            await to.WriteAsync(piece.AsMemory(0, count), stop.Token);
            BytesReceived += count;
            if (BytesReceived > whole)
            {
                throw TooLong;
            }
            progress = (float)BytesReceived / whole;
        }
    }
}
