/*
 * Finds the canvas on the first tap, unless one is already set, and switches it on.
 */
namespace Wrenfield.CrossPromo;

/// <summary>Opens the screen with the maker's other programs.</summary>
public sealed class CTAButton : Component
{
    public CrossPromoCanvas? crossPromoCanvas;

    public void HandleButtonClick()
    {
        // The search includes inactive objects, because the canvas is inactive while closed. Roots
        // without one give null and are passed over.
        crossPromoCanvas ??= App.Scenes.Active.Roots.Select(root => root.GetBelow<CrossPromoCanvas>(inactive: true))
            .FirstOrDefault(canvas => canvas != null);
        if (crossPromoCanvas == null)
        {
            Log.Warning("[CTAButton::HandleButtonClick] CrossPromoCanvas not found in scene");
            return;
        }
        SystemSFX.UI_Button_Press_V2.Play();
        crossPromoCanvas.Object.ActiveSelf = true;
    }
}
