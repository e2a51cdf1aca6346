using System.Text;

namespace StickerBook;

/// <summary>The pictures of rooms in the gallery: those that the child has kept, and drafts, which keep themselves.</summary>
public static class StickerBookCommonFunc
{
    const int MAX_PATHS = 30;
    const string Prefix = "image_";

    static string Folder => Path.Combine(App.Current.DataFolder, "StickerBook");
    static string IndexPath => Path.Combine(Folder, "UserData.txt");
    static UserFiles Files => App.Current.Files;

    /// <summary>A name comes from a file: only that of a picture leads anywhere.</summary>
    public static string GetTexturePathByFileName(string fileName) => Path.Combine(Folder, Path.GetFileName(fileName) + ".png");

    /// <summary>The newest first.</summary>
    public static List<string> GetTextureNamesFromUserDataText(string themeName) =>
        [.. GetTextureData().data.Where(picture => picture.decorateThemeName == themeName || IsLost(picture)).Select(picture => picture.name)];

    /// <summary>Nobody knows any more to which book it belongs, so it hangs in all.</summary>
    static bool IsLost(StickerBookTextureData picture) =>
        !OrvaneDataService.Instance.GetAllStickerBookData().Exists(theme => theme.themeName == picture.decorateThemeName);

    /// <summary>A picture as the child kept it. Null when it can't be read.</summary>
    public static Task<Texture?> LoadTextureFromFile(string filePath) => Files.ReadLater(filePath, file => Texture.Packed(file));

    /// <summary>A copy for the wall, where it is so many pixels wide.</summary>
    public static Task<Texture?> LoadSmallTexture(string filePath, int width) => Files.ReadLater(filePath, file => Texture.DecodeSmall(file, width));

    /// <summary>Adds a picture. When there are too many, drafts go first, then the oldest.</summary>
    /// <returns>Whether it stands on the disk.</returns>
    public static Task<bool> SaveTexture(Texture targetTexture, string themeName) => Write(FindFreeName(), targetTexture, themeName);

    /// <summary>Writes a picture, new or anew, and puts it first in the list.</summary>
    /// <param name="draftOf">The room, while the child hasn't decided yet: no other picture has to go for that.</param>
    public static async Task<bool> Write(string name, Texture picture, string themeName, string draftOf = "")
    {
        var before = GetTextureData().data;
        var written = new StickerBookTextureData(name, themeName, draftOf);
        List<StickerBookTextureData> index = [written, .. before.Where(other => other.name != name)];
        // earlier versions could not tell drafts and let them pile up: there one picture makes room for one, not for all that are too many
        int most = Math.Max(MAX_PATHS, before.Count(other => !other.IsDraft));
        var dropped = written.IsDraft ? [] : index.OrderBy(other => other.IsDraft).Skip(most).ToList();
        var kept = new TextureData { data = [.. index.Except(dropped)] };
        if (!await Files.WriteTogether([(GetTexturePathByFileName(name), picture.EncodePng), (IndexPath, kept.ToJson)]))
        {
            return false;
        }
        await Task.WhenAll(dropped.Select(other => Files.Delete(GetTexturePathByFileName(other.name))));
        return true;
    }

    /// <summary>
    /// Drafts stay for as long as there is room for all pictures; then only the latest of each room does. Until the next visit the one before stays
    /// too: the child may not want what it is making now.
    /// </summary>
    public static void DropOldDrafts()
    {
        var pictures = GetTextureData().data;
        var old = pictures.Where(picture => picture.IsDraft)
            .GroupBy(draft => (draft.decorateThemeName, draft.draftOf)).SelectMany(ofRoom => ofRoom.Skip(1)).Select(draft => draft.name).ToHashSet();
        DeleteTextures([.. pictures.Select(picture => picture.name).Where(old.Contains).TakeLast(pictures.Count - MAX_PATHS)]);
    }

    /// <summary>The list first: a picture that is gone would leave an empty frame in it.</summary>
    public static void DeleteTextures(params string[] fileNames)
    {
        if (fileNames.Length > 0)
        {
            WriteIndex(GetTextureData().data.Where(picture => !fileNames.Contains(picture.name)));
            Array.ForEach(fileNames, name => Files.Delete(GetTexturePathByFileName(name)));
        }
    }

    public static Task<bool> IsOnDisk(string fileName) => Files.Stands(GetTexturePathByFileName(fileName));

    /// <summary>A list that was damaged may have forgotten pictures that are still there.</summary>
    public static string FindFreeName()
    {
        var index = GetTextureData().data;
        string name = GetNextFileName(index);
        while (Files.Exists(GetTexturePathByFileName(name)))
        {
            index.Add(new StickerBookTextureData(name, ""));
            name = GetNextFileName(index);
        }
        return name;
    }

    /// <summary>Earlier versions kept a plain list of names.</summary>
    public static void UpdateTextureFiles()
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
            WriteIndex(names.Select(name => new StickerBookTextureData(name, OrvaneDataService.FirstTheme)));
        }
    }

    /// <summary>The least number that no picture has.</summary>
    internal static string GetNextFileName(List<StickerBookTextureData> index)
    {
        var used = index.Select(picture => int.TryParse(picture.name.Split('_').ElementAtOrDefault(1), out int number) ? number : 0).ToHashSet();
        return Prefix + Enumerable.Range(1, used.Count + 1).First(number => !used.Contains(number));
    }

    static TextureData GetTextureData() => Files.Read(IndexPath, TextureData.Parse) ?? new TextureData { data = [.. FindPictures()] };

    /// <summary>Where the list is lost the pictures are still there.</summary>
    static IEnumerable<StickerBookTextureData> FindPictures() => !Directory.Exists(Folder) ? []
        : new DirectoryInfo(Folder).EnumerateFiles(Prefix + "*.png").OrderByDescending(file => file.LastWriteTimeUtc)
            .Select(file => new StickerBookTextureData(Path.GetFileNameWithoutExtension(file.Name), ""));

    static Task<bool> WriteIndex(IEnumerable<StickerBookTextureData> pictures) =>
        Files.Write(IndexPath, new TextureData { data = [.. pictures] }.ToJson);
}
