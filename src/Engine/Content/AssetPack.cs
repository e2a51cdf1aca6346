using System.Buffers.Binary;
using System.IO.Hashing;
using System.Text;
using Microsoft.Win32.SafeHandles;

namespace Engine;

/// <summary>
/// One file full of content, as a zip archive in which nothing is compressed: pictures and sounds are small already. Opening it reads
/// only the list at its end. Paths are found without regard to case. It may come from anywhere, so no number in it is believed
/// and what was damaged on the way is not given out. Safe to read from any thread.
/// </summary>
public sealed class AssetPack : IDisposable
{
    /// <summary>No file of the content is nearly as large, nor is any list of them.</summary>
    const int LargestPart = 48 << 20;
    const uint EndMark = 0x06054B50, EntryMark = 0x02014B50, FileMark = 0x04034B50;
    const int EndSize = 22, EntrySize = 46, FileHeadSize = 30;

    /// <summary>The first of January 2000, so that the same content makes the same bytes.</summary>
    const ushort Date = 20 << 9 | 1 << 5 | 1;

    /// <summary>Names are UTF-8.</summary>
    const ushort Flags = 1 << 11, Version = 20;

    readonly SafeFileHandle? file;
    readonly byte[] memory = [];
    readonly long length;
    readonly Dictionary<string, Entry> entries = new(StringComparer.OrdinalIgnoreCase);

    /// <summary>A pack that lies in memory. Throws an <see cref="InvalidDataException"/> when it is none.</summary>
    public AssetPack(byte[] bytes)
    {
        (memory, length) = (bytes, bytes.Length);
        ReadList();
    }

    AssetPack(SafeFileHandle file)
    {
        (this.file, length) = (file, RandomAccess.GetLength(file));
        ReadList();
    }

    public IReadOnlyCollection<string> Paths => entries.Keys;

    /// <summary>The file may be replaced or deleted while it is open; who has it open keeps the old one.</summary>
    public static AssetPack Open(string file)
    {
        var handle = File.OpenHandle(file, FileMode.Open, FileAccess.Read, FileShare.Read | FileShare.Delete);
        try
        {
            return new AssetPack(handle);
        }
        catch
        {
            handle.Dispose();
            throw;
        }
    }

    /// <summary>Writes a pack whole or not at all.</summary>
    public static void Write(string file, IEnumerable<(string Path, byte[] Bytes)> content)
    {
        using var draft = new DraftFile(file);
        Write(draft.Stream, content);
        draft.Keep();
    }

    public bool Contains(string path) => entries.ContainsKey(path);

    /// <summary>The path of a file as it was written, or null when there is none.</summary>
    public string? Find(string path) => entries.TryGetValue(path, out var entry) ? entry.Path : null;

    /// <returns>null when there is none. Throws an <see cref="InvalidDataException"/> when it isn't what was written.</returns>
    public byte[]? Read(string path)
    {
        if (!entries.TryGetValue(path, out var entry))
        {
            return null;
        }
        byte[] bytes = ReadAt(PlaceOf(entry), entry.Length);
        return Crc32.HashToUInt32(bytes) == entry.Sum ? bytes : throw new InvalidDataException($"'{path}' is damaged");
    }

    /// <summary>Some bytes of a file that is there, or less where it ends. Only <see cref="Read"/> can tell whether they are what was written.</summary>
    public byte[] ReadPart(string path, int from, int length)
    {
        var entry = entries[path];
        return from >= 0 && length >= 0 && from <= entry.Length ? ReadAt(PlaceOf(entry) + from, Math.Min((uint)length, entry.Length - (uint)from))
            : throw new InvalidDataException($"'{path}' is damaged");
    }

    public void Dispose() => file?.Dispose();

    void ReadList()
    {
        Span<byte> end = stackalloc byte[EndSize];
        ReadAt(length - EndSize, end);
        int count = BinaryPrimitives.ReadUInt16LittleEndian(end[10..]);
        ReadOnlySpan<byte> list = BinaryPrimitives.ReadUInt32LittleEndian(end) == EndMark
            ? ReadAt(BinaryPrimitives.ReadUInt32LittleEndian(end[16..]), BinaryPrimitives.ReadUInt32LittleEndian(end[12..])) : throw Damaged();
        for (; count > 0; count--)
        {
            if (list.Length < EntrySize || BinaryPrimitives.ReadUInt32LittleEndian(list) != EntryMark
                || BinaryPrimitives.ReadUInt16LittleEndian(list[10..]) != 0)
            {
                throw Damaged();        // or compressed
            }
            int name = BinaryPrimitives.ReadUInt16LittleEndian(list[28..]);
            int whole = EntrySize + name + BinaryPrimitives.ReadUInt16LittleEndian(list[30..]) + BinaryPrimitives.ReadUInt16LittleEndian(list[32..]);
            if (whole > list.Length)
            {
                throw Damaged();
            }
            string path = Encoding.UTF8.GetString(list.Slice(EntrySize, name));
            entries[path] = new Entry(path, BinaryPrimitives.ReadUInt32LittleEndian(list[42..]),
                BinaryPrimitives.ReadUInt32LittleEndian(list[24..]), BinaryPrimitives.ReadUInt32LittleEndian(list[16..]));
            list = list[whole..];
        }
    }

