namespace Orvane;

/// <summary>What content writes into this field must be a term. A test holds all scenes, templates and data to it.</summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class IsLocalisationKeyAttribute : Attribute
{
    public bool IsStringValid(string text, out string? error)
    {
        error = string.IsNullOrEmpty(Localisation.Instance.GetLocalization(text)) ? $"Invalid localisation key {text}" : null;
        return error == null;
    }
}
