using System.Buffers.Binary;
using SkiaSharp;

namespace Engine;

/// <summary>PNG and JPEG. Files begin with the top row, the program with the bottom one: here they are turned round.</summary>
static class PictureFile
{
    /// <summary>Four times the largest of ours. A small file can say that it unpacks to gigabytes.</summary>
    const int MostPixels = 4096 * 4096;

    /// <summary>So many bytes of a PNG tell its size.</summary>
    public const int PngHeadSize = 24;

    static ReadOnlySpan<byte> PngMark => [0x89, (byte)'P', (byte)'N', (byte)'G', 0x0D, 0x0A, 0x1A, 0x0A];

    /// <summary>Width and height, without unpacking anything.</summary>
    public static unsafe (int Width, int Height) SizeOf(ReadOnlySpan<byte> file)
    {
        fixed (byte* start = file)
        {
            using var codec = CodecOf(start, file.Length);
            return (codec.Info.Width, codec.Info.Height);
        }
    }

    /// <returns>null when this isn't how a PNG begins.</returns>
    public static (int Width, int Height)? SizeOfPng(ReadOnlySpan<byte> head) => head.Length < PngHeadSize || !head.StartsWith(PngMark) ? null
        : Checked(BinaryPrimitives.ReadInt32BigEndian(head[16..]), BinaryPrimitives.ReadInt32BigEndian(head[20..]));

    /// <param name="pixels">Four bytes for each pixel of the file.</param>
    public static unsafe void Decode(ReadOnlySpan<byte> file, bool premultiplied, Span<byte> pixels)
    {
        fixed (byte* bytes = file, start = pixels)
        {
            using var codec = CodecOf(bytes, file.Length);
            var info = new SKImageInfo(codec.Info.Width, codec.Info.Height, SKColorType.Rgba8888, premultiplied ? SKAlphaType.Premul : SKAlphaType.Unpremul);
            if (pixels.Length != info.BytesSize)
            {
                throw new InvalidDataException("a picture that isn't as large as it said");
            }
            var result = codec.GetPixels(info, (nint)start);
            if (result != SKCodecResult.Success)
            {
                throw new InvalidDataException($"damaged picture ({result})");
            }
            FlipRows(pixels, info.RowBytes);
        }
    }

    public static Texture DecodeSmall(byte[] file, int width)
    {
        var (wholeWidth, wholeHeight) = SizeOf(file);
        using var whole = new NativeBytes(wholeWidth * wholeHeight * 4);
        Decode(file, premultiplied: true, whole.Bytes);
        float scale = MathF.Min(1, (float)width / wholeWidth);
        return Resize(whole.Bytes, wholeWidth, wholeHeight, Math.Max(1, (int)(wholeWidth * scale)), Math.Max(1, (int)(wholeHeight * scale)));
    }

    public static byte[] Png(Texture picture) => Encode(picture, p => p.Encode(new SKPngEncoderOptions(SKPngEncoderFilterFlags.Sub, 1)));

    /// <summary>Colours are as fine as light and shade, or those of a picture that is read and written again and again would run.</summary>
    public static byte[] Jpeg(Texture picture, int quality) => Encode(picture, p =>
        p.Encode(new SKJpegEncoderOptions(quality, SKJpegEncoderDownsample.Downsample444, SKJpegEncoderAlphaOption.Ignore)));

    public static Texture Resize(Texture picture, int width, int height) => Resize(picture.Pixels, picture.Width, picture.Height, width, height);

    static Texture Resize(ReadOnlySpan<byte> pixels, int fromWidth, int fromHeight, int width, int height)
    {
        var resized = new Texture(width, height);
        Resize(pixels, fromWidth, fromHeight, resized.Pixels, width, height);
        return resized;
    }

    /// <summary>Half the size takes the mean of four pixels.</summary>
    public static unsafe void Resize(ReadOnlySpan<byte> pixels, int fromWidth, int fromHeight, Span<byte> resized, int width, int height)
    {
        fixed (byte* from = pixels, to = resized)
        {
            using var source = new SKPixmap(new SKImageInfo(fromWidth, fromHeight, SKColorType.Rgba8888, SKAlphaType.Unpremul), (nint)from);
            using var target = new SKPixmap(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Unpremul), (nint)to);
            source.ScalePixels(target, new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Nearest));
        }
    }

    static unsafe SKCodec CodecOf(byte* file, int length)
    {
        using var data = SKData.Create((nint)file, length);
        var codec = SKCodec.Create(data) ?? throw new InvalidDataException("no picture that can be read");
        try
        {
            _ = Checked(codec.Info.Width, codec.Info.Height);
            return codec;
        }
        catch
        {
            codec.Dispose();
            throw;
        }
    }

    static (int Width, int Height) Checked(int width, int height) => width > 0 && height > 0 && (long)width * height <= MostPixels ? (width, height)
        : throw new InvalidDataException("a picture too large to be true");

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
