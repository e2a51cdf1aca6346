using System.Buffers;
using SkiaSharp;

namespace Engine;

/// <summary>PNG and JPEG. Files begin with the top row, the program with the bottom one: here they are turned round.</summary>
static class PictureFile
{
    /// <summary>Four times the largest of ours. A small file can say that it unpacks to gigabytes.</summary>
    const int MostPixels = 4096 * 4096;

    /// <summary>Width and height, without unpacking anything.</summary>
    public static (int Width, int Height) SizeOf(byte[] file)
    {
        using var codec = CodecOf(file);
        return (codec.Info.Width, codec.Info.Height);
    }

    /// <param name="pixels">Four bytes for each pixel of the file.</param>
    public static unsafe void Decode(byte[] file, bool premultiplied, Span<byte> pixels)
    {
        using var codec = CodecOf(file);
        var info = new SKImageInfo(codec.Info.Width, codec.Info.Height,
            SKColorType.Rgba8888, premultiplied ? SKAlphaType.Premul : SKAlphaType.Unpremul);
        ArgumentOutOfRangeException.ThrowIfNotEqual(pixels.Length, info.BytesSize);
        fixed (byte* start = pixels)
        {
            var result = codec.GetPixels(info, (nint)start);
            if (result != SKCodecResult.Success)
            {
                throw new InvalidDataException($"damaged picture ({result})");
            }
        }
        FlipRows(pixels, info.RowBytes);
    }

    public static Texture DecodeSmall(byte[] file, int width)
    {
        var (wholeWidth, wholeHeight) = SizeOf(file);
        byte[] whole = ArrayPool<byte>.Shared.Rent(wholeWidth * wholeHeight * 4);
        try
        {
            var pixels = whole.AsSpan(0, wholeWidth * wholeHeight * 4);
            Decode(file, premultiplied: true, pixels);
            float scale = MathF.Min(1, (float)width / wholeWidth);
            return Resize(pixels, wholeWidth, wholeHeight, Math.Max(1, (int)(wholeWidth * scale)), Math.Max(1, (int)(wholeHeight * scale)));
        }
        finally
        {
            ArrayPool<byte>.Shared.Return(whole);
        }
    }

    public static byte[] Png(Texture picture) => Encode(picture, p => p.Encode(new SKPngEncoderOptions(SKPngEncoderFilterFlags.Sub, 1)));
    public static byte[] Jpeg(Texture picture, int quality) => Encode(picture, p => p.Encode(new SKJpegEncoderOptions(quality)));

    public static Texture Resize(Texture picture, int width, int height) => Resize(picture.Pixels, picture.Width, picture.Height, width, height);

    /// <summary>Half the size takes the mean of four pixels.</summary>
    static unsafe Texture Resize(ReadOnlySpan<byte> pixels, int fromWidth, int fromHeight, int width, int height)
    {
        var resized = new Texture(width, height);
        fixed (byte* from = pixels, to = resized.Pixels)
        {
            using var source = new SKPixmap(new SKImageInfo(fromWidth, fromHeight, SKColorType.Rgba8888, SKAlphaType.Unpremul), (nint)from);
            using var target = new SKPixmap(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Unpremul), (nint)to);
            source.ScalePixels(target, new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Nearest));
        }
        return resized;
    }

    static SKCodec CodecOf(byte[] file)
    {
        var codec = SKCodec.Create(new MemoryStream(file)) ?? throw new InvalidDataException("no picture that can be read");
        if ((long)codec.Info.Width * codec.Info.Height > MostPixels)
        {
            codec.Dispose();
            throw new InvalidDataException("a picture too large to be true");
        }
        return codec;
    }

    /// <summary>The turned copy is the collector's: what a worker takes from the C library stays in a heap of that worker's own, for good.</summary>
    static unsafe byte[] Encode(Texture picture, Func<SKPixmap, SKData?> encode)
    {
        byte[] upright = picture.Pixels.ToArray();
        FlipRows(upright, picture.Width * 4);
        fixed (byte* start = upright)
        {
            using var pixmap = new SKPixmap(new SKImageInfo(picture.Width, picture.Height, SKColorType.Rgba8888, SKAlphaType.Unpremul), (nint)start);
            using var data = encode(pixmap) ?? throw new InvalidOperationException("the picture could not be encoded");
            return data.ToArray();
        }
    }

    static void FlipRows(Span<byte> pixels, int rowBytes)
    {
        Span<byte> row = rowBytes <= 16384 ? stackalloc byte[rowBytes] : new byte[rowBytes];
        for (int low = 0, high = pixels.Length - rowBytes; low < high; low += rowBytes, high -= rowBytes)
        {
            pixels.Slice(low, rowBytes).CopyTo(row);
            pixels.Slice(high, rowBytes).CopyTo(pixels[low..]);
            row.CopyTo(pixels[high..]);
        }
    }
}
