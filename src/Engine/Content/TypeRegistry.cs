using System.Diagnostics.CodeAnalysis;
using System.Globalization;
using System.Numerics;

namespace Engine;

/// <summary>
/// The classes that content may name, and how the values of their fields are written. Content can use nothing else,
/// so a downloaded bundle brings data only.
/// </summary>
public sealed class TypeRegistry
{
    readonly Dictionary<string, RegisteredType> byName = [];
    readonly Dictionary<Type, RegisteredType> byType = [];
    readonly Dictionary<Type, Func<string, object>> formats = [];
    readonly Dictionary<string, Action<byte[]>> texts = [];

    public TypeRegistry()
    {
        AddFormat(text => text);
        AddFormat(text => text switch { "true" => true, "false" => false, _ => throw new FormatException("true or false") });
        AddFormat(text => int.Parse(text, CultureInfo.InvariantCulture));
        AddFormat(text => long.Parse(text, CultureInfo.InvariantCulture));
        AddFormat(text => float.Parse(text, NumberStyles.Float, CultureInfo.InvariantCulture));
        AddFormat(text => double.Parse(text, NumberStyles.Float, CultureInfo.InvariantCulture));
        AddFormat(text => Numbers(text) is [var x, var y] ? new Vector2(x, y) : throw new FormatException("two numbers"));
        AddFormat(text => Numbers(text) switch
        {
            [var x, var y, var z] => new Vector3(x, y, z),
            [var x, var y] => new Vector3(x, y, 0),
            [var all] => new Vector3(all),
            _ => throw new FormatException("three numbers"),
        });
        AddFormat(text => Numbers(text) is [var x, var y, var z, var w] ? new Vector4(x, y, z, w) : throw new FormatException("four numbers"));
        AddFormat(text => Numbers(text) is [var x, var y, var z] ? Angles.ToTurn(new Vector3(x, y, z)) : throw new FormatException("three angles"));
        AddFormat(text => Numbers(text) is [var x, var y, var w, var h] ? new Area(x, y, w, h) : throw new FormatException("x, y, width and height"));
        AddFormat(Color.Parse);
        AddFormat(LayerMask.Parse);
        AddFormat(Curve.Parse);
        AddFormat(Gradient.Parse);
    }

    /// <summary>A component, or a record that stands in fields or files.</summary>
    /// <param name="folder">In files of a folder of this name its short name means this class first: "Templates/FOLDER/Door".</param>
    public TypeRegistry Add<[DynamicallyAccessedMembers(RegisteredType.Named)] T>(string? folder = null) where T : class, new()
    {
        var type = new RegisteredType(typeof(T), () => new T());
        byType[typeof(T)] = type;
        byName[typeof(T).FullName!.Replace('+', '.')] = type;
        if (folder != null)
        {
            byName[NameIn(folder, typeof(T).Name)] = type;
        }

        // a short name that two classes share names neither
        byName[typeof(T).Name] = byName.TryGetValue(typeof(T).Name, out var other) && other?.Type != typeof(T) ? null! : type;
        return this;
    }

    /// <summary>A value that is written as one text.</summary>
    public TypeRegistry AddFormat<T>(Func<string, T> parse) where T : notnull
    {
        formats[typeof(T)] = text => parse(text);
        return this;
    }

    /// <summary>Files that begin with this element are read by code of their own, which throws when something is wrong in them.</summary>
    public TypeRegistry AddText(string element, Action<byte[]> read)
    {
        texts[element] = read;
        return this;
    }

    internal Action<byte[]>? TextReader(string element) => texts.GetValueOrDefault(element);

    public bool IsRecord(Type type) => byType.ContainsKey(type) && !type.IsAssignableTo(typeof(Component));

    /// <param name="file">Where the name stands.</param>
    public RegisteredType? Find(string name, string file = "") =>
        file.Split('/') is [_, var folder, _, ..] && byName.GetValueOrDefault(NameIn(folder, name)) is { } own ? own : byName.GetValueOrDefault(name);

    public RegisteredType? Find(Type type) => byType.GetValueOrDefault(type);
    public IEnumerable<Type> All => byType.Keys;

    /// <summary>The folders of content and of code are spelled in two ways: "misty_wood" and "MistyWood".</summary>
    static string NameIn(string folder, string name) => $"{folder.Replace("_", "").ToLowerInvariant()}/{name}";

    /// <summary>Reads a value, or says that this type is not written as one text.</summary>
    public bool TryParse(Type type, string text, out object? value)
    {
        var plain = Nullable.GetUnderlyingType(type) ?? type;
        if (plain.IsEnum)
        {
            value = !char.IsAsciiDigit(text[0]) && Enum.TryParse(plain, text.Replace(' ', ','), out object? named) ? named
                : throw new FormatException($"one of {string.Join(", ", Enum.GetNames(plain))}");
            return true;
        }
        value = formats.TryGetValue(plain, out var parse) ? parse(text) : null;
        return value != null;
    }

    public static float[] Numbers(string text) =>
        [.. text.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(n => float.Parse(n, NumberStyles.Float, CultureInfo.InvariantCulture))];
}
