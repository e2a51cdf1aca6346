using System.Globalization;
using System.Xml;

namespace Wrenfield.Core;

/// <summary>The form of the remote configuration: names with values, typed by how they are written.</summary>
static class RemoteConfigText
{
    const string dateFormat = "HH:mm;yy:MM:dd";

    /// <summary>All "ConfigVar" elements, at any depth. A damaged text, or a name that stands there twice, is an error.</summary>
    public static OrderedDictionary<string, object> Parse(string text) =>
        new(ReadTexts(text).Select(pair => KeyValuePair.Create(pair.Key, ParseConfigValue(pair.Value))));

    /// <summary>The same, as it is written: for who knows the types by the names.</summary>
    public static OrderedDictionary<string, string> ReadTexts(string text)
    {
        var values = new OrderedDictionary<string, string>();
        using var reader = XmlReader.Create(new StringReader(text));
        while (reader.Read())
        {
            if (reader is { NodeType: XmlNodeType.Element, Name: "ConfigVar" }
                && reader["Name"] is { Length: > 0 } name && reader["Value"] is { } value)
            {
                values.Add(name, value);
            }
        }
        return values;
    }

    /// <summary>The same file means the same everywhere, whatever the country of the device.</summary>
    public static object ParseConfigValue(string text)
    {
        var everywhere = CultureInfo.InvariantCulture;
        return text == "" ? text
            : DateTime.TryParseExact(text, dateFormat, everywhere, DateTimeStyles.None, out var date) ? date
            : bool.TryParse(text, out bool flag) ? flag
            : int.TryParse(text, NumberStyles.Integer, everywhere, out int number) ? number
            : float.TryParse(text, NumberStyles.Float, everywhere, out float share) ? share
            : text;
    }
}
