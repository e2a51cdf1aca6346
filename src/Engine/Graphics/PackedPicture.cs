namespace Engine;

/// <summary>
/// A picture as its file, and on the way to the GPU as pixels. Their memory is the C library's, not the collector's, and but for
/// <see cref="UnpackHere"/> it is asked for on the main thread: so a software renderer gets it for the next picture, already touched, where
/// garbage would stay until the scene ends. The worker that fills it touches its pages first, and that is most of what a picture costs.
/// </summary>
/// <param name="read">Its file, from any thread. Throws when it is gone or damaged by now.</param>
/// <param name="finish">Changes the pixels each time they are unpacked. What it lacks for that is no damage of the picture.</param>
sealed class PackedPicture(Func<ReadOnlyMemory<byte>> read, int width, int height, Action<Span<byte>, int, int>? finish = null)
{
    /// <summary>The worker that is at it, and then what it has filled. null while there is only the file.</summary>
    Task<(NativeBytes Levels, NativeBytes? ForDriver)>? unpacking;

    /// <summary>Somebody wants the pixels: they are there, or a worker is at them.</summary>
    public bool IsOpen { get; private set; }

    public bool IsReady => unpacking is { IsCompleted: true };

    /// <summary>Premultiplied RGBA, good until <see cref="Pack"/>.</summary>
    public ReadOnlySpan<byte> Pixels => Levels[..(width * height * 4)];

    /// <summary>The pixels and behind them all mipmaps.</summary>
    public ReadOnlySpan<byte> Levels => Unpack().GetAwaiter().GetResult().Levels.Bytes;

    /// <param name="leftOut">So many of the finest mipmaps the driver won't get.</param>
    public Task<(NativeBytes Levels, NativeBytes? ForDriver)> Unpack(int leftOut = 0)
    {
        if (unpacking is null or { IsFaulted: true })       // there was no memory, and may be some by now
        {
            try
            {
                var levels = new NativeBytes(Mipmaps.RoomFor(width, height), isWorkers: false);
                NativeBytes? forDriver = DriverSpace.Take(Mipmaps.RoomFor(width >> leftOut, height >> leftOut));
                unpacking = Task.Run(() =>
                {
                    FillOrClear(levels.Bytes);
                    forDriver?.Bytes.Clear();
                    return (levels, forDriver);
                });
            }
            catch (OutOfMemoryException error)
            {
                unpacking = Task.FromException<(NativeBytes, NativeBytes?)>(error);     // only who needs the pixels has to hear of it
            }
        }
        IsOpen = true;
        return unpacking;
    }

    /// <summary>The worker that calls does it before anybody wants them, and hears of a damaged file.</summary>
    public void UnpackHere()
    {
        var levels = new NativeBytes(Mipmaps.RoomFor(width, height));
        Fill(levels.Bytes);
        unpacking = Task.FromResult((levels, (NativeBytes?)null));
    }

    /// <summary>From any thread. Throws when the file is gone or damaged.</summary>
    public Texture Copy()
    {
        var copy = new Texture(width, height);
        Decode(copy.Pixels);
        return copy;
    }

    /// <summary>The same into memory that is there already.</summary>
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
    public void LeaveToDriver() => unpacking?.Result.ForDriver?.Dispose();

    /// <summary>The pixels are not needed any more. Those that a worker is still at are left to the collector.</summary>
    public void Pack()
    {
        if (unpacking is { IsCompletedSuccessfully: true, Result: var (levels, forDriver) })
        {
            levels.Dispose();
            forDriver?.Dispose();
        }
        (unpacking, IsOpen) = (null, false);
    }

    void Fill(Span<byte> levels)
    {
        Decode(levels[..(width * height * 4)]);
        Mipmaps.Fill(levels, width, height);
    }

    void FillOrClear(Span<byte> levels)
    {
        try
        {
            Fill(levels);
        }
        catch (Exception error) when (error is InvalidDataException or IOException or ObjectDisposedException)
        {
            Log.Error($"Texture::Unpack - a picture of {width}x{height} stays empty: {error.Message}");
            levels.Clear();
        }
    }

    /// <summary>Memory for the driver's copy, which is made while the pixels are still here. It is as large as that, and only there for speed.</summary>
    sealed class DriverSpace : NativeBytes
    {
        const int Large = 256 << 10, MostInAll = 64 << 20;       // bytes; smaller copies find what larger ones have left
        static int inAll;

        int counted;

        DriverSpace(int bytes) : base(bytes, isWorkers: false) => Interlocked.Add(ref inAll, counted = bytes);

        public static DriverSpace? Take(int bytes)
        {
            try
            {
                return bytes >= Large && Volatile.Read(ref inAll) + bytes <= MostInAll ? new DriverSpace(bytes) : null;
            }
            catch (OutOfMemoryException)
            {
                return null;
            }
        }

        private protected override void Free()
        {
            base.Free();
            Interlocked.Add(ref inAll, -counted);
            counted = 0;
        }
    }
}
