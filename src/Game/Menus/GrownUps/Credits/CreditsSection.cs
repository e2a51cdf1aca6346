namespace Orvane.Menus;

/// <summary>A block of the credits: its title and its roles.</summary>
public sealed class CreditsSection : Component
{
    public Text titleField = null!;
    public Template creditsRoleTemplate = null!;

    public void SetData(CreditsDescriptor.CreditsSection section)
    {
        titleField.Value = Localisation.Instance.GetLocalization(section.Title) ?? "";
        foreach (var role in section.Roles)
        {
            creditsRoleTemplate.Instantiate(Object).Get<CreditsRole>()!.SetData(role);
        }
    }
}
