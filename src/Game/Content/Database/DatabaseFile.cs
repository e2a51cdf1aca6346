/*
 * Turns the bundle database into MessagePack bytes and back. Encode writes the outer map and the
 * inner fields of the list, with Write adding one map per record. Decode goes the same way down
 * through ReadList, ReadInfo and ReadState, each looping over the pairs of its map, so keys may
 * come in any order. Keys that they don't know go to PassOver. One reader is handed through all of
 * them by reference, because its position and its HasPassedOver flag must carry on from one method
 * to the next.
 */
namespace AssetBundles;

/// <summary>
/// The form in which the database is stored and served: maps keyed by the names of the fields, its list as the parts of a growable list.
/// </summary>
static class DatabaseFile
{
    /// <summary>
    /// The key of the single pair in which an enum's number is wrapped; Write and ReadState must
    /// agree on it.
    /// </summary>
    const string Value = "value__";

    /// <summary>Many times as many as there are. Each is looked for among all others, so a long list would hold up a frame.</summary>
    const int MostRecords = 1000;

    public static byte[] Encode(AssetBundleTargetDataBase database)
    {
        var writer = new MsgPackWriter();
        var list = database.lstAssetBundleInfo;
        // The count stands before the pairs, so it must equal the number of keys written below.
        // Were it too small, a reader would stop early; too large, it would run on into what
        // follows.
        writer.WriteMap(2);
        writer.Write(nameof(database.buildTarget));
        writer.Write(database.buildTarget);
        writer.Write(nameof(database.lstAssetBundleInfo));
        writer.WriteMap(4);
        writer.Write("_items");
        // The array is as long as the list's capacity, not its count. Three records in a list with
        // room for four give three maps and one nil, and "_size" says 3.
        writer.WriteArray(list.Capacity);
        list.ForEach(info => Write(writer, info));
        for (int free = list.Count; free < list.Capacity; free++)
        {
            writer.WriteNil();
        }
        writer.Write("_size");
        writer.Write(list.Count);
        writer.Write("_version");
        writer.Write(list.Count);       // of changes there were at least as many
        writer.Write("_syncRoot");
        writer.WriteNil();
        return writer.ToArray();
    }

    /// <summary>Throws a <see cref="FormatException"/> when it is no database.</summary>
    public static AssetBundleTargetDataBase Decode(ReadOnlySpan<byte> file)
    {
        var reader = new MsgPackReader(file);
        // The target starts as null, so a file without that key can be told from one that holds an
        // empty text. The list keeps its empty default if its key is absent.
        var database = new AssetBundleTargetDataBase { buildTarget = null };
        for (int pairs = reader.ReadMap(); pairs > 0; pairs--)
        {
            switch (reader.ReadText())
            {
                case nameof(database.buildTarget):
                    database.buildTarget = reader.ReadText();
                    break;
                case nameof(database.lstAssetBundleInfo):
                    database.lstAssetBundleInfo = ReadList(ref reader);
                    break;
                case var key:
                    PassOver(ref reader, key);
                    break;
            }
        }
        return database;
    }

    static void Write(MsgPackWriter writer, AssetBundleInfo info)
    {
        // Nine pairs follow, counting "bundle", which is written as nil. A new field needs a
        // higher count here and a case in ReadInfo; without the case, reading would pass over it.
        writer.WriteMap(9);
        writer.Write(nameof(info.assetBundleName));
        writer.Write(info.assetBundleName);
        writer.Write(nameof(info.hashAssetBundle));
        writer.Write(info.hashAssetBundle);
        writer.Write(nameof(info.hashAssetsContent));
        writer.Write(info.hashAssetsContent);
        writer.Write(nameof(info.version));
        writer.Write(info.version);
        writer.Write(nameof(info.size));
        writer.Write(info.size);
        writer.Write(nameof(info.extension));
        writer.Write(info.extension);
        writer.Write("bundle");
        writer.WriteNil();
        writer.Write(nameof(info.state));
        writer.WriteMap(1);
        writer.Write(Value);
        writer.Write((int)info.state);
        writer.Write(nameof(info.downloadProgress));
        writer.Write(info.downloadProgress);
    }

