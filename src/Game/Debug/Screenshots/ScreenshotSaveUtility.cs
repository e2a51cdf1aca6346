namespace Wrenfield.Screenshots;

/// <summary>Writes pictures of the screen one after another: "Screenshot_0000.png" is the first.</summary>
public sealed class ScreenshotSaveUtility
{
    const string ScreenshotDirectoryName = "Wrenfield/Screenshots", ScreenshotIdKey = "Wrenfield.Screenshots.LastImageId";
    const float LongestWait = 5;

    readonly INativeImageSaver nativeImageSaver = NativeImageSaver.GetNativeImageSaver();

    /// <summary>The number of the next one.</summary>
    public static int SavedScreenshotCount
    {
        get => App.Current.Settings.GetInt(ScreenshotIdKey);
        private set => App.Current.Settings.Set(ScreenshotIdKey, value);
    }

    /// <param name="sizeMultiplier">Times the size of the window.</param>
    /// <param name="antiAliasing">So many times finer it is drawn.</param>
    public IEnumerator CaptureScreenshot(int sizeMultiplier, int antiAliasing)
    {
        var app = App.Current;
        string file = Path.Combine(app.DataFolder, ScreenshotDirectoryName, $"Screenshot_{SavedScreenshotCount++:D4}.png");
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        yield return Wait.EndOfFrame;
        app.SavePicture(file, sizeMultiplier, Math.Max(1, antiAliasing));
        yield return null;
        double deadline = app.Clock.RealTime + LongestWait;
        yield return Wait.Until(() => File.Exists(file) || app.Clock.RealTime > deadline);
        if (!File.Exists(file))
        {
            Log.Error("Failed to save file!");
        }
        nativeImageSaver.SaveToDevicePhotos(file);
    }
}
