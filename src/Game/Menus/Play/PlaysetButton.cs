using static Orvane.Menus.MenuServices;

namespace Orvane.Menus;

/// <summary>The little theatre that stands for a playset.</summary>
public sealed class PlaysetButton : Component, IChecked
{
    public string playsetID = "";

    /// <summary>Empty when the playset's record knows it.</summary>
    public string sceneName = "";
    public Image playsetImage = null!;
    public AssetBundleDownloadController download = null!;

    /// <summary>Gets the playset and its scene.</summary>
    public Action<string, string>? OnUnlockedTap { get; set; }

    /// <summary>Nothing of it has to be fetched.</summary>
    public bool IsHere => !download.Object.ActiveSelf || download.CheckAssetBundleOnDevice();

    public void Show(PlaysetAssetData playset)
    {
        Object.Name = "Theatre_" + playset.playsetID.Split('.')[^1];
        playsetID = playset.playsetID;
        playsetImage.Texture = App.Assets.Load<Texture>(playset.playsetUIImage);
        download.Object.ActiveSelf = playset.IsAssetBundle;
        if (playset.IsAssetBundle)
        {
            download.CutLike(playsetImage.Texture);
            download.SetDownloadAssetBundleName(playset.AssetBundleName, playset.HasAddonScene);
        }
    }

    public void OnTap()
    {
        ReportTap("playsetIcon_" + playsetID.Split('.')[^1]);
        SystemSFX.UI_Button_Press.Play();
        OnUnlockedTap?.Invoke(playsetID, sceneName);
    }

    public IEnumerable<string?> Problems(Assets content) => [content.MissingPlayset(playsetID), content.MissingScene(sceneName)];

    protected override void OnCreate() => Object.Get<Button>()!.Clicked.Add(OnTap);
}
