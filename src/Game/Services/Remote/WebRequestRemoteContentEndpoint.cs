/*
 * Turns a web request into steps that end with a RemoteContent. Each Get starts a request of its
 * own, and MoveNext only polls it. After a failure the steps end with Current still null, which is
 * how callers such as ContinueWith learn of it.
 */
using System.Text;

namespace Wrenfield.RemoteServicesToolkit;

/// <summary>Asks once for each text.</summary>
/// <param name="headOnly">Asks only for its tag.</param>
public sealed class WebRequestRemoteContentEndpoint(string url, ILogger logger, bool headOnly) : IRemoteContentEndpoint
{
    const int timeoutSeconds = 3;

    public string Url => url;

    public IEnumerator<RemoteContent?> Get() =>
        new WrappedWebRequest(headOnly ? WebRequest.Head(url, timeoutSeconds) : WebRequest.Get(url, timeoutSeconds), logger, headOnly);

    sealed class WrappedWebRequest(WebRequest request, ILogger logger, bool headOnly) : IEnumerator<RemoteContent?>
    {
        public RemoteContent? Current { get; private set; }
        object? IEnumerator.Current => Current;

        public bool MoveNext()
        {
            if (!request.IsDone)
            {
                return true;
            }
            // Further calls after a success keep the same result, and neither decode nor log the
            // body again.
            if (Current == null)
            {
                if (request.Error is { } error)
                {
                    logger.LogError($"{error}: {request.Address}");
                    return false;
                }
                // GetString keeps a byte order mark as the first character, where it would disturb
                // a parser. A head request has no body, so its content is null and just the tag
                // counts.
                string? body = headOnly ? null : Encoding.UTF8.GetString(request.Bytes).TrimStart('\uFEFF');
                if (body != null)
                {
                    logger.LogInfo("Content downloaded: " + body);
                }
                Current = new RemoteContent(request.Header("ETag"), body);
            }
            return false;
        }

        public void Reset() => Current = null;
        public void Dispose() => request.Dispose();
    }
}
