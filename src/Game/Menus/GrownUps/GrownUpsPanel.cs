using static Orvane.UI.UIMenuStates;

namespace Orvane.Menus;

/// <summary>A page for grown-ups. It comes up from below, over the whole screen.</summary>
public abstract class GrownUpsPanel : MenuController
{
    const float RiseSeconds = .35f;

    public CanvasController canvasController = null!;

    /// <summary>Where the way back leads.</summary>
    public MenuState above = MenuState.SettingsMenuScreen;

    public override void ShowMenu(float transitionTime)
    {
        base.ShowMenu(transitionTime);
        var sheet = Object.Rect;
        App.Tweens.Kill(sheet);
        sheet.AnchoredPosition = new(0, -sheet.Size.Y);
        sheet.SlideToY(0, RiseSeconds).With(Ease.OutCubic);
    }

    public override void BackButton() => GoTo(above);

    protected void GoTo(MenuState state)
    {
        SystemSFX.UI_Button_Press.Play();
        canvasController.ShowMenu(state, immediate: false);
    }
}
