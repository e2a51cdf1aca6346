using System.Collections;
using Orvane.Data;

namespace Orvane.Painting;

/// <summary>
/// Makes the images that are kept of a page and hands them to the data service. It lives on the main camera for the time of one save.
/// The work is spread over a few frames and images are encoded on workers, so that the screen never stands still.
/// </summary>
public sealed class PaintingSaveUtility : Component
{
    const int PageSide = 1024, ThumbnailSide = 512;

    /// <summary>Not the next step: a slow machine makes several of those in one frame.</summary>
    static readonly Wait nextFrame = Wait.RealSeconds(Clock.StepSeconds / 2);

    readonly Dictionary<StickerImageType, Task<Uri?>> images = [];
    string stickerId = "";
    RenderTexture userDrawing = null!;
    Texture? lineArt;
    bool isDressUp;
    int dressIndex;
    Action<bool>? onSaveCallback;
    bool isSaveOperationInProgress;

    static IOrvaneDataService Data => ServiceContainer.GetService<IOrvaneDataService>()!;

    /// <summary>Which dressed copy it is; -1 for a page.</summary>
    int ItemIndex => isDressUp && dressIndex >= 0 ? dressIndex : -1;

    /// <summary>Returns at once.</summary>
    /// <param name="onSaveCallback">Hears true only when every image stands on the disk.</param>
    public static void Save(RenderTexture userDrawing, Texture? lineArt, string stickerId, bool isDressup, int dressIdx, Action<bool>? onSaveCallback)
    {
        var save = Camera.Main!.Object.Add<PaintingSaveUtility>();
        (save.userDrawing, save.lineArt, save.stickerId) = (userDrawing, lineArt, stickerId);
        (save.isDressUp, save.dressIndex, save.onSaveCallback) = (isDressup, dressIdx, onSaveCallback);
    }

    /// <summary>Takes all images within the call, for when the program has no step left. It waits for the files before it ends.</summary>
    public static void SaveAtOnce(RenderTexture userDrawing, PaintingSceneInputData page)
    {
        var save = new PaintingSaveUtility { userDrawing = userDrawing, lineArt = page.lineArtTexture, stickerId = page.stickerID, isDressUp = page.isDressUp, dressIndex = page.dressIndex };
        for (var steps = save.Render(); steps.MoveNext();)
        {
            (steps.Current as Task)?.Wait();
        }
    }

    /// <summary>Lays a picture over all of the target.</summary>
    public static void DrawToRenderTexture(Texture texture, RenderTexture renderTexture)
    {
        renderTexture.Begin();
        QuadData.WholePage.DrawOnPage(App.Current.Gpu.Quads.Add(texture), Color.White.Packed);
        renderTexture.End();
    }

    /// <summary>A copy in which what the mask marks is turned round within itself: writing that must stay readable when the sticker faces the other way.</summary>
    /// <returns>null when the mask does not fit.</returns>
    public static Texture? MirrorTexture(Texture input, Texture? mirrorMask)
    {
        if (mirrorMask?.Size != input.Size)
        {
            Log.Error($"Textures are different size, input is ({input.Width},{input.Height}) mask is ({mirrorMask?.Width ?? 0},{mirrorMask?.Height ?? 0}).");
            return null;
        }
        var result = new Texture(input.Width, input.Height, input.Pixels.ToArray());
        int[] run = [.. Enumerable.Range(0, input.Width).SkipWhile(x => !HasMarks(x)).TakeWhile(HasMarks)];
        if (run.Length == 0)
        {
            Log.Error("No mask pixels found in image!");
        }
        foreach (int x in run)
        {
            for (int y = 0; y < input.Height; y++)
            {
                if (IsMarked(x, y))
                {
                    input.Pixels.Slice((y * input.Width + x) * 4, 4).CopyTo(result.Pixels[((y * input.Width + run[0] + run[^1] - x) * 4)..]);
                }
            }
        }
        return result;

        bool HasMarks(int x) => Enumerable.Range(0, input.Height).Any(y => IsMarked(x, y));
        bool IsMarked(int x, int y) => mirrorMask.GetPixel(x, y) != Color.Black;
    }

