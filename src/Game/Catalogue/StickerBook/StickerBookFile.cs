using System.Text.Json;
using System.Text.Json.Serialization;
using System.Text.Json.Serialization.Metadata;
using System.Xml.Linq;
using Orvane.Data;

namespace StickerBook;

/// <summary>The files of a sticker-book theme.</summary>
static class StickerBookFile
{
    public static string PathOf(string themeName, string file) => Path.Combine(App.Current.DataFolder, "StickerBook", themeName, file);

    /// <returns>null when there is none, and when it can't be read: it then stands aside.</returns>
    public static T? ReadJson<T>(string themeName, string file, string content, JsonTypeInfo<T> form) where T : class
    {
        string path = PathOf(themeName, file);
        if (!File.Exists(path))
        {
            Log.Info($"File for {content} not found for theme {themeName}");
        }
        return App.Current.Files.Read(path, bytes => JsonSerializer.Deserialize(bytes, form) ?? throw new JsonException("there is nothing in it"));
    }

    /// <param name="record">Nobody changes it any more.</param>
    public static Task<bool> WriteJson<T>(string themeName, string file, T record, JsonTypeInfo<T> form) =>
        App.Current.Files.Write(PathOf(themeName, file), () => JsonSerializer.SerializeToUtf8Bytes(record, form));

    /// <summary>The entries of a file that earlier versions kept; none when there is none, or when it can't be read.</summary>
    public static List<T> ReadOld<T>(string themeName, string file, string root, Func<XElement, IEnumerable<T>> entries) =>
        App.Current.Files.Read<List<T>>(PathOf(themeName, file), bytes => [.. entries(XmlFile.Read(new MemoryStream(bytes), root))]) ?? [];
}

/// <summary>An unknown key means that the file holds something else.</summary>
[JsonSourceGenerationOptions(UnmappedMemberHandling = JsonUnmappedMemberHandling.Disallow)]
[JsonSerializable(typeof(FavoritesRawSaveJson))]
[JsonSerializable(typeof(PlayedRawSaveJson))]
sealed partial class StickerBookJson : JsonSerializerContext;
