using System.Reactive.Concurrency;
using System.Reactive.Linq;
using System.Reactive.Threading.Tasks;

namespace Orvane.Data;

/// <summary>
/// The child's images, to the disk and back. Encoding and decoding run on workers; what is waited for goes on in the main thread.
/// A save has only succeeded when every image has an address and the upload says yes.
/// </summary>
public static class DataServiceSaveLoadExtensions
{
    const string Operation = "[DataService::TryLoadUserTexture]";

    /// <summary>Writes an image. A worker reads the texture: leave it alone until this has answered.</summary>
    /// <returns>Its address, or null when it could not be written.</returns>
    public static async Task<Uri?> SaveLocally(this IOrvaneDataService service, Texture texture, string stickerID, StickerImageType kind)
    {
        string path = DataServiceExtensions.GetFullUserImagePath(stickerID, kind);
        bool saved = await (kind == StickerImageType.UserMask_512 ? service.TrySaveLocallyPNG(path, texture) : service.TrySaveLocally(path, texture));
        if (!saved)
        {
            return null;
        }
        AnnounceSticker();
        return UserImageFile.AddressOf(path);
    }

    /// <summary>
    /// Writes all images of one painting: all of them change or none. Workers read the textures: leave them alone until this has answered.
    /// </summary>
    /// <param name="itemIndex">The outfit's or the painted copy's number, or -1.</param>
    /// <param name="records">Files that tell of these images.</param>
    /// <returns>What <see cref="TryUploadData"/> needs, or null when they could not be written.</returns>
    public static async Task<StickerUploadData?> SaveTogether(this IOrvaneDataService service, string stickerID, int itemIndex,
        IReadOnlyDictionary<StickerImageType, Texture> images, params (string Path, Func<byte[]> Encode)[] records)
    {
        string id = DataServiceExtensions.IdOf(stickerID, itemIndex);
        bool saved = await App.Current.Files.WriteTogether(
            images.Select(image => (PathOf(image.Key),
                (Func<byte[]>)(() => image.Key == StickerImageType.UserMask_512
                    ? image.Value.EncodePng() : image.Value.EncodeJpeg()))).Concat(records),
            error => Report(error, PathOf(images.Keys.First())));
        if (!saved)
        {
            return null;
        }
        AnnounceSticker();
        return new StickerUploadData(stickerID, AddressOf(StickerImageType.UserUI_512),
            AddressOf(StickerImageType.UserComposite), AddressOf(StickerImageType.UserColor),
            AddressOf(StickerImageType.UserCompositeCustomMirrored), AddressOf(StickerImageType.UserMask_512), itemIndex);

        string PathOf(StickerImageType kind) => DataServiceExtensions.GetFullUserImagePath(id, kind);
        Uri? AddressOf(StickerImageType kind) => images.ContainsKey(kind) ? UserImageFile.AddressOf(PathOf(kind)) : null;
    }

    /// <summary>Takes the images of a painting from the disk, as if there had never been one.</summary>
    /// <returns>What <see cref="SaveTogether"/> would, without any image; null when one is still there.</returns>
    public static async Task<StickerUploadData?> Forget(this IOrvaneDataService service, string stickerID, int itemIndex)
    {
        string id = DataServiceExtensions.IdOf(stickerID, itemIndex);
        bool[] gone = await Task.WhenAll(Enum.GetValues<StickerImageType>()
            .Select(kind => App.Current.Files.Delete(DataServiceExtensions.GetFullUserImagePath(id, kind))));
        return gone.All(isGone => isGone) ? StickerUploadData.None(stickerID, itemIndex) : null;
    }

    public static Task<bool> TrySaveLocally(this IOrvaneDataService service, string path, Texture texture) =>
        Save(path, texture, image => image.EncodeJpeg());
    public static Task<bool> TrySaveLocallyPNG(this IOrvaneDataService service, string path, Texture texture) =>
        Save(path, texture, image => image.EncodePng());

    /// <summary>Hands the images to the persistence service. The child settles what is in conflict.</summary>
    /// <returns>Whether no image reports an error. One that was never written is none: look at the addresses too.</returns>
    public static IObservable<bool> TryUploadData(this IOrvaneDataService service, StickerUploadData stickerData) =>
        CloudSaveConflictResolver.TryUploadResolvingConflicts(Persistence, GetService<IDialogService>(), stickerData);

    /// <summary>
    /// The child's image of a kind, or null when there is none. One that is lost is made again from the others of the same painting.
    /// </summary>
    /// <param name="texture">Takes the picture; without one a new texture does.</param>
    /// <param name="ignoreConflict">Takes the version held so far, without a question.</param>
    /// <param name="finish">Changes the pixels, of which it hears the width and height, on a worker, each time they are unpacked.</param>
    public static IObservable<Texture?> TryLoadUserTexture(this IOrvaneDataService service,
        string stickerID, StickerImageType kind, Texture? texture = null, bool ignoreConflict = true, Action<Span<byte>, int, int>? finish = null) =>
        service.LoadUsingCloudsave(stickerID, kind, texture ?? new Texture(2, 2), ignoreConflict, finish);

    /// <summary>The same for a picture that is shown as a sticker: what was painted beside the figure is not on it.</summary>
    public static IObservable<Texture?> TryLoadSticker(this IOrvaneDataService service,
        string stickerID, StickerImageType kind, Texture? texture = null, bool ignoreConflict = true)
    {
        Action<Span<byte>, int, int>? cut = null;
        if (App.Current.Files.Exists(DataServiceExtensions.GetFullUserImagePath(stickerID, kind)) && service.GetStickerData(stickerID) is { IsScan: false } page
            && page.Load<Texture>(page.EmbeddedFillMaskPath) is { } regions && page.Load<Texture>(page.LineArtPath) is { } lines)
        {
            cut = (painting, width, height) => DataServiceExtensions.CutOut(painting, width, height, regions, lines);
        }
        return service.TryLoadUserTexture(stickerID, kind, texture, ignoreConflict, cut);
    }

