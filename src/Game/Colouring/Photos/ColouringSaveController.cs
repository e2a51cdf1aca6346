namespace Orvane.Painting.UI;

/// <summary>A little studio out of sight: it puts a page into a frame, takes a picture of that and keeps it in the family's album.</summary>
public sealed class ColouringSaveController : Component
{
    const float WidestRatio = 1.33f;

    /// <summary>A small window must not make a coarse picture.</summary>
    const int LeastHeight = 1080;

    string stickerID = "";
    bool isInSavingProcess;

    /// <summary>Off, but for the moment of the picture.</summary>
    public Camera screenshotCamera { get; set; } = null!;
    public SpriteRenderer Picture { get; set; } = null!;

    /// <summary>The message that the picture was kept has been closed.</summary>
    public event Action? SavedSuccessfully;

    public void SetPicture(Texture? texture, string stickerId) => (Picture.Texture, stickerID) = (texture, stickerId);

    /// <summary>A quick child taps the camera before the picture has come, and gets it then.</summary>
    public void OnSave() => StartRoutine(SaveOnceThere());

    IEnumerator SaveOnceThere()
    {
        yield return Wait.Until(() => Picture.Texture is { IsAlive: true });
        Save(Picture.Texture!);
    }

    async void Save(Texture painting)
    {
        if (isInSavingProcess)
        {
            return;
        }
        isInSavingProcess = true;
        try
        {
            string page = stickerID;
            using var camRollTexture = Capture();
            if (await PhotoGallery.ExportImage(camRollTexture.EncodePng, page.Replace('.', '_') + ".png", painting, OnSavedSuccessfully))
            {
                GetService<AnalyticsService>()?.Send("coloring_sticker_saved", "pack_name", page.Split('.')[0]);
            }
        }
        finally
        {
            isInSavingProcess = false;
        }
    }

    /// <summary>As wide as the window, but never much wider than high.</summary>
    internal static (int Width, int Height) PictureSizeFor(Vector2 window)
    {
        int height = Math.Max((int)window.Y, LeastHeight);
        return (Math.Min((int)(window.X * height / window.Y), (int)(height * WidestRatio)), height);
    }

    Texture Capture()
    {
        var (width, height) = PictureSizeFor(App.Screen.Size);
        using var target = new RenderTexture(App.Gpu, width, height);
        screenshotCamera.Target = target;
        screenshotCamera.Object.ActiveSelf = true;
        screenshotCamera.Render();
        screenshotCamera.Object.ActiveSelf = false;
        screenshotCamera.Target = null;
        return target.Read();
    }

    void OnSavedSuccessfully()
    {
        if (IsAlive)
        {
            SavedSuccessfully?.Invoke();
        }
    }
}
