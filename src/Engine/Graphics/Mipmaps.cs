using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Silk.NET.OpenGL;

namespace Engine;

/// <summary>The mipmaps of a picture. The software renderer would draw them one by one, which takes ten times as long as this.</summary>
static class Mipmaps
{
    /// <summary>Gives the texture that is bound all levels below its own pixels.</summary>
    public static unsafe void Send(GL gl, ReadOnlySpan<byte> pixels, int width, int height)
    {
        int count = Math.Max(1, width / 2) * Math.Max(1, height / 2);
        void* memory = NativeMemory.Alloc((nuint)count, sizeof(uint));
        var room = new Span<uint>(memory, count);
        var larger = MemoryMarshal.Cast<byte, uint>(pixels);
        for (int level = 1; width > 1 || height > 1; level++)
        {
            (width, height) = Halve(larger, width, height, room);
            larger = room[..(width * height)];
            gl.TexImage2D(TextureTarget.Texture2D, level, InternalFormat.Rgba8, (uint)width,
                (uint)height, 0, PixelFormat.Rgba, PixelType.UnsignedByte, larger);
        }
        NativeMemory.Free(memory);
    }

    /// <summary>
    /// Bytes for a picture and its mipmaps one after the other: so many that the software
    /// renderer, which begins each row at a new 64 bytes, gets along with the same memory.
    /// </summary>
    public static int RoomFor(int width, int height)
    {
        int bytes = 4096;
        for (; width > 1 || height > 1; (width, height) = (Math.Max(1, width / 2), Math.Max(1, height / 2)))
        {
            bytes += (width + 15 & ~15) * (height + 3 & ~3) * 4 + 64;
        }
        return bytes;
    }

    /// <summary>Writes the mipmaps behind the pixels, for <see cref="SendFilled"/>. A worker can do that.</summary>
    public static void Fill(Span<byte> levels, int width, int height)
    {
        var rest = MemoryMarshal.Cast<byte, uint>(levels);
        while (width > 1 || height > 1)
        {
            var larger = rest[..(width * height)];
            rest = rest[larger.Length..];
            (width, height) = Halve(larger, width, height, rest);
        }
    }

    /// <summary>Gives the texture that is bound all levels below its own pixels.</summary>
    /// <param name="leftOut">So many levels are not wanted, the pixels themselves among them; the next one takes their place.</param>
    public static void SendFilled(GL gl, ReadOnlySpan<byte> levels, int width, int height, int leftOut)
    {
        var rest = MemoryMarshal.Cast<byte, uint>(levels);
        for (int level = 1; width > 1 || height > 1; level++)
        {
            rest = rest[(width * height)..];
            (width, height) = (Math.Max(1, width / 2), Math.Max(1, height / 2));
            if (level >= leftOut)
            {
                gl.TexImage2D(TextureTarget.Texture2D, level - leftOut, InternalFormat.Rgba8, (uint)width,
                    (uint)height, 0, PixelFormat.Rgba, PixelType.UnsignedByte, rest[..(width * height)]);
            }
        }
    }

    /// <summary>Gives the texture that is bound those of another one, but for the finest.</summary>
    /// <param name="leftOut">Of the picture's levels, in the one and in the other.</param>
    public static unsafe void Copy(GL gl, uint from, int fromLeftOut, uint to, int leftOut, int width, int height)
    {
        int last = MathF.ILogB(Math.Max(width, height));
        for (int level = leftOut; level <= last; level++)
        {
            gl.TexImage2D(TextureTarget.Texture2D, level - leftOut, InternalFormat.Rgba8, (uint)Math.Max(1, width >> level),
                (uint)Math.Max(1, height >> level), 0, PixelFormat.Rgba, PixelType.UnsignedByte, null);
        }
        for (int level = leftOut; level <= last; level++)       // only what has all its levels can be copied to
        {
            gl.CopyImageSubData(from, CopyImageSubDataTarget.Texture2D, level - fromLeftOut, 0, 0, 0, to, CopyImageSubDataTarget.Texture2D, level - leftOut,
                0, 0, 0, (uint)Math.Max(1, width >> level), (uint)Math.Max(1, height >> level), 1);
        }
    }

    /// <summary>
    /// Each pixel is the mean of four; of an odd number the middle one is left out, so nothing shifts. Both may be the same memory.
    /// </summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    internal static (int Width, int Height) Halve(ReadOnlySpan<uint> from, int width, int height, Span<uint> to)
    {
        const uint everyOther = 0x00FF00FF, rounding = 0x00020002;
        int columns = Math.Max(1, width / 2), rows = Math.Max(1, height / 2), right = width > 1 ? 1 : 0, up = height > 1 ? width : 0;
        for (int y = 0; y < rows; y++)
        {
            int row = (2 * y + (2 * y >= rows ? height & 1 : 0)) * width;
            for (int x = 0; x < columns; x++)
            {
                int at = row + 2 * x + (2 * x >= columns ? width & 1 : 0);
                uint a = from[at], b = from[at + right], c = from[at + up], d = from[at + up + right];
                uint even = (a & everyOther) + (b & everyOther) + (c & everyOther) + (d & everyOther) + rounding;
                uint odd = (a >> 8 & everyOther) + (b >> 8 & everyOther) + (c >> 8 & everyOther) + (d >> 8 & everyOther) + rounding;
                to[y * columns + x] = even >> 2 & everyOther | (odd >> 2 & everyOther) << 8;
            }
        }
        return (columns, rows);
    }
}
