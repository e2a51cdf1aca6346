namespace Orvane.Data;

/// <summary>Tables that are read from XML. One that can't be read is reported under its class's name and counts as empty.</summary>
static class ManifestFile
{
    /// <summary>Reads a built-in text resource.</summary>
    public static T LoadEmbedded<T>(string path, string manifest, Func<Stream, T> parse) where T : new() =>
        App.Current.Assets.Load<byte[]>(path) is { } file ? Load(new MemoryStream(file), manifest, parse) : new T();

    /// <summary>Reads a file of the user. A damaged one stands aside under another name afterwards.</summary>
    public static T LoadUser<T>(string path, string manifest, string title, Func<Stream, T> parse) where T : class, new()
    {
        if (!File.Exists(path))
        {
            Log.Detail($"{manifest}::LoadUser - User {title} not found. Returning empty manifest.");
        }
        return App.Current.Files.Read(path, file => parse(new MemoryStream(file)), error => Report(error, manifest)) ?? new T();
    }

    public static T Load<T>(Stream stream, string manifest, Func<Stream, T> parse) where T : new()
    {
        try
        {
            return parse(stream);
        }
        catch (Exception error)
        {
            Report(error, manifest);
            return new T();
        }
    }

    static void Report(Exception error, string manifest)
    {
        Log.Error($"{manifest}::LoadFromStream - An exception of type '{error.GetType().Name}' occured trying to load the manifest.");
        Log.Exception(error, error.Message);
    }
}
