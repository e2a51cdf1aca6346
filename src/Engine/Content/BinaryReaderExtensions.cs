using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Engine;

static class BinaryReaderExtensions
{
    /// <summary>So many values. What the file says of their number isn't believed before they are there.</summary>
    public static T[] ReadValues<T>(this BinaryReader reader, int count) where T : struct
    {
        long size = (long)count * Unsafe.SizeOf<T>();
        return size >= 0 && size <= reader.BaseStream.Length - reader.BaseStream.Position
            ? MemoryMarshal.Cast<byte, T>(reader.ReadBytes((int)size)).ToArray()
            : throw new InvalidDataException($"{count} values of {typeof(T).Name} are not in this file");
    }
}
