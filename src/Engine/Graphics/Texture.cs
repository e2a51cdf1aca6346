using System.Numerics;
using System.Runtime.InteropServices;
using Silk.NET.OpenGL;
using SkiaSharp;

namespace Engine;

public enum TextureFilter { Nearest, Linear, Mipmaps }

/// <summary>
/// A picture: RGBA bytes with the bottom row first, and its copy on the graphics card, made when it is first drawn.
/// Pictures for drawing hold premultiplied colours; pictures that are data (masks, brush tips, paintings) keep their bytes.
/// </summary>
public class Texture : IDisposable
{
    /// <summary>What is drawn at two thirds of its size, as all is in a window 720 high, is still taken from the whole picture.</summary>
    const float Crisp = -.35f;

    byte[]? pixels;

    /// <summary>The file from which the pixels can be had again, as long as nobody may have written them.</summary>
    byte[]? packed;
    Patches? patches;
    Task<byte[]>? unpacking;
    uint handle;
    bool changed = true, repeat;
    Gpu? owner;

    public Texture(int width, int height, byte[]? pixels = null)
    {
        (Width, Height) = (width, height);
        this.pixels = pixels ?? new byte[width * height * 4];
    }

    /// <summary>A picture that only the card has.</summary>
    private protected Texture(int width, int height, Gpu gpu) => (Width, Height, owner) = (width, height, gpu);

    Texture() { }

    ~Texture() => Free();

    public int Width { get; private set; }
    public int Height { get; private set; }
    public Vector2 Size => new(Width, Height);

    /// <summary>Pixels at the left, bottom, right and top that keep their size when an image stretches the picture: panels keep their corners.</summary>
    public Vector4 Border { get; set; }
    public TextureFilter Filter { get; init; } = TextureFilter.Mipmaps;

    /// <summary>Begins again where it ends; otherwise its edge goes on for ever.</summary>
    public bool Repeat
    {
        get => repeat;
        set => (repeat, changed) = (value, changed || repeat != value);
    }

    /// <summary>Below 0 a picture that is drawn smaller stays crisper than the card would have it.</summary>
    public float Blur { get; init; }

    /// <summary>The bytes are dropped once the card has them. Without them no pixel can be read.</summary>
    public bool KeepPixels { get; init; } = true;
    public bool IsAlive { get; private set; } = true;

    /// <summary>RGBA, bottom row first. Call <see cref="Upload"/> after writing.</summary>
    public Span<byte> Pixels
    {
        get
        {
            Unpack();
            packed = null;
            return pixels ?? throw new InvalidOperationException("the pixels of this texture were not kept");
        }
    }

    public bool HasPixels => pixels != null || packed != null;

    /// <summary>
    /// A picture for drawing that stays a PNG or JPEG until it is first drawn or read. Only the card keeps it unpacked,
    /// so what a scene might show costs neither time nor memory before it does.
    /// </summary>
    public static Texture Packed(byte[] file)
    {
        using var codec = CodecOf(file);
        return new Texture { Width = codec.Info.Width, Height = codec.Info.Height, Blur = Crisp, packed = file };
    }

    /// <summary>Does now what the first drawing would have to do; a worker may, before anybody else has the texture.</summary>
    public Texture Unpack()
    {
        var ahead = unpacking;
        unpacking = null;
        try
        {
            pixels ??= packed == null ? null : ahead?.GetAwaiter().GetResult() ?? DecodePixels(packed, premultiplied: true).Pixels;
        }
        catch (InvalidDataException error)
        {
            Log.Error($"Texture::Unpack - a picture of {Width}x{Height} stays empty: {error.Message}");
            pixels = new byte[Width * Height * 4];
        }
        return this;
    }

    /// <summary>It is about to be drawn. All that a new screen shows is unpacked side by side, not one after the other.</summary>
    /// <returns>Whether that began with this call.</returns>
    internal bool UnpackAhead()
    {
        if (handle != 0 || pixels != null || unpacking != null || packed == null)
        {
            return false;
        }
        unpacking = Task.Factory.StartNew(static file => DecodePixels((byte[])file!, premultiplied: true).Pixels, packed);
        return true;
    }

    /// <summary>Reads a PNG or JPEG.</summary>
    public static Texture Decode(byte[] file, bool premultiplied = true, bool keepPixels = true, TextureFilter filter = TextureFilter.Mipmaps)
    {
        var (width, height, pixels) = DecodePixels(file, premultiplied);
        return new Texture(width, height, pixels) { KeepPixels = keepPixels, Filter = filter };
    }

    /// <summary>Puts another picture into this texture, which takes its size. All who show it show the new one.</summary>
    public void Replace(byte[] file, bool premultiplied = true)
    {
        (Width, Height, pixels) = DecodePixels(file, premultiplied);
        packed = null;
        Upload();
    }

    /// <summary>Takes the picture out of another texture, one that a worker has decoded say. The other one is gone then.</summary>
    public void Replace(Texture other)
    {
        (Width, Height, pixels, packed) = (other.Width, other.Height, other.Unpack().pixels, null);
        other.Dispose();
        Upload();
    }

    /// <summary>Counts the changes of the picture, so that all who show it are drawn again.</summary>
    public int Version { get; private protected set; }

