using System.Reactive.Linq;

namespace Orvane.Menus;

/// <summary>One of the child's pictures at a time. Asking for the next one lets the last one go, also when it is still on its way.</summary>
sealed class UserPicture : IDisposable
{
    Texture? texture;
    IDisposable? loading;

    /// <param name="arrived">Gets the page in its own colours when the child's picture is damaged or gone: nobody waits for ever.</param>
    public void Load(IRuntimeStickerData page, StickerImageType kind, Action<Texture> arrived)
    {
        Dispose();
        texture = new Texture(2, 2);
        loading = OrvaneDataService.Instance.TryLoadUserTexture(page.StickerID, kind, texture).Take(1)
            .Select(picture => picture ?? App.Current.Assets.Load<Texture>(page.EmbeddedThumbnailPath)).Where(picture => picture != null)
            .Subscribe(picture => arrived(picture!),
                error => Log.Exception(error, $"UserPicture::Load - '{page.StickerID}' can't be loaded: {error.Message}"));
    }

    public void Dispose()
    {
        loading?.Dispose();
        texture?.Dispose();
        (loading, texture) = (null, null);
    }
}
