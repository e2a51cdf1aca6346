using System.Numerics;

namespace Engine;

public enum TextureFilter { Nearest, Linear, Mipmaps }

/// <summary>
/// A picture: RGBA bytes with the bottom row first, and its copy on the GPU, made when it is first drawn.
/// Pictures for drawing hold premultiplied colours; pictures that are data (masks, brush tips, paintings) keep their bytes.
/// </summary>
public class Texture : IDisposable
{
    /// <summary>What is drawn at two thirds of its size, as all is in a window 720 high, is still taken from the whole picture.</summary>
    const float Crisp = -.35f;

    byte[]? pixels;
    Patches? patches;

    /// <summary>The number of the last scene that drew it, or meant to.</summary>
    int wantedIn;

    public Texture(int width, int height, byte[]? pixels = null) : this()
    {
        (Width, Height) = (width, height);
        this.pixels = pixels ?? new byte[width * height * 4];
    }

    /// <summary>Nobody knows how large the picture is drawn: it is kept in full.</summary>
    internal static readonly Vector2 AnySpan = new(float.PositiveInfinity);

    /// <summary>A picture that only the GPU has.</summary>
    private protected Texture((int Width, int Height) size) : this() => (Width, Height) = size;

    Texture() => OnGpu = new GpuCopy(this);

    ~Texture() => Free();

    public int Width { get; private set; }
    public int Height { get; private set; }
    public Vector2 Size => new(Width, Height);

    /// <summary>
    /// Pixels at the left, bottom, right and top that keep their size when an image stretches the picture: panels keep their corners.
    /// </summary>
    public Vector4 Border { get; set; }
    public TextureFilter Filter { get; init; } = TextureFilter.Mipmaps;

    /// <summary>Begins again where it ends; otherwise its edge goes on for ever.</summary>
    public bool Repeat
    {
        get;
        set => (OnGpu.IsOutdated, field) = (OnGpu.IsOutdated || field != value, value);
    }

    /// <summary>Below 0 a picture that is drawn smaller stays crisper than the GPU would have it.</summary>
    public float Blur { get; init; }

    /// <summary>The bytes are dropped once the GPU has them. Then there are no <see cref="Pixels"/> any more.</summary>
    public bool KeepPixels { get; set; } = true;
    public bool IsAlive { get; private set; } = true;

    /// <summary>RGBA, bottom row first. Call <see cref="Upload"/> after writing.</summary>
    public Span<byte> Pixels
    {
        get
        {
            if (File != null)
            {
                pixels = File.Pixels.ToArray();
                DropFile();
            }
            return pixels ?? throw new InvalidOperationException("the pixels of this texture were not kept");
        }
    }

    public bool HasPixels => pixels != null || File != null;

    /// <summary>From it the pixels can be had again, as long as nobody may have written them.</summary>
    internal PackedPicture? File { get; private set; }
    internal ReadOnlySpan<byte> Bytes => File != null ? File.Pixels : pixels;

    /// <summary>
    /// A picture for drawing that stays a PNG or JPEG until it is first drawn or read. Only the GPU keeps it unpacked,
    /// so what a scene might show costs neither time nor memory before it does.
    /// </summary>
    public static Texture Packed(byte[] file) => Packed(PictureFile.SizeOf(file), () => file);

    /// <summary>The same for a picture of the content. Its file isn't even read before: unpacked pictures need none, and most of the others are never seen.</summary>
    /// <param name="from">Where the picture begins in the file.</param>
    internal static Texture Packed(AssetFile file, int from = 0)
    {
        var mainThread = SynchronizationContext.Current;
        return Packed(PictureFile.SizeOfPng(file.Part(from, PictureFile.PngHeadSize)) ?? PictureFile.SizeOf(file.Bytes.AsSpan(from)),
            () => file.Assets.ReadLater(file.Path, mainThread).AsMemory(from));
    }

    static Texture Packed((int Width, int Height) size, Func<ReadOnlyMemory<byte>> read) =>
        new() { Width = size.Width, Height = size.Height, Blur = Crisp, File = new PackedPicture(read, size.Width, size.Height) };

