using System.Numerics;
using Silk.NET.OpenGL;

namespace Engine;

/// <summary>
/// A picture that is drawn by the GPU: what a camera sees, or what a child paints. Between <see cref="Begin"/> and <see cref="End"/>
/// all quads of <see cref="Gpu.Quads"/> go into it; its lower left corner is 0, 0 and its upper right one 1, 1. Painting can be nested.
/// </summary>
public sealed class RenderTexture : Texture
{
    readonly Gpu gpu;
    uint frame, depth;
    Area changed;
    int changedFrom;
    long changedIn;

    public RenderTexture(Gpu gpu, int width, int height) : base((width, height))
    {
        this.gpu = gpu;
        Filter = TextureFilter.Linear;
        KeepPixels = false;
    }

    /// <summary>It also remembers what hides what. To be said before the first drawing.</summary>
    internal bool HasDepth { get; init; }

    public void Begin()
    {
        gpu.Quads.Flush();
        gpu.Targets.Push(new Gpu.Target(this, gpu.Frame, gpu.Quads.Clip, gpu.Quads.Painted));
        Bind();
        gpu.Frame = new Gpu.FrameValues { Pixel = new Vector2(2) / Size, Time = gpu.Frame.Time };
        gpu.Quads.Begin(Matrix4x4.CreateOrthographicOffCenterLeftHanded(0, 1, 0, 1, -1, 1), new Area(0, 0, Width, Height));
        gpu.Quads.Painted = this;
    }

    /// <summary>What was drawn into before goes on.</summary>
    public void End()
    {
        gpu.Quads.Flush();
        if (gpu.Targets.Peek().Texture != this)
        {
            throw new InvalidOperationException("the painting that began last has to end first");
        }
        var (_, values, clip, painted) = gpu.Targets.Pop();
        if (gpu.Targets.TryPeek(out var outer))
        {
            outer.Texture.Bind();
        }
        else
        {
            gpu.BindScreen();
        }
        gpu.Frame = values;
        gpu.Quads.Begin(values.View, clip);
        gpu.Quads.Painted = painted;
    }

    public void Clear(Color color)
    {
        Begin();
        gpu.Gl.ClearColor(color.R, color.G, color.B, color.A);
        gpu.Gl.Clear(ClearBufferMask.ColorBufferBit);
        End();
        Touch(new Area(0, 0, 1, 1));
    }

    /// <summary>Becomes a copy of the whole picture, byte for byte when it has the same size. Without one it becomes white.</summary>
    /// <param name="part">Only this is taken over, 0 to 1.</param>
    public void Copy(Texture? source, Area? part = null)
    {
        if (source is not { IsAlive: true } || source == gpu.White)
        {
            Clear(Color.White);
            return;
        }
        var area = part ?? new Area(0, 0, 1, 1);
        Begin();
        if (source.Size == Size)
        {
            Blit(source, area);
        }
        else
        {
            Stretch(source, area);
        }
        End();
        Touch(area);
    }

    /// <summary>The picture with its pixels, or a part of it.</summary>
    public Texture Read(int x = 0, int y = 0, int width = 0, int height = 0)
    {
        var read = new Texture(width > 0 ? width : Width - x, height > 0 ? height : Height - y);
        Read(read.Pixels, x, y, read.Width, read.Height);
        return read;
    }

    /// <summary>As <see cref="Read(int, int, int, int)"/>, in one of the next steps: then nothing waits for the drawing, nor for fresh memory.</summary>
    public async Task<Texture> ReadLater(int x = 0, int y = 0, int width = 0, int height = 0)
    {
        var read = await Task.Run(() =>
        {
            var room = new Texture(width > 0 ? width : Width - x, height > 0 ? height : Height - y);
            room.Pixels.Clear();
            return room;
        });
        Read(read.Pixels, x, y, read.Width, read.Height);
        return read;
    }

