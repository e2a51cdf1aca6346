namespace Orvane.UI;

/// <summary>
/// Shows a child who can't read what a dialog is about. Of the pictures of a dialog the first that belongs to its text is on,
/// or else the one that names no terms.
/// </summary>
public sealed class DialogPicture : Component
{
    [IsLocalisationKey]
    public string[] terms = [];

    public static void ShowFor(SceneObject dialog, string text)
    {
        DialogPicture[] all = [.. dialog.GetAllBelow<DialogPicture>(inactive: true)];
        var chosen = Array.Find(all, p => p.terms.Any(term => Localisation.Instance.GetLocalization(term) == text))
            ?? Array.Find(all, p => p.terms.Length == 0);
        foreach (var picture in all)
        {
            picture.Object.ActiveSelf = picture == chosen;
        }
    }
}
