namespace StickerBook;

/// <summary>
/// The picture of the room that is being furnished. It is kept as a draft again and again, so that no crash costs the room; a child
/// who doesn't want it is rid of it. Once it was kept on purpose, changes to the room make another one.
/// </summary>
public sealed class RoomPicture(string themeName)
{
    /// <summary>Of the picture about which the child hasn't decided yet; null for none.</summary>
    string? name;

    /// <summary>Nothing has changed in the room since its last picture.</summary>
    bool isCurrent = true;

    /// <summary>The latest draft, which may still be on its way.</summary>
    Task<bool> drafting = Task.FromResult(true);

    /// <summary>The room holds nothing that would be lost.</summary>
    public bool IsSaved => isCurrent && name == null;

    public void OnRoomChanged() => isCurrent = false;

    /// <summary>On its way to the disk, once the child has said that it wants it.</summary>
    public Task<bool> Keeping { get; private set; } = Task.FromResult(true);

    /// <summary>The child is through with the room.</summary>
    public void Forget() => (isCurrent, name) = (true, null);

    /// <summary>The child is through with the room, and wants no draft of it.</summary>
    public void Discard()
    {
        if (name != null)
        {
            StickerBookCommonFunc.DeleteTextures(name);
        }
        Forget();
    }

    /// <summary>Nobody was asked yet.</summary>
    public async Task<bool> KeepForNow(string room, Func<Task<Texture>> takePicture)
    {
        await Task.WhenAny(Keeping);        // a draft of what has changed since must not take that picture's place
        if (!isCurrent)
        {
            return await (drafting = Draft(room, takePicture));
        }
        await Task.WhenAny(drafting);       // the window may be closing
        return name == null || await StickerBookCommonFunc.IsOnDisk(name);
    }

    /// <summary>The child wants it.</summary>
    /// <returns>Whether it stands on the disk. If not, the child has been told.</returns>
    public Task<bool> Keep(Task<Texture> picture) => Keeping = Write(picture);

    /// <summary>Asks whether the picture is to be kept, if anything would be lost. When it could not be kept the child stays.</summary>
    /// <param name="leave">Called after both answers.</param>
    public async void AskToKeep(Func<Task<Texture>> takePicture, Action leave)
    {
        if (IsSaved)
        {
            leave();
            return;
        }
        var picture = takePicture();
        GetService<IAudioManagementService>()?.PlaySystemVO("AudioVO/save_picture_1");
        var dialogs = GetService<IDialogService>();
        dialogs?.ShowUserDialog(LocalisedTexts.Messages.ms_save_current_coloring_page,
            DialogButtonOptions.NoYes, async answer =>
        {
            GetService<IAudioManagementService>()?.StopSystemVO();      // there is no camera any more to which it could send the child
            if (answer == DialogResult.No)
            {
                Discard();
                leave();
            }
            else if (answer == DialogResult.Yes && await dialogs.ShowWhile(() => Keep(picture)))    // a sticker that came meanwhile would be lost
            {
                leave();
            }
        });
        KeptPicture.Current?.Show(await picture);
    }

    async Task<bool> Draft(string room, Func<Task<Texture>> takePicture)
    {
        string draft = name ??= StickerBookCommonFunc.FindFreeName();
        isCurrent = true;
        Texture picture;
        try
        {
            picture = await takePicture();
        }
        catch when (name == draft)
        {
            isCurrent = false;      // there was no memory, say: the next time there may be some
            throw;
        }
        bool isAnswered = name != draft || !Keeping.IsCompleted;        // meanwhile the child has kept the picture, or doesn't want it
        return isAnswered ? await Keeping : await StickerBookCommonFunc.Write(draft, picture, themeName, draftOf: room);
    }

    async Task<bool> Write(Task<Texture> picture)
    {
        name ??= StickerBookCommonFunc.FindFreeName();
        isCurrent = true;
        if (!await StickerBookCommonFunc.Write(name, await picture, themeName))
        {
            SaveTrouble.Tell();
            return false;
        }
        name = null;        // what the child has changed meanwhile makes another picture
        return true;
    }
}
