using System.IO.Hashing;
using System.Runtime.InteropServices;
using Silk.NET.OpenGL;

namespace Engine;

/// <summary>
/// What the driver made of our shaders, as files. The software renderer keeps that too, but wants its compiler ready before it looks there:
/// that takes 30 ms and 10 MB, at the start as for the first stroke on a page.
/// </summary>
sealed class ProgramCache
{
    readonly GL gl;
    readonly bool works;

    /// <summary>Another version of the driver has other files.</summary>
    readonly string driver;

    public ProgramCache(GL gl, bool isSoftware, string driver)
    {
        (this.gl, this.driver) = (gl, driver);
        works = isSoftware && gl.GetInteger(GetPName.NumProgramBinaryFormats) > 0;
    }

    /// <summary>A program without shaders becomes what was kept for these texts.</summary>
    /// <returns>Whether it can be used. Otherwise compile it, and <see cref="Keep"/> it.</returns>
    public bool Restore(uint program, string vertex, string fragment)
    {
        string file = FileOf(vertex, fragment);
        if (!works || !File.Exists(file))
        {
            return false;
        }
        try
        {
            ReadOnlySpan<byte> bytes = AtomicFile.Read(file, patiently: false);
            gl.ProgramBinary<byte>(program, (GLEnum)MemoryMarshal.Read<uint>(bytes), bytes[sizeof(uint)..], (uint)bytes.Length - sizeof(uint));
            return gl.GetProgram(program, ProgramPropertyARB.LinkStatus) != 0;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException or InvalidDataException or ArgumentException)
        {
            Log.Warning($"ProgramCache::Restore - {error.Message}");
            return false;
        }
    }

    public void Keep(uint program, string vertex, string fragment)
    {
        int length = works ? gl.GetProgram(program, ProgramPropertyARB.ProgramBinaryLength) : 0;
        if (length > 0)
        {
            byte[] bytes = new byte[sizeof(uint) + length];
            Span<uint> written = stackalloc uint[1];
            Span<GLEnum> format = stackalloc GLEnum[1];
            gl.GetProgramBinary(program, (uint)length, written, format, bytes.AsSpan(sizeof(uint)));
            MemoryMarshal.Write(bytes, (uint)format[0]);
            _ = App.Current.Files.Write(FileOf(vertex, fragment), () => bytes);
        }
    }

    string FileOf(string vertex, string fragment) =>
        Path.Combine(App.Current.DataFolder, "Shaders",
            $"{XxHash128.HashToUInt128(MemoryMarshal.AsBytes($"{driver}\n{vertex}\n{fragment}".AsSpan())):x32}");
}
