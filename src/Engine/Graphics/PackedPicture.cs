using SkiaSharp;

namespace Engine;

/// <summary>
/// A picture as its file, and on the way to the card as pixels. Those lie in the C library's memory, not the collector's:
/// there the driver takes their place for the next picture at once, where garbage would stay until the scene ends.
/// </summary>
sealed class PackedPicture(byte[] file, int width, int height)
{
    Task<SKBitmap>? unpacking;

    /// <summary>Premultiplied RGBA, good until <see cref="Pack"/>.</summary>
    public ReadOnlySpan<byte> Pixels => (unpacking ??= Task.FromResult(Decode())).GetAwaiter().GetResult().GetPixelSpan();

    /// <summary>Lets a worker unpack it.</summary>
    /// <returns>Whether that began with this call.</returns>
    public bool UnpackAhead()
    {
        bool begins = unpacking == null;
        unpacking ??= Task.Run(Decode);
        return begins;
    }

    /// <summary>The pixels are not needed any more. Those that a worker is still at are left to the collector.</summary>
    public void Pack()
    {
        if (unpacking is { IsCompletedSuccessfully: true })
        {
            unpacking.Result.Dispose();
        }
        unpacking = null;
    }

    SKBitmap Decode()
    {
        var bitmap = new SKBitmap(width, height, SKColorType.Rgba8888, SKAlphaType.Premul);
        try
        {
            PictureFile.Decode(file, premultiplied: true, bitmap.GetPixelSpan());
        }
        catch (InvalidDataException error)
        {
            Log.Error($"Texture::Unpack - a picture of {width}x{height} stays empty: {error.Message}");
            bitmap.GetPixelSpan().Clear();
        }
        return bitmap;
    }
}
