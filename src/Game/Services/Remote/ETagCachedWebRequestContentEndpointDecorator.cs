namespace Wrenfield.RemoteServicesToolkit;

/// <summary>Keeps the last text with its tag. Once a run it asks whether that has changed, and fetches the text only then.</summary>
public sealed class ETagCachedWebRequestContentEndpointDecorator(IRemoteContentEndpoint decoratee, ICache<string, string, string> contentCache)
    : IRemoteContentEndpoint
{
    const string etagKey = "etag", contentKey = "content";

    readonly IRemoteContentEndpoint headEndpoint = new WebRequestRemoteContentEndpoint(decoratee.Url, new NullLogger(), headOnly: true);
    bool needsToCheckEtag = true;

    public string Url => decoratee.Url;

    public IEnumerator<RemoteContent?> Get()
    {
        if (needsToCheckEtag)
        {
            return headEndpoint.Get().ContinueWith(Check);
        }
        return contentCache.TryGet(contentKey, out string? content) && contentCache.TryGet(etagKey, out string? etag)
            ? new CachedValueEnumerator<RemoteContent?>(new RemoteContent(etag, content)) : GetDecorateeContent();
    }

    IEnumerator<RemoteContent?> Check(RemoteContent? head)
    {
        if (contentCache.TryGet(etagKey, out string? known) && head?.ETag == known && contentCache.TryGet(contentKey, out string? content))
        {
            needsToCheckEtag = false;
            return new CachedValueEnumerator<RemoteContent?>(new RemoteContent(known, content));
        }
        return GetDecorateeContent();
    }

    IEnumerator<RemoteContent?> GetDecorateeContent() => decoratee.Get().Select(found =>
    {
        if (found is { ETag: { Length: > 0 } etag, Content: { } content })
        {
            needsToCheckEtag = false;
            contentCache.Add(contentKey, content);
            contentCache.Add(etagKey, etag);        // last: a program that is killed in between asks for the text again
        }
        return found;
    });
}
