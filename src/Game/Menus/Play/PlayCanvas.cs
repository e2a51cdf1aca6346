using Orvane.Audio;
using Orvane.Data;
using Orvane.UI;
using static Orvane.Menus.MenuServices;

namespace Orvane.Menus;

/// <summary>The play tab: a theatre for each playset that can be entered.</summary>
public sealed class PlayCanvas : HubScreen
{
    public RectTransform _itemsContainer = null!;

    public override void ShowMenu(float transitionTime)
    {
        SetUpPlaysetButtons();
        base.ShowMenu(transitionTime);
        SlideIn(_itemsContainer, FromTheRight, .5f);
        if (App.Settings.GetInt(SettingsStoreKeys.NewPlaysetUnlocked) == 1)
        {
            AudioService?.PlaySystemVO($"AudioVO/info_new_playset_{App.Random.Next(1, 4)}");
            App.Settings.Set(SettingsStoreKeys.NewPlaysetUnlocked, 0);
            App.Settings.Save();
        }
    }

    public void OnPlaysetUnlockedButton(string playsetName, string sceneName)
    {
        if (OrvaneDataService.Instance.GetPlaysetData(playsetName) is not { } playset)
        {
            Log.Error("Playset [" + playsetName + "] is unrecognized!");
            return;
        }
        if (playset.IsAssetBundle && ServiceContainer.GetService<IAssetManager>()?.IsAssetBundleAvailable(playset.AssetBundleName) == false)
        {
            return;
        }
        string scene = WayToPlayset.Queue(playset);
        WayOut.LeaveFor(sceneName == "" ? scene : sceneName, playset.musicChannel, fadeSeconds: .25f);
    }

    void SetUpPlaysetButtons()
    {
        foreach (var button in Object.GetAllBelow<PlaysetButton>(inactive: true))
        {
            button.OnUnlockedTap = OnPlaysetUnlockedButton;
            button.Object.ActiveSelf = OrvaneDataService.Instance.GetPlaysetData(button.playsetID) != null;
            if (!button.Object.ActiveSelf)
            {
                Log.Warning($"Unused button '{button.Object.Name}' for IP '{button.playsetID}'");
            }
        }
    }
}