    /// <summary>
    /// A picture that a worker has unpacked, to be put into another texture. It keeps its file: the user may replace that while the old picture is shown.
    /// </summary>
    /// <param name="largestSide">A file that claims more is damaged, and its pixels are not unpacked.</param>
    /// <param name="finish">Changes the pixels, of which it hears the width and height, each time they are unpacked.</param>
    public static Texture Unpacked(byte[] file, int largestSide, Action<Span<byte>, int, int>? finish = null)
    {
        var (width, height) = CheckedSize(file, largestSide);
        var packed = new PackedPicture(() => file, width, height, finish);
        packed.UnpackHere();
        return new Texture { Width = width, Height = height, File = packed };
    }

    /// <summary>A worker does what the first drawing would have to wait for. That drawing has to, where there was no memory.</summary>
    public Task Unpack() => OnGpu.IsWhole || File == null ? Task.CompletedTask : Task.WhenAny(File.Unpack());

    /// <summary>A worker is at it, and the GPU has nothing of it yet.</summary>
    internal bool IsComing => Handle == 0 && File is { IsOpen: true, IsReady: false };

    /// <summary>It is about to be drawn. All that a new screen shows is unpacked side by side, not one after the other.</summary>
    /// <param name="span">As large as it will be drawn, where that is known.</param>
    /// <returns>Whether that began with this call.</returns>
    internal bool UnpackAhead(Vector2? span = null)
    {
        if (!Want())
        {
            return false;
        }
        _ = File!.Unpack(OnGpu.UnseenMipmaps(span ?? AnySpan));
        return true;
    }

    /// <summary>It is about to be drawn.</summary>
    /// <returns>Whether it still has to be unpacked, and nobody is at it.</returns>
    internal bool Want()
    {
        wantedIn = SceneNumber;
        return Handle == 0 && File is { IsOpen: false };
    }

    /// <summary>A worker unpacks the mipmaps that the GPU lacks. Then all who show it are drawn again.</summary>
    internal async void Refine()
    {
        if (File is { IsOpen: false } file)
        {
            await file.Unpack();
            Version++;
        }
    }

    /// <summary>This scene has drawn it, or means to.</summary>
    internal bool IsWanted => wantedIn == SceneNumber;

    /// <summary>What only earlier scenes have drawn is its file again, whoever still holds it: a material, a list, a service.</summary>
    internal void PackIfUnwanted()
    {
        if (!IsWanted)
        {
            Pack();
        }
    }

    /// <summary>It is its file again until somebody draws it.</summary>
    internal void Pack()
    {
        if (File != null)
        {
            File.Pack();
            OnGpu.Delete();
        }
    }

    /// <summary>Reads a PNG or JPEG.</summary>
    /// <param name="largestSide">A file that claims more is damaged, and its pixels are not unpacked.</param>
    public static Texture Decode(ReadOnlySpan<byte> file, bool premultiplied = true, bool keepPixels = true,
        TextureFilter filter = TextureFilter.Mipmaps, int largestSide = int.MaxValue)
    {
        if (largestSide < int.MaxValue)
        {
            _ = CheckedSize(file, largestSide);
        }
        var (width, height, pixels) = DecodePixels(file, premultiplied);
        return new Texture(width, height, pixels) { KeepPixels = keepPixels, Filter = filter };
    }

    /// <summary>
    /// Reads a picture that is shown no wider than this. The room for the whole
    /// one serves for the next as well: a wall of them takes no more than one.
    /// </summary>
    public static Texture DecodeSmall(byte[] file, int width) => PictureFile.DecodeSmall(file, width);

    /// <summary>Puts another picture into this texture, which takes its size. All who show it show the new one.</summary>
    public void Replace(byte[] file, bool premultiplied = true)
    {
        (Width, Height, pixels) = DecodePixels(file, premultiplied);
        DropFile();
        Upload();
    }

    /// <summary>Takes the picture out of another texture, one that a worker has decoded say. The other one is gone then.</summary>
    public void Replace(Texture other)
    {
        DropFile();
        (Width, Height, pixels, File, other.File) = (other.Width, other.Height, other.pixels, other.File, null);
        other.Dispose();
        if (File != null)
        {
            OnGpu.Delete();
            App.Current.Assets.KeepSmall(this);
        }
        Upload();
    }

    /// <summary>Counts the changes of the picture, so that all who show it are drawn again.</summary>
    public int Version { get; private protected set; }

    /// <summary>The part that looks different since that version, in 0 to 1.</summary>
    internal virtual Area ChangedSince(int version) => version == Version ? default : new Area(0, 0, 1, 1);

