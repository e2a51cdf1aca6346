namespace Orvane.Playset;

/// <summary>The buttons of a playset's screen, and its back key.</summary>
public sealed class PlaysetMenuController : MenuController
{
    public PlaysetCanvasController canvasController = null!;

    /// <summary>Back to the stickers, for a scene that has a button for it.</summary>
    public void OnStickerSelectButton()
    {
        SystemSFX.StickerBook_Open.Play();
        canvasController.ShowMenu(UIMenuStates.MenuState.PlaysetStickerSelectMenu, immediate: false);
    }

    public void OnColoringMenuButton() => Leave(canvasController.OnColoringMenuSelect);
    public void OnBackButton() => Leave(canvasController.OnBack);
    public override void BackButton() => OnBackButton();

    static void Leave(Action way)
    {
        SystemSFX.UI_Select_Item.Play();
        way();
    }
}