    protected override void OnAfterRender()
    {
        if (!isSaveOperationInProgress)
        {
            isSaveOperationInProgress = true;
            StartRoutine(Steps());
        }
    }

    IEnumerator Render()
    {
        int width = UserStickerQualitySettings.TextureWidth, height = UserStickerQualitySettings.TextureHeight;
        Task<Texture> color = Blank(PageSide, PageSide), composite = Blank(width, height), thumbnail = Blank(ThumbnailSide, ThumbnailSide);
        using var page = new RenderTexture(App.Gpu, PageSide, PageSide);
        page.Clear(Color.White);        // the GPU finds the memory in this frame and copies in the next
        yield return nextFrame;
        DrawToRenderTexture(userDrawing, page);
        yield return nextFrame;
        yield return color;
        Write(StickerImageType.UserColor, Read(page, color.Result));
        yield return nextFrame;

        if (lineArt != null)
        {
            DrawToRenderTexture(lineArt, page);
            yield return nextFrame;
        }
        yield return composite;
        Write(StickerImageType.UserComposite, Read(page, composite.Result));
        yield return nextFrame;

        yield return thumbnail;
        Write(StickerImageType.UserUI_512, Read(page, thumbnail.Result));
        if (Data.GetStickerData(stickerId) is { HasMirrorMask: true } sticker)
        {
            Texture? picture = page.Read(), mask = sticker.Load<Texture>(sticker.EmbeddedMirrorMaskPath);
            var mirroring = Task.Run(() => MirrorTexture(picture, mask) is { } turned ? DataServiceExtensions.ScaleTexture(turned, width, height) : null);
            yield return mirroring;
            if (mirroring.Result is { } mirrored)
            {
                Write(StickerImageType.UserCompositeCustomMirrored, mirrored);
            }
        }
    }

    IEnumerator Steps()
    {
        yield return Render();
        yield return Task.WhenAll(images.Values);
        var upload = new StickerUploadData(stickerId, AddressOf(StickerImageType.UserUI_512), AddressOf(StickerImageType.UserComposite), AddressOf(StickerImageType.UserColor),
            AddressOf(StickerImageType.UserCompositeCustomMirrored), null, ItemIndex);
        Data.TryUploadData(upload).Subscribe(uploaded => Finish(uploaded && images.Values.All(image => image.Result != null)), error =>
        {
            Log.Exception(error, $"PaintingSaveUtility::Save - the images of '{stickerId}' could not be stored");
            Finish(false);
        });
    }

    void Write(StickerImageType kind, Texture image) => images[kind] = Data.SaveLocally(image, ItemIndex < 0 ? stickerId : $"{stickerId}_{ItemIndex}", kind);

    Uri? AddressOf(StickerImageType kind) => images.GetValueOrDefault(kind)?.Result;

    void Finish(bool saved)
    {
        if (IsAlive)
        {
            Destroy();
            onSaveCallback?.Invoke(saved);
        }
    }

    /// <summary>Scaled to the size of the image.</summary>
    Texture Read(RenderTexture source, Texture image)
    {
        using var scaled = source.Size == image.Size ? null : new RenderTexture(App.Gpu, image.Width, image.Height);
        scaled?.Copy(source);
        (scaled ?? source).Read(image.Pixels, 0, 0, image.Width, image.Height);
        return image;
    }

    /// <summary>The first writing to fresh memory takes longer than reading the page into it, so a worker does that.</summary>
    static Task<Texture> Blank(int width, int height) => Task.Run(() =>
    {
        var image = new Texture(width, height);
        image.Pixels.Fill(byte.MaxValue);
        return image;
    });
}