    /// <summary>RGBA, bottom row first, without making a new texture.</summary>
    public void Read(Span<byte> pixels, int x, int y, int width, int height)
    {
        ArgumentOutOfRangeException.ThrowIfLessThan(pixels.Length, width * height * 4);
        Begin();
        gpu.Gl.ReadPixels(x, y, (uint)width, (uint)height, PixelFormat.Rgba, PixelType.UnsignedByte, pixels);
        End();
    }

    /// <summary>Takes pixels over as <see cref="Read(Span{byte}, int, int, int, int)"/> gave them.</summary>
    public void Write(ReadOnlySpan<byte> pixels, int x, int y, int width, int height)
    {
        ArgumentOutOfRangeException.ThrowIfLessThan(pixels.Length, width * height * 4);
        Begin();
        Bind(gpu);
        gpu.Gl.TexSubImage2D(TextureTarget.Texture2D, 0, x, y, (uint)width, (uint)height, PixelFormat.Rgba, PixelType.UnsignedByte, pixels);
        End();
        Touch(new Area(x / (float)Width, y / (float)Height, width / (float)Width, height / (float)Height));
    }

    internal override Area ChangedSince(int version) => version == Version ? default : version >= changedFrom ? changed : new Area(0, 0, 1, 1);

    /// <summary>All parts that change within one frame add up, so that those who show the picture need to look only once a frame.</summary>
    internal void Touch(Area part)
    {
        if (changedIn != gpu.FrameNumber)
        {
            (changedIn, changedFrom, changed) = (gpu.FrameNumber, Version, default);
        }
        changed = changed.Union(part).Intersect(new Area(0, 0, 1, 1));
        Version++;
    }

    private protected override void Free()
    {
        base.Free();
        if (frame != 0)
        {
            uint gone = frame, goneDepth = depth;
            (frame, depth) = (0, 0);
            gpu.Release(gl =>
            {
                gl.DeleteFramebuffer(gone);
                gl.DeleteRenderbuffer(goneDepth);
            });
        }
    }

    void Blit(Texture source, Area part)
    {
        // cut off by the scissors instead, it would be drawn and not copied
        Vector2 from = Vector2.Truncate(part.Min * Size), to = Vector2.Round(part.Max * Size, MidpointRounding.ToPositiveInfinity);
        var (left, bottom, right, top) = ((int)from.X, (int)from.Y, (int)to.X, (int)to.Y);
        source.Bind(gpu);
        gpu.ReadFrom(source.Handle);
        gpu.Gl.BlitFramebuffer(left, bottom, right, top, left, bottom, right, top, ClearBufferMask.ColorBufferBit, BlitFramebufferFilter.Nearest);
        gpu.EndReading();
    }

    void Stretch(Texture source, Area part) => gpu.Quads.AddReplica(source, part, Vector2.One);

    internal void Bind()
    {
        ObjectDisposedException.ThrowIf(!IsAlive, this);
        var gl = gpu.Gl;
        if (frame == 0)
        {
            Bind(gpu);
            gl.BindFramebuffer(FramebufferTarget.Framebuffer, frame = gl.GenFramebuffer());
            gl.FramebufferTexture2D(FramebufferTarget.Framebuffer, FramebufferAttachment.ColorAttachment0, TextureTarget.Texture2D, Handle, 0);
            if (HasDepth)
            {
                gl.BindRenderbuffer(RenderbufferTarget.Renderbuffer, depth = gl.GenRenderbuffer());
                gl.RenderbufferStorage(RenderbufferTarget.Renderbuffer, InternalFormat.DepthComponent16, (uint)Width, (uint)Height);
                gl.FramebufferRenderbuffer(FramebufferTarget.Framebuffer,
                    FramebufferAttachment.DepthAttachment, RenderbufferTarget.Renderbuffer, depth);
            }
            gl.Disable(EnableCap.ScissorTest);
            gl.ClearColor(0, 0, 0, 0);
            gl.Clear(ClearBufferMask.ColorBufferBit);
            gl.Enable(EnableCap.ScissorTest);
        }
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, frame);
        gl.Viewport(0, 0, (uint)Width, (uint)Height);
    }
}
