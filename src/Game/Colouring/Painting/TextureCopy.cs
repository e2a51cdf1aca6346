using System.Buffers;
using System.IO.Compression;

namespace Orvane.Painting;

/// <summary>
/// What was painted on a texture when this was made. Put away it holds a small part of the memory: workers pack it and bring it back,
/// some rows in each step, so that no frame is long.
/// </summary>
sealed class TextureCopy : IDisposable
{
    const int RowsInAStep = 256;

    readonly List<RenderTexture> spare;
    readonly int width, height, steps;

    /// <summary>From the bottom up. What is packed stays good, as nobody paints on a copy.</summary>
    readonly List<byte[]> packed = [];
    RenderTexture? picture;

    /// <summary>So many parts the picture has.</summary>
    int unpacked;

    /// <summary>Raised with every change of mind: what is under way for another one ends.</summary>
    int wish;

    /// <param name="spare">Textures that nobody uses, for all copies: those that are deleted keep their memory for a while.</param>
    public TextureCopy(RenderTexture source, List<RenderTexture> spare)
    {
        this.spare = spare;
        (width, height) = (source.Width, source.Height);
        unpacked = steps = (height + RowsInAStep - 1) / RowsInAStep;
        picture = TakeSpare();
        picture.Copy(source);
    }

    /// <summary>What hasn't been brought back yet has to be waited for.</summary>
    public RenderTexture Picture
    {
        get
        {
            wish++;
            while (unpacked < steps)
            {
                Add(Unpack(unpacked));
            }
            return picture!;
        }
    }

    public async void PutAway()
    {
        int mine = ++wish;
        while (packed.Count < steps)
        {
            byte[] pixels = ArrayPool<byte>.Shared.Rent(width * RowsInAStep * 4);
            int bottom = packed.Count * RowsInAStep, rows = RowsFrom(bottom);
            picture!.Read(pixels, 0, bottom, width, rows);
            byte[] part = await Task.Run(() => Pack(pixels.AsSpan(0, width * rows * 4)));
            ArrayPool<byte>.Shared.Return(pixels);
            if (mine != wish)
            {
                return;
            }
            packed.Add(part);
        }
        LeavePicture();
    }

    /// <summary>It will be wanted soon.</summary>
    public async void BringBack()
    {
        int mine = ++wish;
        while (unpacked < steps)
        {
            int next = unpacked;
            byte[] pixels = await Task.Run(() => Unpack(next));
            if (mine != wish)
            {
                ArrayPool<byte>.Shared.Return(pixels);
                return;
            }
            Add(pixels);
        }
    }

    public void Dispose()
    {
        wish++;
        LeavePicture();
    }

    RenderTexture TakeSpare()
    {
        var texture = spare.Find(texture => texture.Width == width) ?? new RenderTexture(App.Current.Gpu, width, height);
        spare.Remove(texture);
        return texture;
    }

    void LeavePicture()
    {
        if (picture != null)
        {
            spare.Add(picture);
        }
        (picture, unpacked) = (null, 0);
    }

    int RowsFrom(int bottom) => Math.Min(RowsInAStep, height - bottom);

    void Add(byte[] pixels)
    {
        int bottom = unpacked++ * RowsInAStep;
        picture ??= TakeSpare();
        picture.Write(pixels, 0, bottom, width, RowsFrom(bottom));
        ArrayPool<byte>.Shared.Return(pixels);
    }

    static byte[] Pack(ReadOnlySpan<byte> pixels)
    {
        var packed = new MemoryStream();
        using (var deflate = new DeflateStream(packed, CompressionLevel.Fastest))
        {
            deflate.Write(pixels);
        }
        return packed.ToArray();
    }

    byte[] Unpack(int part)
    {
        byte[] pixels = ArrayPool<byte>.Shared.Rent(width * RowsInAStep * 4);
        using var inflate = new DeflateStream(new MemoryStream(packed[part]), CompressionMode.Decompress);
        inflate.ReadExactly(pixels, 0, width * RowsFrom(part * RowsInAStep) * 4);
        return pixels;
    }
}
