using System.Text.Json;

namespace StickerBook;

/// <summary>The list of the pictures in the gallery, the newest first. It is stored in one file for all themes.</summary>
public sealed class TextureData
{
    public List<StickerBookTextureData> data { get; init; } = [];

    public static TextureData Parse(byte[] file)
    {
        using var document = JsonDocument.Parse(file);
        return new TextureData
        {
            data = document.RootElement.GetProperty("data").EnumerateArray()
                .ReadEach(entry => new StickerBookTextureData(Text(entry, "name"), Text(entry, "decorateThemeName"), Text(entry, "draftOf"))),
        };

        static string Text(JsonElement entry, string key) => entry.TryGetProperty(key, out var value) ? value.GetString() ?? "" : "";
    }

    public byte[] ToJson()
    {
        using var memory = new MemoryStream();
        using (var json = new Utf8JsonWriter(memory))
        {
            json.WriteStartObject();
            json.WriteStartArray("data");
            foreach (var picture in data)
            {
                json.WriteStartObject();
                json.WriteString("name", picture.name);
                json.WriteString("decorateThemeName", picture.decorateThemeName);
                if (picture.IsDraft)
                {
                    json.WriteString("draftOf", picture.draftOf);
                }
                json.WriteEndObject();
            }
            json.WriteEndArray();
            json.WriteEndObject();
        }
        return memory.ToArray();
    }
}

/// <param name="name">"image_" and a number: the file's name without its extension.</param>
/// <param name="draftOf">The room that it shows, if it has kept itself and the child was never asked. Empty for what was kept on purpose.</param>
public sealed record StickerBookTextureData(string name, string decorateThemeName, string draftOf = "")
{
    public bool IsDraft => draftOf != "";
}
