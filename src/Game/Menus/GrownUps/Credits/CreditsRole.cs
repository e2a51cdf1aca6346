/*
 * Fills one credits line from its descriptor: the description is translated, or empty without a
 * translation, while names and sign stay untranslated.
 */
namespace Orvane.Menus;

/// <summary>A line of the credits.</summary>
public sealed class CreditsRole : Component
{
    public Text roleField = null!;
    public Text creditsField = null!;
    public Image sign = null!;

    public void SetData(CreditsDescriptor.CreditsRole role)
    {
        roleField.Value = Localisation.Instance.GetLocalization(role.Description) ?? "";
        creditsField.Value = role.Names;
        sign.Texture = role.Sign;
    }
}
