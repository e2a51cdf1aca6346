namespace Orvane.Data;

/// <summary>Shows both versions of an image. The dialog service offers it.</summary>
public interface ICloudConflictDialog
{
    /// <param name="onResult">Ok keeps the current version, everything else takes the incoming one.</param>
    void ShowCloudConflictUserDialog(IConflict<Uri> conflict, Action<DialogResult> onResult);
}
