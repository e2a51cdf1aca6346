using System.Text.Json;
using System.Text.Json.Serialization;

namespace Wrenfield.RemoteServicesToolkit;

/// <summary>
/// How feeds are read: whoever writes them, none of their texts may fill the screen or cost time, nor may their number. "null" is as good as
/// an empty text. An answer that is too long as a whole never gets here.
/// </summary>
public sealed class FeedText : JsonConverter<string>
{
    /// <summary>Of the things in a list, the most important count. More pictures than these aren't kept.</summary>
    public const int MostEntries = 20;

    /// <summary>Addresses are texts too, and may be that long.</summary>
    const int LongestText = 2000;

    public override bool HandleNull => true;

    public override string Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options)
    {
        string text = (reader.GetString() ?? "").Replace('<', '‹');     // a tag could make its letters as large as the window
        return text.Length > LongestText ? text[..LongestText] : text;
    }

    public override void Write(Utf8JsonWriter writer, string value, JsonSerializerOptions options) => writer.WriteStringValue(value);
}
