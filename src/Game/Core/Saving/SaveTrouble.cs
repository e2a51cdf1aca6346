namespace Orvane.Data;

/// <summary>Something of the child's could not be saved.</summary>
public static class SaveTrouble
{
    /// <summary>Tells the family what is in the way: nobody frees space for a folder that is closed to writing.</summary>
    public static void Tell()
    {
        var keeper = WorkKeeper.Instance;
        keeper.WasTold = true;
        if (!keeper.IsTelling)
        {
            keeper.IsTelling = GetService<IDialogService>()?.ShowError(App.Current.Files.IsDiskFull
                ? LocalisedTexts.Messages.ms_error_insufficient_disk_space_save : LocalisedTexts.Messages.ms_write_permission_required,
                onClosed: () => keeper.IsTelling = false) == true;
        }
    }

    /// <summary>For a save that nobody waits for.</summary>
    public static async void TellUnless(Task<bool> saved)
    {
        if (!await saved)
        {
            Tell();
        }
    }
}
