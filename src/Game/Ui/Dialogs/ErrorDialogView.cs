namespace Orvane.UI;

/// <summary>A notice with a small line for the code that support will ask for.</summary>
public sealed class ErrorDialogView : DialogView
{
    public Text? errorCodeComponent;

    public void InitializeView(string text, string? errorCode, Action? onDismissed, bool userCanDismiss)
    {
        InitializeView(text, onDismissed, userCanDismiss);
        errorCodeComponent?.Value = errorCode ?? "";
    }
}
