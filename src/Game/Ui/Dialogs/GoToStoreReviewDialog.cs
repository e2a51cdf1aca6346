/*
 * Asks for an opinion and leads on from the answer: yes passes the age gate before the store
 * opens, no opens the support dialog directly. Both answers close this dialog first, so that
 * callback has run before anything else appears.
 */
using static Orvane.LocalisedTerms.LocalizationKey;

namespace Orvane.UI;

/// <summary>Asks once whether the family likes the program: yes leads to the store, no to support.</summary>
public sealed class GoToStoreReviewDialog : ModalView
{
    public Action? callback;

    public void OnYesButton()
    {
        CloseDialog();
        GrownUpsOnly.Ask(AudioVO.error_agegate_1, AudioVO.error_agegate_2,
            () => GetService<IAppStoreHandler>()?.OnOpenAppInStore(ConfigurationService.Instance.BundleId, forceOverrideController: true));
    }

    public void OnNoButton()
    {
        CloseDialog();
        if (Addresses.Support == "")
        {
            return;
        }
        if (GetService<IDialogService>() is { } dialogs)
        {
            dialogs.ShowEmailSupportDialog();
        }
        else
        {
            Log.Error("InAppReview::ShowNativeInAppReview - IDialogService is NULL!");
        }
    }

    /// <summary>
    /// Both buttons and the back key come through here, so the review counts as asked for even if
    /// the gate then turns the user away.
    /// </summary>
    public void CloseDialog()
    {
        App.Settings.Set(SettingsStoreKeys.UserReviewedAppPrefString, 1);
        Close(callback);
    }

    public override void BackButton() => CloseDialog();

    protected override void OnActivate() => RegisterHardwareButtonListener();
}
