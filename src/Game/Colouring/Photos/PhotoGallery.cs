namespace Orvane.Painting.UI;

/// <summary>The album in the user's folder of pictures. It needs no permission, and nothing in it is ever overwritten.</summary>
static class PhotoGallery
{
    const string Album = "Wrenfield";

    /// <summary>Room that has to be free, as a multiple of the file.</summary>
    const float Margin = 1.1f;

    /// <summary>Saves a picture and tells the family how it went. Until then nobody leaves: the answer would lie over the next screen.</summary>
    /// <param name="encode">Makes the file, on a worker.</param>
    /// <param name="shown">What the good news shows.</param>
    /// <param name="onSuccessClosed">Runs when they were read.</param>
    public static Task<bool> ExportImage(Func<byte[]> encode, string fileName, Texture shown, Action? onSuccessClosed = null) =>
        ExportImage(encode, fileName, shown, LocalisedTexts.Scanning.scan_save_to_gallery_success,
            LocalisedTexts.Scanning.scan_save_to_gallery_failure, onSuccessClosed);

    public static async Task<bool> ExportImage(
        Func<byte[]> encode, string fileName, Texture shown, string success, string failure, Action? onSuccessClosed = null)
    {
        var dialogs = GetService<IDialogService>();
        string folder = Path.Combine(App.Current.PicturesFolder, Album);
        var (hasRoom, path) = await dialogs.ShowWhile(async () =>
        {
            byte[] file = await Task.Run(encode);
            bool hasRoom = CheckDeviceEnoughSpace(file, folder);
            return (hasRoom, hasRoom ? await App.Current.Files.Add(Path.Combine(folder, fileName), file) : null);
        });
        if (!hasRoom)
        {
            dialogs?.ShowError(LocalisedTexts.Messages.ms_error_insufficient_disk_space_save);
            return false;
        }
        if (path == null)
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

    static bool CheckDeviceEnoughSpace(byte[] file, string folder)
    {
        ulong free = FileSystemUtils.GetFreeDiskSpaceBytes(folder);
        Log.Info($"**SAVE TO CAMERA ROLL** freeDiskSpace = {free}");
        bool hasRoom = free >= (ulong)(file.Length * Margin);
        Log.Info(hasRoom ? "**SAVE TO CAMERA ROLL** Sufficient disk space" : "**SAVE TO CAMERA ROLL** Not enough disk space");
        return hasRoom;
    }
}
