namespace Orvane;

/// <summary>The windows that stand above every screen until they are answered.</summary>
public interface IDialogService
{
    void ShowUserDialog(string text, DialogButtonOptions buttons, Action<DialogResult> onResult);
    void ShowInfo(string text, Action? onClosed = null);

    /// <returns>false when the same text was shown a moment ago; nothing opens then.</returns>
    bool ShowError(string text, string errorCode = "", Action? onClosed = null);
    void ShowGoToStoreReviewDialog(Action? onClosed = null);
    void ShowEmailSupportDialog(Action? onClosed = null);

    /// <summary>Covers everything until it is hidden. There is only one.</summary>
    void ShowLoadingOverlay(string text);
    void HideLoadingOverlay();
}
