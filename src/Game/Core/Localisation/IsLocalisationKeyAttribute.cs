namespace Orvane;

/// <summary>What content writes into this field must be a term. A test holds all scenes, templates and data to it.</summary>
public sealed class IsLocalisationKeyAttribute : StringValidationBaseAttribute
{
    public override bool IsStringValid(string text, out string error)
    {
        error = string.IsNullOrEmpty(Localisation.Instance.GetLocalization(text)) ? $"Invalid localisation key {text}" : "";
        return error == "";
    }
}
