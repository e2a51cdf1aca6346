using System.Numerics;
using Silk.NET.OpenGL;

namespace Engine;

/// <summary>What the GPU has of a picture: made when it is first drawn, and no finer than it is drawn.</summary>
sealed class GpuCopy(Texture picture)
{
    /// <summary>A thing that breathes or sways a little needs no finer mipmap at each breath.</summary>
    const float Margin = .04f;

    Gpu? owner;

    /// <summary>How many of the picture's finest mipmaps it does without.</summary>
    int leftOut;

    /// <summary>The same, once a worker has unpacked what is needed now.</summary>
    int leftOutSoon = int.MaxValue;

    RecentSpan drawn;

    /// <summary>The GPU's name for it; 0 while it has nothing.</summary>
    public uint Handle { get; private set; }

    public bool IsWhole => Handle != 0 && leftOut == 0;

    /// <summary>The picture, or how it is to be used, is another one now.</summary>
    public bool IsOutdated { get; set; } = true;

    /// <param name="span">The most pixels that the whole picture would take up, across and upwards. What is finer than that isn't kept.</param>
    public void Bind(Gpu gpu, int unit, Vector2 span)
    {
        drawn.Add(span, gpu.FrameNumber);
        var gl = gpu.Gl;
        gl.ActiveTexture(TextureUnit.Texture0 + unit);
        bool isNew = Handle == 0;
        if (isNew)
        {
            Handle = gl.GenTexture();
            owner = gpu;
        }
        gl.BindTexture(TextureTarget.Texture2D, Handle);
        int unseen = UnseenMipmaps(span);
        if (!isNew && unseen < leftOut && span != Texture.AnySpan && picture.File is { IsReady: false })
        {
            (unseen, leftOutSoon) = (leftOut, unseen);      // a camera comes nearer: nothing waits for it, the picture is soft for a moment
            picture.Refine();
        }
        else if (picture.File is { IsReady: true })
        {
            unseen = Math.Min(unseen, leftOutSoon);
        }
        bool isCoarse = !isNew && unseen < leftOut;
        if (IsOutdated || isCoarse)
        {
            IsOutdated = false;
            (leftOut, leftOutSoon) = (isNew ? unseen : Math.Min(unseen, leftOut), int.MaxValue);
            SetUse(gl);     // first: a driver that doesn't expect mipmaps makes room for the picture twice
            if (isNew || isCoarse || picture is { HasPixels: true, File: null })
            {
                try
                {
                    Send(gpu);
                }
                catch (OutOfMemoryException)
                {
                    Delete();
                    picture.Upload();       // so that all who show it are drawn again, and with that try again
                    throw;
                }
            }
        }
    }

    /// <summary>A camera that came nearer and went away again has left finer mipmaps behind than anyone sees now.</summary>
    /// <returns>So many pixels less are held.</returns>
    public int DropUnseenMipmaps()
    {
        const float margin = 1.1f;      // or the next small move of the camera would bring them back
        if (Handle == 0 || picture.File == null || drawn.At(owner!.FrameNumber) is not { X: > 0 } span || UnseenMipmaps(span * margin) is var unseen && unseen <= leftOut)
        {
            return 0;
        }
        var gl = owner.Gl;
        uint finer = Handle;
        Handle = gl.GenTexture();
        gl.BindTexture(TextureTarget.Texture2D, Handle);
        SetUse(gl);
        var (width, height) = (picture.Width, picture.Height);
        Mipmaps.Copy(gl, finer, leftOut, Handle, unseen, width, height);
        gl.DeleteTexture(finer);
        int dropped = (width >> leftOut) * (height >> leftOut) - (width >> unseen) * (height >> unseen);
        leftOut = unseen;
        return dropped;
    }

    /// <summary>
    /// So many of the picture's mipmaps are finer than the one that the GPU takes at this size. Only a picture with a file can get them back.
    /// </summary>
    public int UnseenMipmaps(Vector2 span)
    {
        float texels = picture.File == null || picture.Filter != TextureFilter.Mipmaps ? 0 : MathF.Max(picture.Width / span.X, picture.Height / span.Y);
        if (texels <= 1)
        {
            return 0;
        }
        int whole = MathF.ILogB(texels);
        float level = whole + MathF.ScaleB(texels, -whole) - 1;        // the software renderer's idea of a logarithm, never above the true one
        return Math.Clamp((int)MathF.Floor(level + picture.Blur + .5f - Margin), 0, MathF.ILogB(MathF.Min(picture.Width, picture.Height)));
    }

    /// <summary>A pixel of the picture, or what is left of it.</summary>
    public void Read(int x, int y, Span<byte> pixel)
    {
        owner!.Quads.Flush();
        owner.ReadFrom(Handle);
        owner.Gl.ReadPixels(Math.Min(x >> leftOut, (picture.Width >> leftOut) - 1), Math.Min(y >> leftOut, (picture.Height >> leftOut) - 1),
            1, 1, PixelFormat.Rgba, PixelType.UnsignedByte, pixel);
        owner.EndReading();
    }

    /// <summary>The GPU has nothing of the picture any more, until it is drawn again. From any thread.</summary>
    public void Delete()
    {
        if (Handle != 0)
        {
            uint gone = Handle;
            (Handle, IsOutdated) = (0, true);
            owner!.Release(gl => gl.DeleteTexture(gone));
        }
    }

    unsafe void Send(Gpu gpu)
    {
        var (gl, file, width, height) = (gpu.Gl, picture.File, picture.Width, picture.Height);
        var bytes = picture.Bytes;
        file?.LeaveToDriver();
        if (leftOut == 0)
        {
            fixed (byte* start = bytes)
            {
                gl.TexImage2D(TextureTarget.Texture2D, 0, InternalFormat.Rgba8, (uint)width, (uint)height, 0, PixelFormat.Rgba, PixelType.UnsignedByte, start);
            }
        }
        if (picture.Filter == TextureFilter.Mipmaps && (gpu.IsSoftware || leftOut > 0) && !bytes.IsEmpty)
        {
            if (file != null)
            {
                Mipmaps.SendFilled(gl, file.Levels, width, height, leftOut);
            }
            else
            {
                Mipmaps.Send(gl, bytes, width, height);
            }
        }
        else if (picture.Filter == TextureFilter.Mipmaps)
        {
            gl.GenerateMipmap(TextureTarget.Texture2D);
        }
        if (file != null)
        {
            file.Pack();
            gpu.Unpacked = (gpu.Unpacked.Pixels + width * height, gpu.FrameNumber);
        }
    }

    void SetUse(GL gl)
    {
        int minify = picture.Filter switch
        {
            TextureFilter.Nearest => (int)TextureMinFilter.Nearest,
            TextureFilter.Linear => (int)TextureMinFilter.Linear,
            _ => (int)TextureMinFilter.LinearMipmapNearest,     // a seventh cheaper than blending two levels, and no difference to see
        };
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureMinFilter, minify);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureMagFilter,
            (int)(picture.Filter == TextureFilter.Nearest ? TextureMagFilter.Nearest : TextureMagFilter.Linear));
        int wrap = (int)(picture.Repeat ? TextureWrapMode.Repeat : TextureWrapMode.ClampToEdge);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureWrapS, wrap);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureWrapT, wrap);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureLodBias, picture.Blur);
    }
}
