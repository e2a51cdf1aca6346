using System.Runtime.InteropServices;

namespace Engine;

/// <summary>
/// A picture as its file, and on the way to the GPU as pixels. Their memory is the C library's, not the collector's, and but for
/// <see cref="UnpackHere"/> it is asked for on the main thread: so a software renderer gets it for the next picture, already touched, where
/// garbage would stay until the scene ends.
/// </summary>
/// <param name="read">Its file, from any thread. Throws when it is gone or damaged by now.</param>
/// <param name="finish">Changes the pixels each time they are unpacked. What it lacks for that is no damage of the picture.</param>
sealed class PackedPicture(Func<ReadOnlyMemory<byte>> read, int width, int height, Action<Span<byte>, int, int>? finish = null)
{
    Room? room;
    Task? unpacking;

    /// <summary>Somebody wants the pixels: they are there, or a worker is at them.</summary>
    public bool IsOpen => unpacking != null;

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

    /// <param name="leftOut">So many of the finest mipmaps the driver won't get.</param>
    public Task Unpack(int leftOut = 0)
    {
        if (room == null)
        {
            room = new Room(Mipmaps.RoomFor(width, height), forDriver: Mipmaps.RoomFor(width >> leftOut, height >> leftOut));
            unpacking = Task.Factory.StartNew(FillLater, room, CancellationToken.None, TaskCreationOptions.None, TaskScheduler.Default);
        }
        return unpacking ??= Task.CompletedTask;        // a worker had them ready
    }

    /// <summary>The worker that calls does it before anybody wants them, and hears of a damaged file.</summary>
    public void UnpackHere()
    {
        var taken = new Room(Mipmaps.RoomFor(width, height));
        Decode(taken.Bytes[..(width * height * 4)]);
        Fill(taken);
        room = taken;
    }

    /// <summary>A copy of the pixels, from any thread. Throws when the file is gone or damaged.</summary>
    public void Decode(Span<byte> pixels)
    {
        PictureFile.Decode(read().Span, premultiplied: true, pixels);
        try
        {
            finish?.Invoke(pixels, width, height);
        }
        catch (Exception error) when (error is InvalidDataException or IOException or InvalidOperationException)
        {
            Log.Error($"Texture::Unpack - a picture of {width}x{height} stays as its file has it: {error.Message}");
        }
    }

    /// <summary>The driver is about to make its copy: what a worker has touched for it is free now.</summary>
    public void LeaveToDriver() => room?.LeaveToDriver();

    /// <summary>The pixels are not needed any more. Those that a worker is still at are left to the collector.</summary>
    public void Pack()
    {
        if (unpacking is not { IsCompleted: false })
        {
            room?.Dispose();
        }
        (room, unpacking) = (null, null);
    }

    void FillLater(object? taken)
    {
        var pixels = ((Room)taken!).Bytes[..(width * height * 4)];
        try
        {
            Decode(pixels);
        }
        catch (Exception error) when (error is InvalidDataException or IOException or ObjectDisposedException)
        {
            Log.Error($"Texture::Unpack - a picture of {width}x{height} stays empty: {error.Message}");
            pixels.Clear();
        }
        Fill((Room)taken);
    }

    void Fill(Room taken)
    {
        Mipmaps.Fill(taken.Bytes, width, height);
        taken.TouchForDriver();
    }

    /// <summary>
    /// Its pages are touched by the worker that fills it, and that is most of what a picture costs.
    /// There is the same once more for the driver's copy, as large as that will be, which is made while the pixels are still here.
    /// </summary>
    sealed unsafe class Room : NativeBytes
    {
        const int Large = 256 << 10, MostForDriver = 64 << 20;       // bytes; smaller ones find what larger ones have left
        static int allForDriver;

        readonly int driverBytes;
        void* driverMemory;

        /// <param name="forDriver">Bytes of the driver's copy. Without it a worker takes the room for itself.</param>
        public Room(int bytes, int forDriver = 0) : base(bytes, isWorkers: forDriver == 0)
        {
            driverBytes = forDriver;
            if (forDriver >= Large && Volatile.Read(ref allForDriver) + forDriver <= MostForDriver)
            {
                driverMemory = NativeMemory.Alloc((nuint)forDriver);       // here and not by the worker, whose memory is another heap
                Interlocked.Add(ref allForDriver, forDriver);
            }
        }

        public void TouchForDriver()
        {
            if (driverMemory != null)
            {
                new Span<byte>(driverMemory, driverBytes).Clear();
            }
            GC.KeepAlive(this);
        }

        public void LeaveToDriver()
        {
            if (driverMemory != null)
            {
                NativeMemory.Free(driverMemory);
                driverMemory = null;
                Interlocked.Add(ref allForDriver, -driverBytes);
            }
        }

        private protected override void Free()
        {
            LeaveToDriver();
            base.Free();
        }
    }
}
