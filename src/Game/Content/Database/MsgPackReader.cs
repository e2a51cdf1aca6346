/*
 * Reads MessagePack values one after another from a span, cutting what it has read off the front
 * of the rest. Each value begins with a form byte, which gives the type and often the length or
 * the value itself. The typed methods take that byte and refuse forms that aren't theirs, while
 * Skip only looks at it and lets the fitting method do the reading. Since this is a struct, it
 * must be passed by reference, or the caller's position stays behind.
 */
using System.Buffers.Binary;
using System.Text;

namespace AssetBundles;

/// <summary>
/// The forms of MessagePack that the database uses. Anything else, and a file that ends too early, is a <see cref="FormatException"/>.
/// </summary>
ref struct MsgPackReader(ReadOnlySpan<byte> bytes)
{
    /// <summary>
    /// Skip calls itself for values within values; the limit keeps a damaged file from exhausting
    /// the stack.
    /// </summary>
    const int Deepest = 16;

    ReadOnlySpan<byte> rest = bytes;

    /// <summary>Something was in there that the reader of the values didn't know.</summary>
    public bool HasPassedOver { get; set; }

    /// <summary>
    /// Takes the byte only if it is nil. Otherwise, also at the end of the bytes, nothing moves and
    /// the caller can try another type.
    /// </summary>
    public bool TryReadNil()
    {
        if (rest is not [0xC0, ..])
        {
            return false;
        }
        rest = rest[1..];
        return true;
    }

    public string? ReadText()
    {
        if (TryReadNil())
        {
            return null;
        }
        byte form = ReadByte();
        // Short texts have their length in the low five bits: 0xA5 & 31 is 5, so five bytes of
        // UTF-8 follow.
        int length = form switch
        {
            >= 0xA0 and <= 0xBF => form & 31,
            0xDA => BinaryPrimitives.ReadUInt16BigEndian(Take(2)),
            0xDB => Count(BinaryPrimitives.ReadUInt32BigEndian(Take(4))),
            _ => throw Wrong(form),
        };
        return Encoding.UTF8.GetString(Take(length));
    }

    /// <summary>
    /// The 64-bit form is refused before anything is taken. The other forms hold at most 32 bits,
    /// so the cast loses nothing.
    /// </summary>
    public int ReadInt() => rest is [0xD3, ..] ? throw Wrong(0xD3) : (int)ReadLong();

    public long ReadLong()
    {
        byte form = ReadByte();
        // Small numbers are the form byte itself: 0x05 is 5, and 0xFF as a signed byte is -1.
        return form switch
        {
            <= 0x7F or >= 0xE0 => (sbyte)form,
            0xD0 => (sbyte)ReadByte(),
            0xD1 => BinaryPrimitives.ReadInt16BigEndian(Take(2)),
            0xD2 => BinaryPrimitives.ReadInt32BigEndian(Take(4)),
            0xD3 => BinaryPrimitives.ReadInt64BigEndian(Take(8)),
            _ => throw Wrong(form),
        };
    }

    public float ReadFloat()
    {
        byte form = ReadByte();
        return form == 0xCA ? BinaryPrimitives.ReadSingleBigEndian(Take(4)) : throw Wrong(form);
    }

    /// <returns>The number of pairs that follow; 0 also for nil.</returns>
    public int ReadMap()
    {
        byte form = ReadByte();
        return form switch
        {
            0xC0 => 0,
            >= 0x80 and <= 0x8F => form & 15,
            0xDE => BinaryPrimitives.ReadUInt16BigEndian(Take(2)),
            0xDF => Count(BinaryPrimitives.ReadUInt32BigEndian(Take(4))),
            _ => throw Wrong(form),
        };
    }

    /// <returns>The number of values that follow; 0 also for nil.</returns>
    public int ReadArray()
    {
        byte form = ReadByte();
        return form switch
        {
            0xC0 => 0,
            >= 0x90 and <= 0x9F => form & 15,
            0xDC => BinaryPrimitives.ReadUInt16BigEndian(Take(2)),
            0xDD => Count(BinaryPrimitives.ReadUInt32BigEndian(Take(4))),
            _ => throw Wrong(form),
        };
    }

    /// <summary>Passes over a value, whatever it is.</summary>
    public void Skip(int depth = 0)
    {
        byte form = rest is [var first, ..] ? first : throw Short();
        if (depth > Deepest)
        {
            throw new FormatException("values too deep inside each other");
        }
        switch (form)
        {
            case 0xC0:
                TryReadNil();
                break;
            case 0xCA:
                ReadFloat();
                break;
            case >= 0xA0 and <= 0xBF or 0xDA or 0xDB:
                ReadText();
                break;
            case >= 0x80 and <= 0x9F or >= 0xDC and <= 0xDF:
                bool isMap = form is <= 0x8F or 0xDE or 0xDF;
                // A map of n pairs holds 2n values, as keys are skipped like any other value.
                for (int count = isMap ? ReadMap() * 2 : ReadArray(); count > 0; count--)
                {
                    Skip(depth + 1);
                }
                break;
            // Numbers end up here, and so do unknown forms, which ReadLong refuses.
            default:
                ReadLong();
                break;
        }
    }

    byte ReadByte() => Take(1)[0];

    ReadOnlySpan<byte> Take(int count)
    {
        // Checked before the cut, so a file that ends early gives a FormatException and not the
        // span's own range error.
        if (count > rest.Length)
        {
            throw Short();
        }
        var taken = rest[..count];
        rest = rest[count..];
        return taken;
    }

    /// <summary>Each value has at least a byte, so a number above what is left is a lie.</summary>
    readonly int Count(uint count) => count <= rest.Length ? (int)count : throw Short();

    static FormatException Short() => new("the database ends too early");
    static FormatException Wrong(byte form) => new($"0x{form:X2} can't stand there");
}
