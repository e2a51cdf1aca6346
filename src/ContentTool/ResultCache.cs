using System.Security.Cryptography;
using System.Text;

namespace ContentTool;

/// <summary>
/// What importers made, found again by the hash of all that went in. It lies in the user's cache folder, so that every
/// working copy on the machine shares it, and may be deleted at any time.
/// </summary>
sealed class ResultCache(string folder)
{
    static readonly TimeSpan Kept = TimeSpan.FromDays(14);

    public static string DefaultFolder => Path.Combine(
        Environment.GetEnvironmentVariable("XDG_CACHE_HOME") is { Length: > 0 } cache ? cache
        : OperatingSystem.IsLinux() ? Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.UserProfile), ".cache")
        : Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData), "Orvane.Build", "content");      // not beside the child's work

    public Product[] Get(Importer importer, Source source)
    {
        string file = Path.Combine(folder, KeyOf(importer, source));
        return Read(file) ?? Make(importer, source, file);
    }

    /// <summary>Makes what isn't there yet, without reading what is.</summary>
    /// <returns>The hash of all that goes in.</returns>
    public string Prepare(Importer importer, Source source)
    {
        string key = KeyOf(importer, source), file = Path.Combine(folder, key);
        if (File.Exists(file))
        {
            Keep(file);
        }
        else
        {
            Make(importer, source, file);
        }
        return key;
    }

    /// <summary>The paths of what was prepared.</summary>
    public IReadOnlyCollection<string> PathsOf(string key)
    {
        using var pack = AssetPack.Open(Path.Combine(folder, key));
        return pack.Paths;
    }

    /// <summary>Deletes what no build has used for long.</summary>
    public void Tidy()
    {
        foreach (var file in Directory.CreateDirectory(folder).EnumerateFiles().Where(f => DateTime.UtcNow - f.LastWriteTimeUtc > Kept))
        {
            file.Delete();
        }
    }

    static void Keep(string file)
    {
        if (DateTime.UtcNow - File.GetLastWriteTimeUtc(file) > TimeSpan.FromDays(1))
        {
            File.SetLastWriteTimeUtc(file, DateTime.UtcNow);
        }
    }

    static Product[] Make(Importer importer, Source source, string file)
    {
        Product[] made = [.. importer.Make(source)];
        AssetPack.Write(file, made.Select(p => (p.Path, p.Bytes)));
        return made;
    }

    static Product[]? Read(string file)
    {
        if (!File.Exists(file))
        {
            return null;
        }
        try
        {
            using var pack = AssetPack.Open(file);
            Product[] products = [.. pack.Paths.Select(p => new Product(p, pack.Read(p)!))];
            return products;
        }
        catch (Exception error) when (error is IOException or InvalidDataException)
        {
            return null;        // damaged or just deleted: it is made again
        }
    }

    static string KeyOf(Importer importer, Source source)
    {
        using var hash = IncrementalHash.CreateHash(HashAlgorithmName.SHA256);
        Add(Encoding.UTF8.GetBytes($"{importer.Code} {source.Bundle} {source.Path}"));
        Add(source.Bytes);
        foreach (var (path, bytes) in source.With.OrderBy(w => w.Key, StringComparer.Ordinal))
        {
            Add(Encoding.UTF8.GetBytes(path));
            Add(bytes);
        }
        return Convert.ToHexStringLower(hash.GetHashAndReset());

        void Add(byte[] part)
        {
            hash.AppendData(BitConverter.GetBytes(part.Length));
            hash.AppendData(part);
        }
    }
}
