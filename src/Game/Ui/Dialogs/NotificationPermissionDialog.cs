namespace Orvane.UI;

/// <summary>Offers news about new pages, once. A desktop asks no permission for that, so both answers only end the question.</summary>
public sealed class NotificationPermissionDialog : Component
{
    public event Action? NotificationPermissionDialogFinished;

    public void Dismiss()
    {
        Object.GetBelow<DialogSign>()?.Leave();
        Object.Destroy();
        App.Settings.Set(SettingsStoreKeys.RequestedNotificationsAuthorization, 1);
        NotificationPermissionDialogFinished?.Invoke();
    }

    public void RequestAuthorization() => Dismiss();
}
