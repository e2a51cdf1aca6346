/*
 * Holds the label, button and check mark of one row; LanguagesDialogView fills it and later reads
 * LanguageIndex back to find the language that was tapped.
 */
namespace Orvane.UI;

/// <summary>A row of the language chooser.</summary>
public sealed class LanguageItem : Component
{
    public Text languageString = null!;
    public Button languageButton = null!;
    public Image smallCheck = null!;

    public int LanguageIndex { get; set; }
    public string LanguageString { get => languageString.Value; set => languageString.Value = value; }
    public Button ButtoLanguageButton => languageButton;

    public void ShowSelectedCheck() => smallCheck.Object.ActiveSelf = true;
    public void HideSelectedCheck() => smallCheck.Object.ActiveSelf = false;
}