    /// <summary>Where it is clear or of one colour. Known only when it was asked for while the pixels were there.</summary>
    internal Patches? Patches
    {
        get
        {
            try
            {
                return patches ??= !IsOnlyOnGpu && HasPixels ? new Patches(Bytes, Width, Height, Border) : null;
            }
            catch (OutOfMemoryException)
            {
                return null;        // they only make drawing quicker
            }
        }
    }

    /// <summary>The pixels were written: the GPU gets them before the next drawing.</summary>
    public void Upload()
    {
        (OnGpu.IsOutdated, patches) = (true, null);
        Version++;
    }

    /// <summary>What only the GPU has unpacked is asked for there, which only the main thread may.</summary>
    public Color GetPixel(int x, int y)
    {
        (x, y) = (Math.Clamp(x, 0, Width - 1), Math.Clamp(y, 0, Height - 1));
        Span<byte> bytes = stackalloc byte[4];
        if (IsOnlyOnGpu)
        {
            OnGpu.Read(x, y, bytes);
        }
        else
        {
            Bytes.Slice((y * Width + x) * 4, 4).CopyTo(bytes);
            GC.KeepAlive(this);
        }
        return Color.FromBytes(bytes[0], bytes[1], bytes[2], bytes[3]);
    }

    /// <summary>A copy for a worker, which this one's drawing and end don't concern. A picture that is still packed is unpacked there.</summary>
    public Task<Texture> CopyForWorker() =>
        File is { } picture ? Task.Run(picture.Copy) : Task.FromResult(new Texture(Width, Height, Pixels.ToArray()));

    /// <summary>The pixels for a worker, in the size that it wants.</summary>
    public NativeBytes Lend(int width, int height)
    {
        var whole = new NativeBytes(Width * Height * 4);
        if (File is { } picture)
        {
            picture.Decode(whole.Bytes);
        }
        else
        {
            Pixels.CopyTo(whole.Bytes);
        }
        if ((width, height) == (Width, Height))
        {
            return whole;
        }
        using (whole)
        {
            var resized = new NativeBytes(width * height * 4);
            PictureFile.Resize(whole.Bytes, Width, Height, resized.Bytes, width, height);
            return resized;
        }
    }

    /// <summary>A copy in another size, smooth both ways.</summary>
    public Texture Resized(int width, int height) => PictureFile.Resize(this, width, height);

    public byte[] EncodePng() => PictureFile.Png(this);
    public byte[] EncodeJpeg(int quality = 90) => PictureFile.Jpeg(this, quality);

    public void Bind(Gpu gpu, int unit = 0) => Bind(gpu, unit, AnySpan);

    /// <param name="span">The most pixels that the whole picture would take up, across and upwards. What is finer than that isn't kept.</param>
    internal void Bind(Gpu gpu, int unit, Vector2 span)
    {
        wantedIn = SceneNumber;
        OnGpu.Bind(gpu, unit, span);
        pixels = KeepPixels ? pixels : null;
    }

    internal GpuCopy OnGpu { get; }

    /// <summary>The GPU's name for it; 0 while it has nothing of it.</summary>
    internal uint Handle => OnGpu.Handle;

    static int SceneNumber => App.Current.Scenes.Replacements;
    bool IsOnlyOnGpu => Handle != 0 && pixels == null;

    /// <summary>Gone for all who still hold it.</summary>
    public void Dispose()
    {
        DropFile();
        Free();
        GC.SuppressFinalize(this);
    }

    private protected virtual void Free()
    {
        IsAlive = false;
        Version++;
        (pixels, File) = (null, null);
        OnGpu.Delete();
    }

    void DropFile()
    {
        File?.Pack();
        File = null;
    }

    static (int Width, int Height) CheckedSize(ReadOnlySpan<byte> file, int largestSide) =>
        PictureFile.SizeOf(file) is var size && Math.Max(size.Width, size.Height) <= largestSide ? size
            : throw new InvalidDataException($"a picture of {size.Width} × {size.Height} pixels");

    static (int Width, int Height, byte[] Pixels) DecodePixels(ReadOnlySpan<byte> file, bool premultiplied)
    {
        var (width, height) = PictureFile.SizeOf(file);
        var bytes = GC.AllocateUninitializedArray<byte>(checked(width * height * 4));
        PictureFile.Decode(file, premultiplied, bytes);
        return (width, height, bytes);
    }
}
