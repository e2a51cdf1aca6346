using Orvane.Audio;
using Orvane.Data;
using Orvane.UI;

namespace Orvane.Playset;

/// <summary>The buttons that leave a playset, and its back key. Each saves first.</summary>
public sealed class PlaysetMenuController : MenuController
{
    public PlaysetCanvasController canvasController = null!;

    public void OnColoringMenuButton() => Leave(canvasController.OnColoringMenuSelect);
    public void OnBackButton() => Leave(canvasController.OnBack);
    public override void BackButton() => OnBackButton();

    static void Leave(Action way)
    {
        SystemSFX.UI_Select_Item.Play();
        _ = PlaysetSaveManager.Instance.SaveCurrentPlayset();
        way();
    }
}
