namespace StickerBook;

/// <summary>
/// The picture of the room that is being furnished. It is kept as a draft again and again, so that no crash costs the room; a child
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

    /// <summary>On its way to the disk, once the child has said that it wants it.</summary>
    public Task<bool> Keeping { get; private set; } = Task.FromResult(true);

    /// <summary>The child is through with the room.</summary>
    public void Forget() => (IsSaved, name) = (true, null);

    /// <summary>Nobody was asked yet.</summary>
    public async Task<bool> KeepForNow(string room, Func<Task<Texture>> takePicture)
    {
        await Task.WhenAny(Keeping);        // a draft of what has changed since must not take that picture's place
        if (IsSaved)
        {
            return true;
        }
        if (isCurrent)
        {
            return await StickerBookCommonFunc.IsOnDisk(name!);
        }
        isCurrent = true;
        string draft = name ??= StickerBookCommonFunc.FindFreeName();
        var picture = await takePicture();
        bool isAnswered = name != draft || !Keeping.IsCompleted;        // meanwhile the child has kept the picture, or doesn't want it
        return isAnswered ? await Keeping : await StickerBookCommonFunc.Write(draft, picture, themeName, draftOf: room);
    }

    /// <summary>The child wants it.</summary>
    /// <returns>Whether it stands on the disk. If not, the child has been told.</returns>
    public Task<bool> Keep(Task<Texture> picture) => Keeping = Write(picture);

    /// <summary>
    /// Asks whether the picture is to be kept. When it could not be kept the child stays. Nobody is asked again while a "yes" is being
    /// carried out: the second question would stand over the next panel, and its "yes" keep the picture twice.
    /// </summary>
    /// <param name="leave">Called after both answers.</param>
    public async void AskToKeep(Task<Texture> picture, Action leave)
    {
        if (!Keeping.IsCompleted)
        {
            return;
        }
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
            else if (answer == DialogResult.Yes)
            {
                if (await dialogs.ShowWhile(() => Keep(picture)))       // a sticker that came meanwhile would be gone with the room
                {
                    leave();
                }
            }
        });
        KeptPicture.Current?.Show(await picture);
    }

    async Task<bool> Write(Task<Texture> picture)
    {
        isCurrent = true;
        name ??= StickerBookCommonFunc.FindFreeName();
        if (!await StickerBookCommonFunc.Write(name, await picture, themeName))
        {
            SaveTrouble.Tell();
            return false;
        }
        (IsSaved, name) = (isCurrent, null);        // the child may have changed the room meanwhile
        return true;
    }

    void Discard()
    {
        if (name != null)
        {
            StickerBookCommonFunc.DeleteTextures(name);
        }
        Forget();
    }
}
