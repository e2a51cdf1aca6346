using System.Text;

namespace StickerBook;

/// <summary>The pictures of rooms that the child has kept.</summary>
public static class StickerBookCommonFunc
{
    const int MAX_PATHS = 30;
    const string Prefix = "image_";

    /// <summary>The theme of all pictures that were kept before the list knew themes.</summary>
    const string FirstTheme = "decorate_norrvik_castle";

    static string Folder => Path.Combine(App.Current.DataFolder, "StickerBook");
    static string IndexPath => Path.Combine(Folder, "UserData.txt");
    static UserFiles Files => App.Current.Files;

    /// <summary>A name comes from a file: only that of a picture leads anywhere.</summary>
    public static string GetTexturePathByFileName(string fileName) => Path.Combine(Folder, Path.GetFileName(fileName) + ".png");

    /// <summary>The newest first.</summary>
    public static List<string> GetTextureNamesFromUserDataText(string themeName) =>
        [.. GetTextureData().data.Where(picture => picture.decorateThemeName == themeName).Select(picture => picture.name)];

    /// <summary>A picture as the child kept it. Null when it can't be read.</summary>
    public static Task<Texture?> LoadTextureFromFile(string filePath) => Files.ReadLater(filePath, file => Texture.Packed(file));

    /// <summary>A copy for the wall, where it is so many pixels wide.</summary>
    public static Task<Texture?> LoadSmallTexture(string filePath, int width) => Files.ReadLater(filePath, file => Texture.DecodeSmall(file, width));

    /// <summary>Asks whether the picture is to be kept. When it could not be kept the child stays, and nothing is lost.</summary>
    /// <param name="leave">Called after both answers.</param>
    public static async void AskToKeep(Task<Texture> picture, string themeName, Action leave)
    {
        GetService<IAudioManagementService>()?.PlaySystemVO("AudioVO/save_picture_1");
        GetService<IDialogService>()?.ShowUserDialog(LocalisedTexts.Messages.ms_save_current_coloring_page,
            DialogButtonOptions.NoYes, async answer =>
        {
            if (answer == DialogResult.No || answer == DialogResult.Yes && await SaveTexture(await picture, themeName))
            {
                leave();
            }
        });
        KeptPicture.Current?.Show(await picture);
    }

    /// <summary>Adds a picture. The oldest goes when there are too many.</summary>
    /// <returns>Whether it stands on the disk. If not, the child has been told.</returns>
    public static async Task<bool> SaveTexture(Texture targetTexture, string themeName)
    {
        var index = GetTextureData().data;
        string name = GetNextFileName(index);
        var kept = new TextureData { data = [new(name, themeName), .. index.Take(MAX_PATHS - 1)] };
        if (await Files.WriteTogether([(GetTexturePathByFileName(name), targetTexture.EncodePng), (IndexPath, kept.ToJson)]))
        {
            index.Skip(MAX_PATHS - 1).ToList().ForEach(dropped => DeleteFile(dropped.name));
            return true;
        }
        SaveTrouble.Tell();
        return false;
    }

    public static void DeleteTexture(string fileName)
    {
        WriteIndex(GetTextureData().data.Where(picture => picture.name != fileName));
        DeleteFile(fileName);
    }

    /// <summary>Earlier versions kept a plain list of names.</summary>
    public static void TakeOverOldIndex()
    {
        if (App.Current.Settings.GetInt(SettingsStoreKeys.StickerBookTexturesSaveUpdatedFromTextToJson) != 0)
        {
            return;
        }
        App.Current.Settings.Set(SettingsStoreKeys.StickerBookTexturesSaveUpdatedFromTextToJson, 1);
        string[] names = Files.Read(IndexPath, file => Encoding.UTF8.GetString(file)
            .Split('\n', StringSplitOptions.TrimEntries))?.Where(line => line.StartsWith(Prefix)).ToArray() ?? [];
        if (names.Length > 0)
        {
            WriteIndex(names.Select(name => new StickerBookTextureData(name, FirstTheme)));
        }
    }

    /// <summary>The least number that no picture has.</summary>
    internal static string GetNextFileName(List<StickerBookTextureData> index)
    {
        var used = index.Select(picture => int.TryParse(picture.name.Split('_').ElementAtOrDefault(1), out int number) ? number : 0).ToHashSet();
        return Prefix + Enumerable.Range(1, used.Count + 1).First(number => !used.Contains(number));
    }

    static TextureData GetTextureData() => Files.Read(IndexPath, TextureData.Parse) ?? new TextureData { data = [.. FindPictures()] };

    /// <summary>Where the list is lost the pictures are still there. Nobody knows their themes any more.</summary>
    static IEnumerable<StickerBookTextureData> FindPictures() => !Directory.Exists(Folder) ? []
        : new DirectoryInfo(Folder).EnumerateFiles(Prefix + "*.png").OrderByDescending(file => file.LastWriteTimeUtc)
            .Select(file => new StickerBookTextureData(Path.GetFileNameWithoutExtension(file.Name), FirstTheme));

    static Task<bool> WriteIndex(IEnumerable<StickerBookTextureData> pictures) =>
        Files.Write(IndexPath, new TextureData { data = [.. pictures] }.ToJson);

    static void DeleteFile(string name)
    {
        try
        {
            File.Delete(GetTexturePathByFileName(name));
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Exception(error, $"StickerBookCommonFunc::DeleteFile - '{name}' could not be deleted");
        }
    }
}