    static List<AssetBundleInfo> ReadList(ref MsgPackReader reader)
    {
        // Holds the unused places as null too, so that its count can be checked against "_size" at
        // the end, whichever of the two keys came first.
        var items = new List<AssetBundleInfo?>();
        int size = 0;
        for (int pairs = reader.ReadMap(); pairs > 0; pairs--)
        {
            switch (reader.ReadText())
            {
                case "_items":
                    for (int count = reader.ReadArray(); count > 0; count--)
                    {
                        items.Add(reader.TryReadNil() ? null : ReadInfo(ref reader));
                    }
                    break;
                case "_size":
                    size = reader.ReadInt();
                    break;
                case "_version":
                    // The number is of no use here but must still be read, or the next key would
                    // be looked for in its bytes.
                    reader.ReadInt();
                    break;
                case "_syncRoot":
                    reader.Skip();
                    break;
                case var key:
                    PassOver(ref reader, key);
                    break;
            }
        }
        // Only the first "_size" places count. With 4 items and size 3 the last is dropped; with
        // size 5 the file contradicts itself and is refused. A nil among the counted places is
        // left out, so the result can be shorter than the size.
        return size >= 0 && size <= items.Count && size <= MostRecords ? [.. items.Take(size).OfType<AssetBundleInfo>()]
            : throw new FormatException($"{size} of {items.Count} records");
    }

    /// <summary>What isn't in the file is zero or absent, not what a new record begins with.</summary>
    static AssetBundleInfo ReadInfo(ref MsgPackReader reader)
    {
        var info = new AssetBundleInfo { assetBundleName = null, hashAssetBundle = null, hashAssetsContent = null, extension = null, state = default };
        for (int pairs = reader.ReadMap(); pairs > 0; pairs--)
        {
            switch (reader.ReadText())
            {
                case nameof(info.assetBundleName):
                    info.assetBundleName = reader.ReadText();
                    break;
                case nameof(info.hashAssetBundle):
                    info.hashAssetBundle = reader.ReadText();
                    break;
                case nameof(info.hashAssetsContent):
                    info.hashAssetsContent = reader.ReadText();
                    break;
                case nameof(info.version):
                    info.version = reader.ReadInt();
                    break;
                case nameof(info.size):
                    info.size = reader.ReadLong();
                    break;
                case nameof(info.extension):
                    info.extension = reader.ReadText();
                    break;
                case "bundle":
                    reader.Skip();
                    break;
                case nameof(info.state):
                    info.state = ReadState(ref reader);
                    break;
                case nameof(info.downloadProgress):
                    info.downloadProgress = reader.ReadFloat();
                    break;
                case var key:
                    PassOver(ref reader, key);
                    break;
            }
        }
        return info;
    }

    /// <summary>
    /// The number lies in a map of its own, as { "value__": 3 } for NotDownloaded. An empty map or
    /// nil gives 0, which is Available.
    /// </summary>
    static AssetBundleState ReadState(ref MsgPackReader reader)
    {
        int state = 0;
        for (int pairs = reader.ReadMap(); pairs > 0; pairs--)
        {
            // The key is caught in a variable even when it doesn't match, because it can be read
            // only once and PassOver needs it.
            if (reader.ReadText() is var key && key == Value)
            {
                state = reader.ReadInt();
            }
            else
            {
                PassOver(ref reader, key);
            }
        }
        return (AssetBundleState)state;
    }

    /// <summary>A later version may know more than this one. The log has the first of what is unknown: a damaged file is full of it.</summary>
    static void PassOver(ref MsgPackReader reader, string? key)
    {
        // ReadText gives null for a nil key, which no field can have.
        if (key == null)
        {
            throw new FormatException("a key is missing");
        }
        if (!reader.HasPassedOver)
        {
            reader.HasPassedOver = true;
            Log.Error("Unpack::MsgPackReader throw new FormatException(): parsing " + key);
        }
        // The value must be skipped even when nothing is logged, so that the reader stands at the
        // next key.
        reader.Skip();
    }
}
