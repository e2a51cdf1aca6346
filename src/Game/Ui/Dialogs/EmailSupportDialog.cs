/*
 * Fills in the support address when activated, and leads from a tap through the age gate to the
 * mail program.
 */
using static Orvane.LocalisedTerms.LocalizationKey;

namespace Orvane.UI;

/// <summary>Shows the address of support; a tap on it begins a letter.</summary>
public sealed class EmailSupportDialog : ModalView
{
    public Text? emailAddress;
    public Action? callback;

    public void OnEmailTapped()
    {
        // Closes first, so the back key is released and callback has run before the gate opens.
        CloseDialog();
        GrownUpsOnly.Ask(AudioVO.error_agegate_1, AudioVO.error_agegate_2, () => OpenUrlWrapper.OpenURL("mailto:" + Addresses.Support));
    }

    public void CloseDialog() => Close(callback);

    public override void BackButton() => CloseDialog();

    protected override void OnActivate()
    {
        emailAddress?.Value = Addresses.Support;
        RegisterHardwareButtonListener();
    }
}