    /// <summary>The part that looks different since that version, in 0 to 1.</summary>
    internal virtual Area ChangedSince(int version) => version == Version ? default : new Area(0, 0, 1, 1);

    /// <summary>Where it is clear or of one colour. Known only when it was asked for while the pixels were there.</summary>
    internal Patches? Patches => patches ??= (handle == 0 ? Unpack().pixels : pixels) is { } bytes ? new Patches(bytes, Width, Height, Border) : null;

    /// <summary>The pixels were written: the card gets them before the next drawing.</summary>
    public void Upload()
    {
        (changed, patches) = (true, null);
        Version++;
    }

    public Color GetPixel(int x, int y)
    {
        int at = (Math.Clamp(y, 0, Height - 1) * Width + Math.Clamp(x, 0, Width - 1)) * 4;
        var bytes = Pixels;
        return Color.FromBytes(bytes[at], bytes[at + 1], bytes[at + 2], bytes[at + 3]);
    }

    public byte[] EncodePng() => Encode(p => p.Encode(new SKPngEncoderOptions(SKPngEncoderFilterFlags.Sub, 1)));
    public byte[] EncodeJpeg(int quality = 90) => Encode(p => p.Encode(new SKJpegEncoderOptions(quality)));

    public void Bind(Gpu gpu, int unit = 0)
    {
        var gl = gpu.Gl;
        gl.ActiveTexture(TextureUnit.Texture0 + unit);
        bool isNew = handle == 0;
        if (isNew)
        {
            handle = gl.GenTexture();
            owner = gpu;
        }
        gl.BindTexture(TextureTarget.Texture2D, handle);
        if (changed)
        {
            changed = false;
            if (isNew || pixels != null)
            {
                Send(gl);
            }
            SetUse(gl);
        }
    }

    /// <summary>The card's name for it.</summary>
    internal uint Handle => handle;

    /// <summary>Gone for all who still hold it.</summary>
    public void Dispose()
    {
        Free();
        GC.SuppressFinalize(this);
    }

    private protected virtual void Free()
    {
        IsAlive = false;
        Version++;
        pixels = packed = null;
        if (handle != 0)
        {
            uint gone = handle;
            handle = 0;
            owner!.Release(gl => gl.DeleteTexture(gone));
        }
    }

    unsafe void Send(GL gl)
    {
        Unpack();
        fixed (byte* start = pixels)
        {
            gl.TexImage2D(TextureTarget.Texture2D, 0, InternalFormat.Rgba8, (uint)Width, (uint)Height, 0, PixelFormat.Rgba, PixelType.UnsignedByte, start);
        }
        if (Filter == TextureFilter.Mipmaps && owner!.IsSoftware && pixels != null)
        {
            Mipmaps.Send(gl, pixels, Width, Height);
        }
        else if (Filter == TextureFilter.Mipmaps)
        {
            gl.GenerateMipmap(TextureTarget.Texture2D);
        }
        if (!KeepPixels || packed != null)
        {
            pixels = null;
        }
    }

    void SetUse(GL gl)
    {
        int minify = Filter switch
        {
            TextureFilter.Nearest => (int)TextureMinFilter.Nearest,
            TextureFilter.Linear => (int)TextureMinFilter.Linear,
            _ => (int)TextureMinFilter.LinearMipmapNearest,     // a seventh cheaper than blending two levels, and no difference to see
        };
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureMinFilter, minify);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureMagFilter, (int)(Filter == TextureFilter.Nearest ? TextureMagFilter.Nearest : TextureMagFilter.Linear));
        int wrap = (int)(Repeat ? TextureWrapMode.Repeat : TextureWrapMode.ClampToEdge);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureWrapS, wrap);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureWrapT, wrap);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureLodBias, Blur);
    }

    static SKCodec CodecOf(byte[] file) => SKCodec.Create(new MemoryStream(file)) ?? throw new InvalidDataException("no picture that can be read");

    static unsafe (int Width, int Height, byte[] Pixels) DecodePixels(byte[] file, bool premultiplied)
    {
        using var codec = CodecOf(file);
        var info = new SKImageInfo(codec.Info.Width, codec.Info.Height, SKColorType.Rgba8888, premultiplied ? SKAlphaType.Premul : SKAlphaType.Unpremul);
        var bytes = GC.AllocateUninitializedArray<byte>(info.BytesSize);
        fixed (byte* start = bytes)
        {
            var result = codec.GetPixels(info, (nint)start);
            if (result != SKCodecResult.Success)
            {
                throw new InvalidDataException($"damaged picture ({result})");
            }
        }
        FlipRows(bytes, info.RowBytes);
        return (info.Width, info.Height, bytes);
    }

    byte[] Encode(Func<SKPixmap, SKData?> encode)
    {
        byte[] upright = Pixels.ToArray();
        FlipRows(upright, Width * 4);
        var pin = GCHandle.Alloc(upright, GCHandleType.Pinned);
        try
        {
            using var pixmap = new SKPixmap(new SKImageInfo(Width, Height, SKColorType.Rgba8888, SKAlphaType.Unpremul), pin.AddrOfPinnedObject());
            using var data = encode(pixmap) ?? throw new InvalidOperationException("the picture could not be encoded");
            return data.ToArray();
        }
        finally
        {
            pin.Free();
        }
    }

    /// <summary>Files begin with the top row, the program with the bottom one.</summary>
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
