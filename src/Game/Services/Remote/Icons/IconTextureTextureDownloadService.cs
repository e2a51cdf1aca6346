/*
 * Gets an icon from the cache or, failing that, over the network, without blocking. Each request
 * looks into the cache once, at the first reading of Texture or the first step, whichever comes
 * first. Only if that settles nothing does MoveNext start a download, which later steps poll. What
 * arrives is put into the cache and read back from it.
 */
namespace Wrenfield.RemoteServicesToolkit;

/// <summary>Fetches each picture once and keeps it.</summary>
/// <param name="rootUrl">Where addresses begin that aren't whole.</param>
public sealed class IconTextureTextureDownloadService<T>(ICache<Texture, byte[], RemoteIcon>? textureCache, string rootUrl)
    : IIconTextureDownloadService<T> where T : IRemoteIconSet
{
    const int timeoutSeconds = 10;

    public ITextureDownloadRequest GetIconTexture(T iconSet, bool preferSmallerVersion) =>
        new TextureDownloadRequest(textureCache, rootUrl, preferSmallerVersion ? iconSet.SmallIcon : iconSet.Icon);

    sealed class TextureDownloadRequest(ICache<Texture, byte[], RemoteIcon>? textureCache, string rootUrl, RemoteIcon icon) : ITextureDownloadRequest
    {
        WebRequest? request;
        Texture? texture;
        /// <summary>
        /// Without a cache the check counts as done, which is why the getter may use textureCache
        /// with "!".
        /// </summary>
        bool done, cacheCheckDone = textureCache == null;

        public object? Current { get; private set; }

        public Texture? Texture
        {
            get
            {
                if (texture == null && !cacheCheckDone)
                {
                    cacheCheckDone = true;
                    // An empty checksum means there is no picture, so the request ends without a
                    // download, just as after a hit.
                    done = icon.Checksum == "" || textureCache!.TryGet(icon, out texture);
                }
                return texture;
            }
        }

        public bool MoveNext()
        {
            // The property has to be read before the field: its getter does the cache lookup, and
            // that may set done.
            if (Texture != null || done)
            {
                return false;
            }
            // An address such as "a/b.png" gets rootUrl and a slash before it; one that begins
            // with "http" is used as it is.
            request ??= WebRequest.Get(icon.Url.StartsWith("http") ? icon.Url : $"{rootUrl}/{icon.Url}", timeoutSeconds, DownloadedPicture.Longest);
            Current = request;
            if (request.IsDone)
            {
                done = true;
                texture = request.Error == null ? Keep(request.Bytes) : null;
                Current = texture;
            }
            // True even when the download has just finished. The next call sees done and answers
            // false.
            return true;
        }

        public void Reset() { }

        /// <summary>
        /// A cache that can't be written costs only the keeping: the bytes are then decoded
        /// directly. The result is null if they are no picture.
        /// </summary>
        Texture? Keep(byte[] picture)
        {
            try
            {
                textureCache?.Add(icon, picture);
                if (textureCache?.TryGet(icon, out var decoded) == true)
                {
                    return decoded;
                }
            }
            catch (Exception error) when (error is IOException or UnauthorizedAccessException)
            {
                Log.Warning($"IconTextureTextureDownloadService::Keep - '{icon.Url}' will be fetched again: {error.Message}");
            }
            return DownloadedPicture.Decode(picture);
        }
    }
}
