namespace StickerBook;

/// <summary>
/// The picture of the room that is being furnished. It is kept under one name again and again, so that no crash costs the room; a child
/// who doesn't want it is rid of it. Once it was kept on purpose, changes to the room make another one.
/// </summary>
public sealed class RoomPicture(string themeName)
{
    string? name;

    /// <summary>What is kept shows the room as it is.</summary>
    bool isCurrent;

    /// <summary>The room holds nothing that would be lost.</summary>
    public bool IsSaved { get; private set; } = true;

    public void OnRoomChanged() => IsSaved = isCurrent = false;

    /// <summary>The child has said that it wants it, and it isn't on the disk yet.</summary>
    public bool IsBeingKept { get; private set; }

    /// <summary>The child is through with the room.</summary>
    public void Forget() => (IsSaved, name) = (true, null);

    /// <summary>Nobody was asked yet.</summary>
    public async Task<bool> KeepForNow(Func<Task<Texture>> takePicture)
    {
        if (IsSaved)
        {
            return true;
        }
        if (isCurrent)
        {
            return await StickerBookCommonFunc.IsOnDisk(name!);
        }
        isCurrent = true;
        name ??= StickerBookCommonFunc.FindFreeName();
        return await StickerBookCommonFunc.Write(name, await takePicture(), themeName, isKept: false);
    }

    /// <summary>The child wants it.</summary>
    /// <returns>Whether it stands on the disk. If not, the child has been told.</returns>
    public async Task<bool> Keep(Task<Texture> picture)
    {
        isCurrent = IsBeingKept = true;
        name ??= StickerBookCommonFunc.FindFreeName();
        try
        {
            if (!await StickerBookCommonFunc.Write(name, await picture, themeName))
            {
                SaveTrouble.Tell();
                return false;
            }
        }
        finally
        {
            IsBeingKept = false;
        }
        (IsSaved, name) = (isCurrent, null);        // the child may have changed the room meanwhile
        return true;
    }

    /// <summary>
    /// Asks whether the picture is to be kept. When it could not be kept the child stays. Nobody is asked again while a "yes" is being
    /// carried out: the second question would stand over the next panel, and its "yes" keep the picture twice.
    /// </summary>
    /// <param name="leave">Called after both answers.</param>
    public async void AskToKeep(Task<Texture> picture, Action leave)
    {
        if (IsBeingKept)
        {
            return;
        }
        GetService<IAudioManagementService>()?.PlaySystemVO("AudioVO/save_picture_1");
        GetService<IDialogService>()?.ShowUserDialog(LocalisedTexts.Messages.ms_save_current_coloring_page,
            DialogButtonOptions.NoYes, async answer =>
        {
            GetService<IAudioManagementService>()?.StopSystemVO();      // there is no camera any more to which it could send the child
            if (answer == DialogResult.No)
            {
                Discard();
                leave();
            }
            else if (answer == DialogResult.Yes && await Keep(picture))
            {
                leave();
            }
        });
        KeptPicture.Current?.Show(await picture);
    }

    void Discard()
    {
        if (name != null)
        {
            StickerBookCommonFunc.DeleteTexture(name);
        }
        Forget();
    }
}
