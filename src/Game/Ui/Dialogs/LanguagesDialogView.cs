/*
 * Builds its rows from Localisation when activated and marks the current language. A tap runs
 * Choose, which sets the language, moves the check mark and closes the dialog. The back key and a
 * pause close it without changing anything, and callback is called in each case.
 */
namespace Orvane.UI;

/// <summary>A row for each language; a tap makes it the current one.</summary>
public sealed class LanguagesDialogView : ModalView
{
    public Template languageItemTemplate = null!;
    public Transform contentTransform = null!;
    public Action? callback;

    public void ClosePopup() => Close(callback);

    public override void BackButton() => ClosePopup();

    protected override void OnActivate()
    {
        RegisterHardwareButtonListener();
        foreach (var (index, language) in Localisation.Instance.Languages.Index())
        {
            var row = languageItemTemplate.Instantiate(contentTransform.Object).Get<LanguageItem>()!;
            row.Object.Name = language.Code;
            row.LanguageString = language.Name;
            // The position in Languages, by which Choose looks the language up again.
            row.LanguageIndex = index;
            row.HideSelectedCheck();
            if (language == Localisation.Instance.CurrentLanguage)
            {
                row.ShowSelectedCheck();
            }
            row.ButtoLanguageButton.Clicked.Add(() => Choose(row));
        }
    }

    protected override void OnPauseChanged(bool paused)
    {
        if (paused)
        {
            ClosePopup();
        }
    }

    void Choose(LanguageItem row)
    {
        var localisation = Localisation.Instance;
        var language = localisation.Languages[row.LanguageIndex];
        // Compared before SetLanguage, after which the two would be equal; tapping the current
        // language is thus not reported, though it still closes the dialog.
        if (language != localisation.CurrentLanguage)
        {
            GetService<AnalyticsService>()?.SettingAnalytic("language_selector", language.Code);
        }
        localisation.SetLanguage(language);
        // Clears every row first, so that only the tapped one ends up with a check mark.
        foreach (var other in contentTransform.Object.GetAllBelow<LanguageItem>())
        {
            other.HideSelectedCheck();
        }
        row.ShowSelectedCheck();
        ClosePopup();
        SystemSFX.UI_Select_Item.Play();
    }
}
