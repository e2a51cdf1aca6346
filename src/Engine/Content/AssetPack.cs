using System.IO.Compression;

namespace Engine;

/// <summary>One file full of content. Paths are found without regard to case. Safe to read from any thread.</summary>
public sealed class AssetPack : IDisposable
{
    readonly ZipArchive archive;
    readonly Dictionary<string, ZipArchiveEntry> entries = new(StringComparer.OrdinalIgnoreCase);

    public AssetPack(Stream stream)
    {
        archive = new ZipArchive(stream, ZipArchiveMode.Read);
        foreach (var entry in archive.Entries)
        {
            entries[entry.FullName] = entry;
        }
    }

    public IReadOnlyCollection<string> Paths => entries.Keys;

    public static AssetPack Open(string file) => new(new FileStream(file, FileMode.Open, FileAccess.Read, FileShare.Read, 1));

    /// <summary>Writes a pack whole or not at all. Content is stored as it is: pictures and sounds are small already.</summary>
    public static void Write(string file, IEnumerable<(string Path, byte[] Bytes)> content)
    {
        using var memory = new MemoryStream();
        using (var archive = new ZipArchive(memory, ZipArchiveMode.Create, leaveOpen: true))
        {
            foreach (var (path, bytes) in content)
            {
                var entry = archive.CreateEntry(path, CompressionLevel.NoCompression);
                entry.LastWriteTime = new DateTimeOffset(2000, 1, 1, 0, 0, 0, TimeSpan.Zero);
                using var stream = entry.Open();
                stream.Write(bytes);
            }
        }
        AtomicFile.Write(file, memory.GetBuffer().AsSpan(0, (int)memory.Length));
    }

    public bool Contains(string path) => entries.ContainsKey(path);

    public byte[]? Read(string path)
    {
        if (!entries.TryGetValue(path, out var entry))
        {
            return null;
        }
        lock (archive)
        {
            var bytes = new byte[entry.Length];
            using var stream = entry.Open();
            stream.ReadExactly(bytes);
            return bytes;
        }
    }

    public void Dispose() => archive.Dispose();
}