    public static IObservable<Texture?> LoadUsingCloudsave(this IOrvaneDataService service,
        string stickerID, StickerImageType kind, Texture texture, bool ignoreConflict, Action<Span<byte>, int, int>? finish = null)
    {
        string key = DataServiceExtensions.KeyOf(stickerID, kind);
        return Persistence.GetValueAsObservable<Uri>(key, ignoreConflict).SelectMany(pending => pending.Conflict == null
            ? OnMainThread(FetchOrRestore(pending))
            : service.DealWithConflictWhenLoading(stickerID, kind, texture, key, Persistence));

        async Task<Texture?> FetchOrRestore(WaitForValue<Uri> pending) =>
            await Fetch(pending, key, texture, finish) ?? (await LostImage.Restore(stickerID, kind, texture) ? texture : null);
    }

    /// <summary>Puts the picture of a file into a texture.</summary>
    /// <param name="isUnreadable">Only the GPU keeps the picture then.</param>
    /// <returns>false when there is no file or no picture in it; the file then stands aside.</returns>
    public static async Task<bool> TryLoadFromPath(string path, Texture texture, bool isUnreadable = false, Action<Span<byte>, int, int>? finish = null)
    {
        var unpacked = await App.Current.Files.ReadLater(path, file => UserImageFile.Unpack(file, finish));
        if (unpacked == null || !texture.IsAlive)
        {
            return false;
        }
        texture.KeepPixels &= !isUnreadable;
        texture.Replace(unpacked);
        return true;
    }

    /// <summary>Lets the child choose between two versions and loads the chosen one.</summary>
    public static IObservable<Texture?> DealWithConflictWhenLoading(this IOrvaneDataService service,
        string stickerID, StickerImageType kind, Texture texture, string key, IPersistenceService persistence)
    {
        Log.Detail($"{Operation} Found Conflict fetching ({key})");
        if (GetService<IDialogService>() is not { } dialogs)
        {
            Log.Detail($"{Operation} No Dialog Service available");
            return Observable.Return<Texture?>(null);
        }
        return CloudSaveConflictResolver.ResolveConflictsWhenLoading(dialogs, persistence, stickerID, kind)
            .SelectMany(settled => OnMainThread(LoadSettled(settled)));

        async Task<Texture?> LoadSettled(WaitForValue<Uri>? settled)
        {
            if (settled?.Error is { } error)
            {
                Log.Detail($"{Operation} Error resolving conflicts for ({stickerID}). Error ({error.Code} - {error.Description})");
            }
            if (settled is not { Error: null })
            {
                return null;
            }
            Log.Detail($"{Operation} Successfully resolved conflicts for ({stickerID})");
            string? path = settled.Value?.Value?.LocalPath;
            if (path != null && await TryLoadFromPath(path, texture))
            {
                Log.Detail($"{Operation} Sucessfully loaded texture ({key}) from local path {path} - {texture} - {texture.Width}x{texture.Height} ");
                return texture;
            }
            Log.Detail($"{Operation} Could not load texture ({key}) from path ({path}) - fileExists = {File.Exists(path)}");
            return null;
        }
    }

    static IPersistenceService Persistence => GetService<IPersistenceService>()!;

    /// <summary>Without a scheduler the answer would come on a worker, where no texture can be drawn.</summary>
    static IObservable<Texture?> OnMainThread(Task<Texture?> loading) => loading.ToObservable(ImmediateScheduler.Instance);

    static async Task<Texture?> Fetch(WaitForValue<Uri> pending, string key, Texture texture, Action<Span<byte>, int, int>? finish)
    {
        if (pending.Error is { } error)
        {
            Log.Detail($"{Operation} Error fetching ({key}). Error ({error.Code} - {error.Description})");
            return null;
        }
        if (pending.Value is not { } value)
        {
            Log.Detail(pending.IsCanceled ? $"{Operation} Operation was canceled fetching ({key})."
                : $"{Operation} Unknown Error fetching ({key}). WaitForValue has no Conflict, Error, or Value!");
            return null;
        }
        if (value.Value is not { } uri)
        {
            Log.Detail($"{Operation} Unknown Error fetching ({key}). WaitForValue has a Record, but not an associated URI");
            return null;
        }
        if (await TryLoadFromPath(uri.LocalPath, texture, finish: finish))
        {
            Log.Detail($"{Operation} Sucessfully fetched ({key}) -{texture} {texture.Width}x{texture.Height}");
            return texture;
        }
        Log.Detail($"{Operation} Could not load texture ({key}) from path ({uri.LocalPath}) - fileExists = {File.Exists(uri.LocalPath)}");
        return null;
    }

    static Task<bool> Save(string path, Texture texture, Func<Texture, byte[]> encode)
    {
        return App.Current.Files.Write(path, () => encode(texture), error => Report(error, path));
    }

    /// <summary>On the disk with the images: a kill between them must not keep the new sticker a secret.</summary>
    static void AnnounceSticker()
    {
        App.Current.Settings.Set(SettingsStoreKeys.NewStickerUnlocked, 1);
        _ = App.Current.Settings.SaveOnWorker();
    }

    static void Report(Exception error, string path)
    {
        Log.Error($"[DataServie::TrySaveLocally] - An exception of type '{error.GetType().Name}' occured trying to save image '{path}' to disk.");
        Log.Exception(error, error.Message);
    }
}
