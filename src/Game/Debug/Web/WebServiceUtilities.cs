/*
 * Converts between addresses and the paths, methods and query values in them. GetPathFromEndpoint
 * and CreateResourceLink are counterparts: one turns "%20" into blanks, the other blanks into
 * "%20". Other escapes stay as they are.
 */
namespace Wrenfield.DebugServer;

/// <summary>Takes addresses apart and puts them together.</summary>
public static class WebServiceUtilities
{
    public const string URLSpace = "%20";
    public const int DefaultPriority = 0;

    /// <summary>
    /// Keys are lower case, as TryGetHttpMethod lowers its text too: "GET" and "get" both find Get.
    /// </summary>
    static readonly Dictionary<string, HttpMethod> methods = Enum.GetValues<HttpMethod>()
        .ToDictionary(method => method.ToString().ToLowerInvariant());

    /// <summary>What follows the service's own word.</summary>
    public static string GetRelativePathFromEndpoint(IWebService service, Uri url)
    {
        string path = url.AbsolutePath;
        // The 1 skips the slash after the endpoint. For "files" and "/files/a/b/", start is 1 + 5
        // + 1 = 7, which leaves "a/b"; for "/files" it lies past the end and gives an empty
        // string. The address has to contain the endpoint.
        int start = path.IndexOf(service.Endpoint, StringComparison.Ordinal) + service.Endpoint.Length + 1;
        return start < path.Length ? path[start..].TrimEnd('/') : "";
    }

    public static string GetPathFromEndpoint(IWebService service, Uri url) => GetRelativePathFromEndpoint(service, url).Replace(URLSpace, " ");
    public static string FormatPathForUri(string path) => path.Replace(" ", URLSpace);
    public static string CreateResourceLink(IWebService service, string path) => CreateResourceLink(service.Endpoint, path);
    public static string CreateResourceLink(string endpointName, string path) => $"/{endpointName}/{FormatPathForUri(path)}";
    public static bool TryGetHttpMethod(string text, out HttpMethod method) => methods.TryGetValue(text.ToLowerInvariant(), out method);

    /// <summary>
    /// Without a question mark IndexOf gives -1, so the whole text is read. "?a=1&amp;b=&amp;=c"
    /// yields only a, since pieces without a name or value are dropped. A name that comes twice
    /// makes ToDictionary throw.
    /// </summary>
    public static Dictionary<string, string> ParseQueryString(string text) => text[(text.IndexOf('?') + 1)..].Split('&')
        .Select(piece => (Text: piece, Cut: piece.IndexOf('='))).Where(piece => piece.Cut > 0 && piece.Cut < piece.Text.Length - 1)
        .ToDictionary(piece => piece.Text[..piece.Cut], piece => piece.Text[(piece.Cut + 1)..]);
}
