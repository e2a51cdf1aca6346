namespace Orvane.Menus;

/// <summary>
/// Leads to the system's own settings, where saving in the cloud is switched on or off for this program. It never keeps a state:
/// whoever comes back finds it off.
/// </summary>
public sealed class CloudSaveToggle : Component
{
    public Slider toggleSlider = null!;

    public void HandleValueChanged(float value)
    {
        bool canOpen = FileSystemUtils.CanOpenSettings();
        Log.Info($"[CloudSaveToggle::HandleValueChanged] Can open settings page ({canOpen})");
        if (canOpen)
        {
            Log.Info("[CloudSaveToggle::HandleValueChanged] Opening settings page");
            FileSystemUtils.OpenSettings();
        }
    }

    public void SetSliderValue() => toggleSlider.SetSilently(0);

    protected override void OnCreate() => toggleSlider.Changed.Add(HandleValueChanged);

    protected override void OnActivate() => SetSliderValue();

    protected override void OnFocusChanged(bool focused)
    {
        if (focused)
        {
            SetSliderValue();
        }
    }
}
