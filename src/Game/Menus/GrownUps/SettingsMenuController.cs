/*
 * Sets up the settings page in two steps: OnCreate decides once which rows this edition and
 * platform have, and OnActivate refreshes the language and the support identifier, which can
 * change in between, and closes both sheets. The buttons lead on to other screens, open a sheet
 * over the page, or ask in a dialog. The answers come back in OnLanguageViewClosed and
 * OnDeleteAllResponse.
 */
using static Orvane.UI.UIMenuStates;

namespace Orvane.Menus;

/// <summary>
/// What the family can set, and the ways to all that is written for grown-ups. The gate stands before it, so nothing here asks again.
/// </summary>
public sealed class SettingsMenuController : GrownUpsPanel
{
    public Text versionText = null!;
    public Text supportIdentifierText = null!;

    /// <summary>For developers only.</summary>
    public SceneObject clearIdentifier = null!;

    /// <summary>What the current language calls itself.</summary>
    public Text languageName = null!;
    public SceneObject termsOfUse = null!;
    public SceneObject pellimorDownloadOptInButton = null!;
    public SceneObject cloudSaving = null!;
    public SceneObject questionsPopup = null!;
    public SceneObject germanPrivacyPolicy = null!;

    public void OnReplayTutorial() => GoTo(MenuState.TutorialScreen);
    public void OnCredits() => GoTo(MenuState.CreditsScreen);
    /// <summary>
    /// GoTo plays the click for the two methods above, and GrownUpsSheet plays it when a sheet is
    /// activated, so a click here would be a second one.
    /// </summary>
    public void OnFAQ() => questionsPopup.ActiveSelf = true;
    public void OnGermanPrivacyPolicy() => germanPrivacyPolicy.ActiveSelf = true;

    public void OnPrintablePages()
    {
        SystemSFX.UI_Button_Press.Play();
        GetService<UIManagerService>()?.Show(SceneNames.PrintablePages, UITransition.DefaultCrossFade);
    }

    public void OnTermsOfUse()
    {
        SystemSFX.UI_Button_Press.Play();
        OpenUrlWrapper.OpenURL(Addresses.TermsOfUseURL);
    }

    /// <summary>
    /// Without a DialogService behind the interface the click sounds and nothing opens.
    /// </summary>
    public void OnLanguages()
    {
        (GetService<IDialogService>() as DialogService)?.ShowLanguageView(OnLanguageViewClosed);
        SystemSFX.UI_Button_Press.Play();
    }

    public void OnLanguageViewClosed()
    {
        ShowLanguage();
        // Rows such as OptInButton build their texts in code, so they are told to read them again
        // in the new language.
        foreach (var text in Object.GetAllBelow<IForceLocalizable>())
        {
            text.ForceLocalize();
        }
    }

    public void OnResetAllPlaysets()
    {
        SystemSFX.UI_Button_Press.Play();
        GetService<IDialogService>()?.ShowUserDialog(
            LocalisedTexts.Messages.ms_info_reset_playset_cant_be_undone, DialogButtonOptions.YesNo, OnDeleteAllResponse);
    }

    public void OnDeleteAllResponse(DialogResult result)
    {
        if (result != DialogResult.Yes)
        {
            return;
        }
        var dialogs = GetService<IDialogService>();
        // The playsets go first: if that fails, the error is shown and the four Glimmerholt
        // settings below stay as they were.
        if (!PlaysetSaveManager.Instance.DeleteAllPlaysets())
        {
            dialogs?.ShowError(LocalisedTexts.Messages.ms_error_unspecified, $"{(int)DialogString.ErrorUnspecified}");
            return;
        }
        App.Settings.Delete(SettingsStoreKeys.PlaysetGlimmerholtVegetablePatch);
        App.Settings.Delete(SettingsStoreKeys.PlaysetGlimmerholtHalloweenPatch);
        App.Settings.Delete(SettingsStoreKeys.PlaysetGlimmerholtWinterPatch);
        App.Settings.Delete(SettingsStoreKeys.PlaysetGlimmerholtGatesOpened);
        App.Settings.Save();            // nothing of it comes back, whatever happens from now on
        dialogs?.ShowInfo(LocalisedTexts.Messages.ms_info_all_playset_deleted);
    }

    public void ClearUUID()
    {
        SupportIdentifierService.ClearUUID();
        ShowIdentifier();
    }

    protected override void OnCreate()
    {
        pellimorDownloadOptInButton.ActiveSelf = ConfigurationService.IsPellimor;
        cloudSaving.ActiveSelf = FileSystemUtils.CanOpenSettings();
        termsOfUse.ActiveSelf = Addresses.TermsOfUseURL != "";
        versionText.Value = "V/N " + App.Product.Version;
    }

    protected override void OnActivate()
    {
        questionsPopup.ActiveSelf = germanPrivacyPolicy.ActiveSelf = false;
        ShowLanguage();
        ShowIdentifier();
    }

    void ShowLanguage() => languageName.Value = Localisation.Instance.CurrentLanguage.Name;

    void ShowIdentifier()
    {
        supportIdentifierText.Value = SupportIdentifierService.GetUUID();
        // The button to clear shows only with an identifier present and the deployment target
        // "staging"; ClearUUID comes through here again, so text and button are both settled anew.
        clearIdentifier.ActiveSelf = SupportIdentifierService.HasUUID
            && ConfigurationService.Instance.DeploymentTarget == "staging";
    }
}
