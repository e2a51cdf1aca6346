/*
 * Creates dialogs from templates as children of its own object and hands each its text and
 * callback. Every public Show method ends in Open, directly or through ShowDialog and
 * ShowErrorDialog, and Open returns null after logging when there is no such view. The loading
 * overlay is the one dialog it remembers, because the program has to take it away again.
 * OnInitialize also makes several dialogs reachable as console commands.
 */
namespace Orvane.UI;

/// <summary>Opens every dialog. They are its children, so they stay when the scene changes.</summary>
public sealed class DialogService : Singleton<DialogService>, IDialogService, ICloudConflictDialog
{
    /// <summary>
    /// Together with lastErrorTime this holds back a repeated error; both are set only when an
    /// error gets past that check.
    /// </summary>
    string? lastErrorText;

    /// <summary>The step in which it was shown: steps add up to a second exactly, fractions of seconds don't.</summary>
    long lastErrorTime;
    SceneObject? loadingOverlay;

    public void ShowUserDialog(string text, DialogButtonOptions buttons, Action<DialogResult>? onResult) =>
        Open<UserDialogView>("UI/UserDialogView")?.InitializeView(text, buttons, onResult);

    public void ShowInfo(string text, Action? onClosed = null) => ShowDialog("UI/InfoDialogView", text, onClosed, userCanDismiss: true);

    /// <summary>A notice that asks for something to be coloured.</summary>
    public void ShowInfoBrush(string text, Action? onClosed = null) => ShowDialog("UI/InfoDialogBrushView", text, onClosed, userCanDismiss: true);

    /// <summary>
    /// False when nothing was opened, either because the text is a repeat or because the view is
    /// missing; onClosed is not called then.
    /// </summary>
    public bool ShowError(string text, string errorCode = "", Action? onClosed = null)
    {
        // A refused repeat doesn't renew the time. An error shown at step s is refused up to s +
        // StepsPerSecond - 1 and can appear again at s + StepsPerSecond, however often it came in
        // between. Another text passes at once.
        if (text == lastErrorText && App.Clock.Step - lastErrorTime < Clock.StepsPerSecond)
        {
            return false;
        }
        (lastErrorText, lastErrorTime) = (text, App.Clock.Step);
        Log.Error($"DialogService::ShowError - Showing error: '{text}'");
        return ShowErrorDialog("UI/ErrorDialogView", text, errorCode, onClosed, userCanDismiss: true) != null;
    }

    public void ShowGoToStoreReviewDialog(Action? onClosed = null) => Open<GoToStoreReviewDialog>("UI/GoToStoreReviewDialog")?.callback = onClosed;

    public void ShowEmailSupportDialog(Action? onClosed = null) => Open<EmailSupportDialog>("UI/EmailSupportDialog")?.callback = onClosed;

    public void ShowLanguageView(Action? onClosed = null) => Open<LanguagesDialogView>("UI/LanguagesDialogView")?.callback = onClosed;

    public void ShowCloudConflictUserDialog(IConflict<Uri> conflict, Action<DialogResult> onResult) =>
        Open<CloudSaveConflictDialogView>("UI/CloudConflictUserDialogView")?.InitializeViewForCloudConflict(conflict, onResult);

    /// <summary>
    /// While an overlay is up, a further call opens nothing and the first text stays. If opening
    /// failed the field is still null, so the next call tries again.
    /// </summary>
    public void ShowLoadingOverlay(string text) => loadingOverlay ??= ShowDialog("UI/LoadingDialogView", text, null, userCanDismiss: false);

    public void HideLoadingOverlay()
    {
        loadingOverlay?.Get<DialogView>()?.PopListenerContext();
        loadingOverlay?.Destroy();
        // Must be cleared, or ShowLoadingOverlay would take the destroyed overlay for a present
        // one and open nothing.
        loadingOverlay = null;
    }

    /// <summary>
    /// Gives back the object rather than the view, which is what loadingOverlay keeps for
    /// destroying later; null when the view could not be opened.
    /// </summary>
    public SceneObject? ShowDialog(string path, string text, Action? onClosed, bool userCanDismiss)
    {
        var view = Open<DialogView>(path);
        view?.InitializeView(text, onClosed, userCanDismiss);
        return view?.Object;
    }

    public SceneObject? ShowErrorDialog(string path, string text, string errorCode, Action? onClosed, bool userCanDismiss)
    {
        var view = Open<ErrorDialogView>(path);
        view?.InitializeView(text, errorCode, onClosed, userCanDismiss);
        return view?.Object;
    }

    protected override void OnInitialize()
    {
        Command("show_ui_user", text => ShowUserDialog(text, DialogButtonOptions.YesNo, answer => Log.Info(answer.ToString())));
        Command("show_ui_info", text => ShowInfo(text));
        Command("show_ui_error", text => ShowError(text));
        Command("show_ui_loading", ShowLoadingOverlay);
        Command("hide_ui_loading", _ => HideLoadingOverlay());
        Command("show_language_view", _ => ShowLanguageView());

        // Joins the words with spaces again, so that "Hello" and "there" reach the dialog as
        // "Hello there".
        static void Command(string name, Action<string> run) => ConsoleView.RegisterCommand(name, words => run(string.Join(' ', words)));
    }

    T? Open<T>(string path) where T : ModalView
    {
        loadingOverlay?.Get<DialogView>()?.PopListenerContext();        // it goes first, and would take the back key from what lies on it
        var view = App.Assets.Load<Template>(path)?.Instantiate(Object).Get<T>();
        if (view == null)
        {
            Log.Error($"DialogService - there is no dialog '{path}'");
        }
        return view;
    }
}
