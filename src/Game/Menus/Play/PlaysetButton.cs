using Orvane.Audio;
using static Orvane.Menus.MenuServices;

namespace Orvane.Menus;

/// <summary>The little theatre that stands for a playset.</summary>
public sealed class PlaysetButton : Component
{
    public string playsetID = "";

    /// <summary>Empty when the playset has no scene of its own.</summary>
    public string sceneName = "";

    /// <summary>Gets the playset and its scene.</summary>
    public Action<string, string>? OnUnlockedTap { get; set; }

    public void OnTap()
    {
        ReportTap("playsetIcon_" + playsetID.Split('.')[^1]);
        SystemSFX.UI_Button_Press.Play();
        OnUnlockedTap?.Invoke(playsetID, sceneName);
    }

    protected override void OnCreate() => Object.Get<Button>()!.Clicked.Add(OnTap);
}