    long PlaceOf(Entry entry)
    {
        Span<byte> head = stackalloc byte[FileHeadSize];
        ReadAt(entry.Start, head);
        return entry.Start + FileHeadSize + BinaryPrimitives.ReadUInt16LittleEndian(head[26..]) + BinaryPrimitives.ReadUInt16LittleEndian(head[28..]);
    }

    byte[] ReadAt(long place, uint size)
    {
        if (size > LargestPart || place + size > length)
        {
            throw Damaged();
        }
        var bytes = GC.AllocateUninitializedArray<byte>((int)size);
        ReadAt(place, bytes);
        return bytes;
    }

    void ReadAt(long place, Span<byte> bytes)
    {
        if (place < 0 || place + bytes.Length > length)
        {
            throw Damaged();
        }
        if (file == null)
        {
            memory.AsSpan((int)place, bytes.Length).CopyTo(bytes);
            return;
        }
        while (!bytes.IsEmpty)
        {
            int read = RandomAccess.Read(file, bytes, place);
            if (read == 0)
            {
                throw Damaged();
            }
            bytes = bytes[read..];
            place += read;
        }
    }

    static void Write(Stream stream, IEnumerable<(string Path, byte[] Bytes)> content)
    {
        using var list = new MemoryStream();
        var written = new HashSet<string>(StringComparer.OrdinalIgnoreCase);
        Span<byte> entry = stackalloc byte[EntrySize], head = stackalloc byte[FileHeadSize], end = stackalloc byte[EndSize];
        entry.Clear();
        BinaryPrimitives.WriteUInt32LittleEndian(entry, EntryMark);
        BinaryPrimitives.WriteUInt16LittleEndian(entry[4..], Version);
        BinaryPrimitives.WriteUInt16LittleEndian(entry[6..], Version);
        BinaryPrimitives.WriteUInt16LittleEndian(entry[8..], Flags);
        BinaryPrimitives.WriteUInt16LittleEndian(entry[14..], Date);
        BinaryPrimitives.WriteUInt32LittleEndian(head, FileMark);
        foreach (var (path, bytes) in content)
        {
            if (!written.Add(path))
            {
                throw new InvalidDataException($"'{path}' is there twice");
            }
            byte[] name = Encoding.UTF8.GetBytes(path);
            BinaryPrimitives.WriteUInt32LittleEndian(entry[16..], Crc32.HashToUInt32(bytes));
            BinaryPrimitives.WriteInt32LittleEndian(entry[20..], bytes.Length);
            BinaryPrimitives.WriteInt32LittleEndian(entry[24..], bytes.Length);
            BinaryPrimitives.WriteUInt16LittleEndian(entry[28..], checked((ushort)name.Length));
            BinaryPrimitives.WriteUInt32LittleEndian(entry[42..], checked((uint)stream.Position));
            list.Write(entry);
            list.Write(name);
            entry[6..32].CopyTo(head[4..]);       // the same once more before the file itself
            stream.Write(head);
            stream.Write(name);
            stream.Write(bytes);
        }
        end.Clear();
        BinaryPrimitives.WriteUInt32LittleEndian(end, EndMark);
        BinaryPrimitives.WriteUInt16LittleEndian(end[8..], checked((ushort)written.Count));
        BinaryPrimitives.WriteUInt16LittleEndian(end[10..], checked((ushort)written.Count));
        BinaryPrimitives.WriteUInt32LittleEndian(end[12..], (uint)list.Length);
        BinaryPrimitives.WriteUInt32LittleEndian(end[16..], checked((uint)stream.Position));
        list.WriteTo(stream);
        stream.Write(end);
    }

    static InvalidDataException Damaged() => new("this is no pack, or it is damaged");

    readonly record struct Entry(string Path, uint Start, uint Length, uint Sum);
}
