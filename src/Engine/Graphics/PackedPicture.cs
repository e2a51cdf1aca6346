using System.Runtime.InteropServices;

namespace Engine;

/// <summary>
/// A picture as its file, and on the way to the GPU as pixels. Their memory is the C library's, not the collector's, and is asked for
/// on the main thread: so a software renderer gets it for the next picture, already touched, where garbage would stay until the scene ends.
/// </summary>
sealed class PackedPicture(byte[] file, int width, int height)
{
    Room? room;
    Task? unpacking;

    public byte[] File => file;

    /// <summary>It is unpacked, or a worker is at it.</summary>
    public bool IsOpen => room != null;

    public bool IsReady => unpacking is { IsCompleted: true };

    /// <summary>Premultiplied RGBA, good until <see cref="Pack"/>.</summary>
    public ReadOnlySpan<byte> Pixels
    {
        get
        {
            Unpack().Wait();
            return room!.Bytes[..(width * height * 4)];
        }
    }

    /// <summary>The pixels and behind them all mipmaps.</summary>
    public ReadOnlySpan<byte> Levels
    {
        get
        {
            Unpack().Wait();
            return room!.Bytes;
        }
    }

    public Task Unpack()
    {
        var taken = room ??= new Room(Mipmaps.RoomFor(width, height));
        return unpacking ??= Task.Factory.StartNew(Decode, taken, CancellationToken.None, TaskCreationOptions.None, TaskScheduler.Default);
    }

    /// <summary>The pixels are not needed any more. Those that a worker is still at are left to the collector.</summary>
    public void Pack()
    {
        if (unpacking is { IsCompleted: true })
        {
            room!.Dispose();
        }
        (room, unpacking) = (null, null);
    }

    void Decode(object? taken)
    {
        var levels = ((Room)taken!).Bytes;
        var pixels = levels[..(width * height * 4)];
        try
        {
            PictureFile.Decode(file, premultiplied: true, pixels);
        }
        catch (InvalidDataException error)
        {
            Log.Error($"Texture::Unpack - a picture of {width}x{height} stays empty: {error.Message}");
            pixels.Clear();
        }
        Mipmaps.Fill(levels, width, height);
        GC.KeepAlive(taken);
    }

    /// <summary>Memory that nobody clears first: its pages are touched by the worker that fills it, and that is most of what a picture costs.</summary>
    sealed unsafe class Room(int bytes) : IDisposable
    {
        void* memory = NativeMemory.Alloc((nuint)bytes);

        ~Room() => Free();

        public Span<byte> Bytes => new(memory, bytes);

        public void Dispose()
        {
            Free();
            GC.SuppressFinalize(this);
        }

        void Free()
        {
            NativeMemory.Free(memory);
            memory = null;
        }
    }
}
