using System.Globalization;
using System.Text;

namespace Engine;

/// <summary>
/// Small values that outlive the program: texts, whole numbers and floats under text keys.
/// A value read as another type than it was stored gives the default. Changes reach the disk a moment later by themselves.
/// Some are a child's work: its songs, its gardens. So they go the way of all its files.
/// </summary>
public sealed class SettingsStore
{
    const float SecondsUntilSaved = 1;

    /// <summary>No value is nearly as long. What claims to be costs only itself, and never the others.</summary>
    const int LongestLine = 1 << 20;

    readonly string file;
    readonly Clock clock;
    readonly UserFiles files;
    readonly SortedDictionary<string, object> values = new(StringComparer.Ordinal);
    double? changedAt;
    Task writing = Task.CompletedTask;

    /// <summary>Another program holds the file since the start. Nothing is written until its values are known.</summary>
    bool isLocked;

    public SettingsStore(string file, Clock clock, UserFiles files)
    {
        this.file = file;
        this.clock = clock;
        this.files = files;
        Read(patiently: true);
    }

    public bool Has(string key) => values.ContainsKey(key);
    public int GetInt(string key, int other = 0) => Get(key, other);
    public float GetFloat(string key, float other = 0) => Get(key, other);
    public string GetText(string key, string other = "") => Get(key, other);
    public void Set(string key, int value) => Put(key, value);
    public void Set(string key, float value) => Put(key, value);
    public void Set(string key, string value) => Put(key, value);

    public void Delete(string key)
    {
        if (values.Remove(key))
        {
            changedAt ??= clock.Time;
        }
    }

    /// <summary>Writes now and waits until the file stands, if there is room for it.</summary>
    public void Save() => SaveOnWorker().Wait();

    /// <summary>Writes now, and nobody has to wait for it.</summary>
    public Task SaveOnWorker()
    {
        StartWriting();
        return writing;
    }

    internal void OnStep()
    {
        if (clock.Time - changedAt >= SecondsUntilSaved && writing.IsCompleted)
        {
            StartWriting();
        }
    }

    T Get<T>(string key, T other) => values.TryGetValue(key, out object? value) && value is T typed ? typed : other;

    void Put(string key, object value)
    {
        if (!values.TryGetValue(key, out object? old) || !old.Equals(value))
        {
            values[key] = value;
            changedAt ??= clock.Time;
        }
    }

    void StartWriting()
    {
        if (changedAt == null)
        {
            return;
        }
        if (isLocked)
        {
            Read(patiently: false);
        }
        if (isLocked)
        {
            changedAt = clock.Time;
            return;
        }
        changedAt = null;
        var text = new StringBuilder();
        foreach (var (key, value) in values)
        {
            text.Append(Escape(key)).Append('\t').Append(Format(value)).Append('\n');
        }
        string content = text.ToString();
        writing = files.Write(file, () => Encoding.UTF8.GetBytes(content));
    }

    void Read(bool patiently)
    {
        if (!File.Exists(file))
        {
            isLocked = false;
            return;
        }
        string? damage = null;
        try
        {
            foreach (string line in AtomicFile.Read(file, patiently, LinesOf).Where(line => line != ""))
            {
                damage = ReadLine(line) ? damage : $"'{line[..Math.Min(line.Length, 100)]}' is no setting";
            }
            isLocked = false;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            if (!isLocked)
            {
                Log.Exception(e, $"SettingsStore::Read - '{file}' can't be opened");
            }
            isLocked = true;
        }
        if (damage != null)
        {
            Log.Warning($"SettingsStore::Read - '{file}' is damaged: {damage}");
            AtomicFile.SetAside(file);
            changedAt = clock.Time;         // what was whole gets a file again
        }
    }

    /// <summary>One that is too long is cut just behind what it may have.</summary>
    static List<string> LinesOf(FileStream file)
    {
        var lines = new List<string>();
        var line = new StringBuilder();
        using var reader = new System.IO.StreamReader(file);
        for (int letter = 0; letter >= 0;)
        {
            letter = reader.Read();
            if (letter is '\n' or < 0)
            {
                lines.Add(line.ToString().TrimEnd('\r'));
                line.Clear();
            }
            else if (line.Length <= LongestLine)
            {
                line.Append((char)letter);
            }
        }
        return lines;
    }

    /// <summary>What was set since the start holds, when the file could only be opened later.</summary>
    bool ReadLine(string line)
    {
        if (line.Length > LongestLine)
        {
            return false;
        }
        try
        {
            string[] parts = line.Split('\t');
            values.TryAdd(Unescape(parts[0]), Parse(parts[1], parts[2]));
            return true;
        }
        catch (Exception e) when (e is FormatException or OverflowException or IndexOutOfRangeException)
        {
            return false;
        }
    }

    static string Format(object value) => value switch
    {
        int number => "int\t" + number.ToString(CultureInfo.InvariantCulture),
        float number => "float\t" + number.ToString("R", CultureInfo.InvariantCulture),
        _ => "text\t" + Escape((string)value),
    };

    static object Parse(string kind, string value) => kind switch
    {
        "int" => int.Parse(value, CultureInfo.InvariantCulture),
        "float" => float.Parse(value, CultureInfo.InvariantCulture),
        "text" => Unescape(value),
        _ => throw new FormatException($"no kind '{kind}'"),
    };

    static string Escape(string text) => text.Replace(@"\", @"\\").Replace("\t", @"\t").Replace("\n", @"\n").Replace("\r", @"\r");

    static string Unescape(string text)
    {
        if (!text.Contains('\\'))
        {
            return text;
        }
        var result = new StringBuilder();
        for (int i = 0; i < text.Length; i++)
        {
            result.Append(text[i] != '\\' || ++i == text.Length ? text[Math.Min(i, text.Length - 1)]
                : text[i] switch { 't' => '\t', 'n' => '\n', 'r' => '\r', var c => c });
        }
        return result.ToString();
    }
}
