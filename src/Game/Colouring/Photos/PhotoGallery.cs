namespace Orvane.Painting.UI;

/// <summary>The album in the user's folder of pictures. It needs no permission, and nothing in it is ever overwritten.</summary>
static class PhotoGallery
{
    const string Album = "Wrenfield";

    /// <summary>Room that has to be free, as a multiple of the file.</summary>
    const float Margin = 1.1f;

    /// <summary>Saves a picture and tells the family how it went.</summary>
    /// <param name="shown">What the good news shows.</param>
    /// <param name="onSuccessClosed">Runs when they were read.</param>
    public static Task<bool> Save(byte[] png, string fileName, Texture shown, Action? onSuccessClosed = null) =>
        Save(png, fileName, shown, LocalisedTexts.Scanning.scan_save_to_gallery_success,
            LocalisedTexts.Scanning.scan_save_to_gallery_failure, onSuccessClosed);

    public static async Task<bool> Save(byte[] file, string fileName, Texture shown, string success, string failure, Action? onSuccessClosed = null)
    {
        var dialogs = GetService<IDialogService>();
        string folder = Path.Combine(App.Current.PicturesFolder, Album);
        ulong free = FileSystemUtils.GetFreeDiskSpaceBytes(folder);
        Log.Info($"**SAVE TO CAMERA ROLL** freeDiskSpace = {free}");
        if (free < (ulong)(file.Length * Margin))
        {
            Log.Info("**SAVE TO CAMERA ROLL** Not enough disk space");
            dialogs?.ShowError(LocalisedTexts.Messages.ms_error_insufficient_disk_space_save);
            return false;
        }
        Log.Info("**SAVE TO CAMERA ROLL** Sufficient disk space");
        if (await App.Current.Files.Add(Path.Combine(folder, fileName), file) is not { } path)
        {
            Log.Warning("Failed to save printable page to gallery::" + fileName);
            dialogs?.ShowInfo(failure);
            return false;
        }
        Log.Info("Printable page saved to gallery succesfully::" + fileName);
        Log.Info("Printable page saved to gallery succesfully::" + path);
        dialogs?.ShowInfo(success, onSuccessClosed);
        if (shown.IsAlive)
        {
            KeptPicture.Current?.Show(shown);
        }
        SystemSFX.new_sticker_unlock.Play();
        return true;
    }
}
