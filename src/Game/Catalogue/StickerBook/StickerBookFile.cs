using System.Text.Json;
using System.Xml.Linq;

namespace StickerBook;

/// <summary>
/// The files of a sticker-book theme. They are read at every start, and by
/// hand: the serialiser takes longer to wake than the whole catalogue to load.
/// </summary>
static class StickerBookFile
{
    public static string PathOf(string themeName, string file) => Path.Combine(App.Current.DataFolder, "StickerBook", themeName, file);

    /// <param name="list">The member without which the file holds something else.</param>
    /// <param name="take">Puts a value into the record, or leaves it alone.</param>
    /// <returns>An empty record when there is none, and when it can't be read: it then stands aside.</returns>
    public static T ReadJson<T>(string themeName, string file, string content,
        string list, Action<T, string, JsonElement> take) where T : class, new()
    {
        string path = PathOf(themeName, file);
        if (!File.Exists(path))
        {
            Log.Detail($"File for {content} not found for theme {themeName}");
        }
        return App.Current.Files.Read(path, bytes =>
        {
            using var document = JsonDocument.Parse(bytes);
            if (!document.RootElement.TryGetProperty(list, out _))
            {
                throw new JsonException($"there are no {content}");
            }
            var record = new T();
            document.RootElement.EnumerateObject().ReadEach(member =>
            {
                take(record, member.Name, member.Value);
                return record;
            });
            return record;
        }) ?? new T();
    }

    /// <param name="members">Writes what follows the theme's name, on a worker: nobody changes that any more.</param>
    public static Task<bool> WriteJson(string themeName, string file, Action<Utf8JsonWriter> members) =>
        App.Current.Files.Write(PathOf(themeName, file), () =>
    {
        using var memory = new MemoryStream();
        using var json = new Utf8JsonWriter(memory);
        json.WriteStartObject();
        json.WriteString("themeName", themeName);
        members(json);
        json.WriteEndObject();
        json.Flush();
        return memory.ToArray();
    });

    /// <summary>The entries of a file that earlier versions kept; none when there is none, or when it can't be read.</summary>
    public static List<T> ReadOld<T>(string themeName, string file, string root, Func<XElement, IEnumerable<T>> entries) =>
        App.Current.Files.Read<List<T>>(PathOf(themeName, file), bytes => [.. entries(XmlFile.Read(new MemoryStream(bytes), root))]) ?? [];
}
