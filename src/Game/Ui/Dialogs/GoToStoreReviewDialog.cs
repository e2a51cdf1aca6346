using static Orvane.LocalisedTerms.LocalizationKey;

namespace Orvane.UI;

/// <summary>Asks once whether the family likes the program: yes leads to the store, no to support.</summary>
public sealed class GoToStoreReviewDialog : ModalView
{
    public Action? callback;

    public void OnYesButton()
    {
        CloseDialog();
        if (ServiceContainer.GetService<IConfigurationService>() is { } configuration)
        {
            GrownUpsOnly.Ask(AudioVO.error_agegate_1, AudioVO.error_agegate_2,
                () => ServiceContainer.GetService<IAppStoreHandler>()?.OnOpenAppInStore(configuration.BundleId, forceOverrideController: true));
        }
        else
        {
            Log.Error("GoToStoreReviewDialog::OnYesButton - IConfigurationService is NULL!");
        }
    }

    public void OnNoButton()
    {
        CloseDialog();
        if (Addresses.Support == "")
        {
            return;
        }
        if (ServiceContainer.GetService<IDialogService>() is { } dialogs)
        {
            dialogs.ShowEmailSupportDialog();
        }
        else
        {
            Log.Error("InAppReview::ShowNativeInAppReview - IDialogService is NULL!");
        }
    }

    public void CloseDialog()
    {
        App.Settings.Set(SettingsStoreKeys.UserReviewedAppPrefString, 1);
        Close(callback);
    }

    public override void BackButton() => CloseDialog();

    protected override void OnActivate() => RegisterHardwareButtonListener();
}
