using System.IO.Hashing;
using System.Runtime.InteropServices;
using Silk.NET.OpenGL;

namespace Engine;

/// <summary>
/// What the driver made of our shaders, as files. The software renderer keeps that too, but wants its compiler ready before it looks there:
/// that takes 30 ms and 10 MB, at the start as for the first stroke on a page. A damaged one may crash the driver. So a mark lies beside them
/// until the pictures stand that they draw; a start that finds it begins without them.
/// </summary>
sealed class ProgramCache
{
    /// <summary>The driver draws some pictures behind what it says.</summary>
    const int PicturesUntilTrusted = 10;

    readonly GL gl;
    readonly bool works;

    /// <summary>Another version of the driver has other files.</summary>
    readonly string driver;
    int untrusted;
    Task keeping = Task.CompletedTask;

    public ProgramCache(GL gl, bool isSoftware, string driver)
    {
        (this.gl, this.driver) = (gl, driver);
        works = isSoftware && gl.GetInteger(GetPName.NumProgramBinaryFormats) > 0;
        if (works && File.Exists(Mark))
        {
            Log.Warning("ProgramCache - the last run has ended while it tried its kept shaders: they are made anew");
            Try(() => Directory.Delete(Folder, recursive: true));
        }
    }

    static string Folder => Path.Combine(App.Current.DataFolder, "Shaders");
    static string Mark => Path.Combine(Folder, "trying");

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
            if (untrusted == 0)
            {
                File.WriteAllBytes(Mark, []);
            }
            untrusted = PicturesUntilTrusted;
            gl.ProgramBinary<byte>(program, (GLEnum)MemoryMarshal.Read<uint>(bytes), bytes[sizeof(uint)..], (uint)bytes.Length - sizeof(uint));
            return gl.GetProgram(program, ProgramPropertyARB.LinkStatus) != 0;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException or InvalidDataException or ArgumentException)
        {
            Log.Warning($"ProgramCache::Restore - {error.Message}");
            return false;
        }
    }

    /// <summary>Another picture stands on the screen.</summary>
    public void OnPicture()
    {
        if (untrusted > 0 && --untrusted == 0)
        {
            Try(() => File.Delete(Mark));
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
            string file = FileOf(vertex, fragment);
            keeping = keeping.ContinueWith(_ => Try(() => AtomicFile.Write(file, bytes)), TaskScheduler.Default);
        }
    }

    /// <summary>Waits for what is being kept: the program's end would leave half a file.</summary>
    public void Finish() => keeping.Wait();

    /// <summary>Without these files all works too.</summary>
    static void Try(Action change)
    {
        try
        {
            change();
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"ProgramCache - {error.Message}");
        }
    }

    string FileOf(string vertex, string fragment) =>
        Path.Combine(Folder, $"{XxHash128.HashToUInt128(MemoryMarshal.AsBytes($"{driver}\n{vertex}\n{fragment}".AsSpan())):x32}");
}
