namespace Orvane.UI;

/// <summary>Two versions of a picture side by side. Ok keeps the current one, Cancel takes the incoming one.</summary>
public sealed class CloudSaveConflictDialogView : UserDialogView
{
    public CloudValueView? current, incoming;

    public void InitializeViewForCloudConflict(IConflict<Uri> conflict, Action<DialogResult>? onResult)
    {
        current?.SetValue(conflict.Current);
        incoming?.SetValue(conflict.Incomining);
        callback = onResult;
        buttons = DialogButtonOptions.OkCancel;
    }
}
