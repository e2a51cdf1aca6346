namespace Wrenfield.Announcements;

/// <summary>A ring of the last ones in a small file: two bytes that say where the next one goes, then 16 bytes each.</summary>
/// <param name="streamGetter">Opens the file for reading and writing; an empty one will do.</param>
public sealed class StreamGuidCollection(Func<Stream> streamGetter, ushort maxGuids) : IGuidCollection
{
    const int guidSize = 16, headerSize = 2;

    readonly long maxLength = maxGuids * guidSize;

    public INewGuidsSet GetNewGuidsSet(IEnumerable<Guid> guids)
    {
        var unseen = new NewGuidsSet(this, guids);
        using var stream = streamGetter();
        if (stream.Length >= guidSize)
        {
            stream.Position = headerSize;
            var record = new byte[guidSize];
            while (stream.ReadAtLeast(record, guidSize, throwOnEndOfStream: false) == guidSize)
            {
                unseen.Remove(new Guid(record));
            }
        }
        return unseen;
    }

    void SaveNewGuids(IEnumerable<Guid> guids)
    {
        using var stream = streamGetter();
        long at = stream.Length >= maxLength ? ReadHeader(stream) : Aligned(stream.Length);
        if (stream.Length == 0)
        {
            stream.Write([0, 0]);
        }
        stream.Position = at;
        foreach (var guid in guids.TakeLast(maxGuids))
        {
            stream.Write(guid.ToByteArray());
            at += guidSize;
            if (at >= maxLength)
            {
                stream.Position = at = headerSize;
            }
        }
        stream.Position = 0;
        stream.Write([(byte)at, (byte)(at >> 8)]);
    }

    /// <summary>A header that leads nowhere begins the ring anew.</summary>
    long ReadHeader(Stream stream)
    {
        stream.Position = 0;
        int at = stream.ReadByte() | stream.ReadByte() << 8;
        return at <= maxLength - guidSize + headerSize && at == Aligned(at) ? at : headerSize;
    }

    /// <summary>The beginning of the record in which a write was cut off.</summary>
    static long Aligned(long at) => Math.Max(headerSize, (at - headerSize) / guidSize * guidSize + headerSize);

    sealed class NewGuidsSet(StreamGuidCollection owner, IEnumerable<Guid> guids) : INewGuidsSet, IEnumerable<Guid>
    {
        readonly OrderedDictionary<Guid, bool> set = new(guids.Distinct().Select(guid => KeyValuePair.Create(guid, true)));
        bool saved;

        public int Count => set.Count;
        public bool Contains(Guid guid) => set.ContainsKey(guid);
        public void Remove(Guid guid) => set.Remove(guid);
        public IEnumerator<Guid> GetEnumerator() => set.Keys.GetEnumerator();
        IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

        public void Save()
        {
            if (saved)
            {
                return;
            }
            try
            {
                owner.SaveNewGuids(set.Keys);
                saved = true;
            }
            catch (IOException error)
            {
                Log.Warning($"StreamGuidCollection::Save - the news will be new once more: {error.Message}");
            }
        }
    }
}
