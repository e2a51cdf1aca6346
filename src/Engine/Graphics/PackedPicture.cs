using SkiaSharp;

namespace Engine;

/// <summary>
/// A picture as its file, and on the way to the GPU as pixels. Their memory is the C library's, not the collector's, and is asked for
/// on the main thread: so a software renderer gets it for the next picture, already touched, where garbage would stay until the scene ends.
/// </summary>
sealed class PackedPicture(byte[] file, int width, int height)
{
    SKBitmap? bitmap;
    Task? unpacking;

    public byte[] File => file;

    /// <summary>It is unpacked, or a worker is at it.</summary>
    public bool IsOpen => bitmap != null;

    public bool IsReady => unpacking is { IsCompleted: true };

    /// <summary>Premultiplied RGBA, good until <see cref="Pack"/>.</summary>
    public ReadOnlySpan<byte> Pixels
    {
        get
        {
            Unpack().Wait();
            return bitmap!.GetPixelSpan();
        }
    }

    public Task Unpack()
    {
        var room = bitmap ??= new SKBitmap(width, height, SKColorType.Rgba8888, SKAlphaType.Premul);
        return unpacking ??= Task.Factory.StartNew(Decode, room, CancellationToken.None, TaskCreationOptions.None, TaskScheduler.Default);
    }

    /// <summary>The pixels are not needed any more. Those that a worker is still at are left to the collector.</summary>
    public void Pack()
    {
        if (unpacking is { IsCompleted: true })
        {
            bitmap!.Dispose();
        }
        (bitmap, unpacking) = (null, null);
    }

    void Decode(object? room)
    {
        var pixels = ((SKBitmap)room!).GetPixelSpan();
        try
        {
            PictureFile.Decode(file, premultiplied: true, pixels);
        }
        catch (InvalidDataException error)
        {
            Log.Error($"Texture::Unpack - a picture of {width}x{height} stays empty: {error.Message}");
            pixels.Clear();
        }
        GC.KeepAlive(room);
    }
}
