namespace Orvane;

/// <summary>Texts in the user's language.</summary>
public interface ILocalisation
{
    /// <param name="term">Category and name: "Messages/ms_info_processing".</param>
    /// <returns>null when no table holds it.</returns>
    string? GetLocalization(string term);
}
