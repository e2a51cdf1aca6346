/*
 * Puts an embedded picture in place of one that can't be had. Reachability is asked once per
 * request: if it is false, the wrapped service isn't called and the request is finished from the
 * start. Otherwise the wrapped request is stepped to its end, and the embedded cache is asked only
 * if that brought nothing.
 */
namespace Wrenfield.RemoteServicesToolkit;

/// <summary>Has a picture of its own for what can't be fetched.</summary>
public sealed class IconTextureDownloadServiceFallbackDecorator<T>(IIconTextureDownloadService<T> decoratee,
    IReadCache<Texture, T> embeddedFallbackCache, Func<bool> isReachable) : IIconTextureDownloadService<T>
    where T : IRemoteIconSet
{
    public ITextureDownloadRequest GetIconTexture(T iconSet, bool preferSmallerVersion) => isReachable()
        ? new FallbackDownloadRequest(decoratee.GetIconTexture(iconSet, preferSmallerVersion), embeddedFallbackCache, iconSet)
        : new ReturnTextureRequest(embeddedFallbackCache.TryGet(iconSet, out var own) ? own : null);

    sealed class FallbackDownloadRequest(ITextureDownloadRequest decoratee, IReadCache<Texture, T> embeddedFallbackCache, T iconSet)
        : ITextureDownloadRequest
    {
        Texture? texture;

        public Texture? Texture => texture ?? decoratee.Texture;
        public object? Current => decoratee.Current;

        public bool MoveNext()
        {
            // Read before the step, so a wrapped request must show its picture before the step
            // that answers false. The download service does so: it still answers true in the step
            // in which the picture arrives.
            var found = decoratee.Texture;
            if (decoratee.MoveNext())
            {
                return true;
            }
            texture = found ?? (embeddedFallbackCache.TryGet(iconSet, out var own) ? own : null);
            return false;
        }

        public void Reset() => decoratee.Reset();
    }

    sealed class ReturnTextureRequest(Texture? texture) : ITextureDownloadRequest
    {
        public Texture? Texture => texture;
        public object? Current => texture;
        public bool MoveNext() => false;
        public void Reset() { }
    }
}
