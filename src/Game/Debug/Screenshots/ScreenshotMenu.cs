namespace Wrenfield.Screenshots;

/// <summary>Says on the menu how time passes, and how many pictures there are.</summary>
public sealed class ScreenshotMenu : Component
{
    public ScreenshotUtility utility = null!;
    public Text status = null!;

    public void Close() => Object.Destroy();

    protected override void OnTick() => status.Value = $"{utility.PlaybackSpeed}, {ScreenshotSaveUtility.SavedScreenshotCount} pictures";
}
