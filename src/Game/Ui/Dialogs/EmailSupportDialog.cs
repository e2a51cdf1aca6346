using Orvane.Utilities;

namespace Orvane.UI;

/// <summary>Shows the address of support; a tap on it begins a letter.</summary>
public sealed class EmailSupportDialog : ModalView
{
    public Text? emailAddress;
    public Action? callback;

    public void OnEmailTapped()
    {
        CloseDialog();
        OpenUrlWrapper.OpenURL($"mailto:{emailAddress?.Value}");
    }

    public void CloseDialog() => Close(callback);

    public override void BackButton() => CloseDialog();

    protected override void OnActivate() => RegisterHardwareButtonListener();
}
