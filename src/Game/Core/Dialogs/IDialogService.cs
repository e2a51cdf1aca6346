namespace Orvane;

/// <summary>The windows that stand above every screen until they are answered.</summary>
public interface IDialogService
{
    void ShowUserDialog(string text, DialogButtonOptions buttons, Action<DialogResult> onResult);
    void ShowInfo(string text, Action? onClosed = null);

    /// <returns>false when the same text was shown a moment ago; nothing opens then.</returns>
    bool ShowError(string text, string errorCode = "", Action? onClosed = null);

    /// <summary>Has no window yet, and neither has the advertisement.</summary>
    void ShowSuccessDialog(Action<DialogResult> onResult) => throw new NotImplementedException("there is no window for a success");
    void ShowAdvertisementOverlay(Action? onClosed = null) => throw new NotImplementedException("there is no window for an advertisement");
    void ShowGoToStoreReviewDialog(Action? onClosed = null);
    void ShowEmailSupportDialog(Action? onClosed = null);

    /// <summary>Covers everything until it is hidden. There is only one.</summary>
    void ShowLoadingOverlay(string text);
    void HideLoadingOverlay();
}
