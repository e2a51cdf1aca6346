/*
 * Collects MessagePack values in memory, in the order of the calls, until ToArray copies them out.
 * WriteMap and WriteArray write only a count; the caller must then write exactly that many pairs
 * or values.
 */
using System.Buffers.Binary;
using System.Text;

namespace AssetBundles;

/// <summary>Writes every value in the shortest of the forms that the database knows.</summary>
sealed class MsgPackWriter
{
    readonly MemoryStream bytes = new();

    public byte[] ToArray() => bytes.ToArray();

    public void WriteNil() => bytes.WriteByte(0xC0);

    public void Write(string? text)
    {
        if (text == null)
        {
            WriteNil();
            return;
        }
        byte[] letters = Encoding.UTF8.GetBytes(text);
        // The length is that of the UTF-8 bytes, not of the characters. Up to 31 it fits into the
        // form byte.
        WriteCount(letters.Length, 0xA0, shortest: 32, 0xDA);
        bytes.Write(letters);
    }

    /// <summary>There are no forms without a sign.</summary>
    public void Write(long number)
    {
        Span<byte> form = stackalloc byte[9];
        int length = number switch
        {
            >= -32 and <= sbyte.MaxValue => 1,
            >= sbyte.MinValue and <= sbyte.MaxValue => 2,
            >= short.MinValue and <= short.MaxValue => 3,
            >= int.MinValue and <= int.MaxValue => 5,
            _ => 9,
        };
        // The number fills the last eight bytes, highest first, and only the end is written. 300
        // needs length 3: 0xD1 goes to form[6], and D1 01 2C comes out. With length 1 the last
        // byte is both form and number.
        BinaryPrimitives.WriteInt64BigEndian(form[1..], number);
        if (length > 1)
        {
            form[9 - length] = (byte)(length switch { 2 => 0xD0, 3 => 0xD1, 5 => 0xD2, _ => 0xD3 });
        }
        bytes.Write(form[^length..]);
    }

    public void Write(float number)
    {
        Span<byte> form = [0xCA, 0, 0, 0, 0];
        BinaryPrimitives.WriteSingleBigEndian(form[1..], number);
        bytes.Write(form);
    }

    public void WriteMap(int pairs) => WriteCount(pairs, 0x80, shortest: 16, 0xDE);
    public void WriteArray(int values) => WriteCount(values, 0x90, shortest: 16, 0xDC);

    /// <param name="shortest">Below this the count stands in the form itself.</param>
    /// <param name="next">The form with 16 bits; the one with 32 follows it.</param>
    void WriteCount(int count, byte form, int shortest, byte next)
    {
        Span<byte> number = stackalloc byte[4];
        BinaryPrimitives.WriteInt32BigEndian(number, count);
        if (count < shortest)
        {
            bytes.WriteByte((byte)(form | count));
        }
        else if (count <= ushort.MaxValue)
        {
            bytes.WriteByte(next);
            // The count is big-endian, so its low 16 bits are the last two bytes.
            bytes.Write(number[2..]);
        }
        else
        {
            bytes.WriteByte((byte)(next + 1));
            bytes.Write(number);
        }
    }
}
