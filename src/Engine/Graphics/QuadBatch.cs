using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Silk.NET.OpenGL;

namespace Engine;

/// <summary>
/// A corner of a quad. The colour is premultiplied, <see
/// cref="Engine.Color.Premultiplied"/>, unless the material's shader blends another way.
/// </summary>
[StructLayout(LayoutKind.Sequential)]
public struct QuadVertex(Vector3 position, Vector2 uv, uint color)
{
    public Vector3 Position = position;
    public uint Color = color;
    public Vector2 Uv = uv;

    /// <summary>For shaders that lay on a second picture.</summary>
    public Vector2 Uv2;
}

/// <summary>
/// Draws quads in the order in which they come, with as few calls as their pictures allow. Write the corners of each quad into
/// the span, in the order of <see cref="Corners"/>. A material's values count as they are when the quads are drawn,
/// so call <see cref="Flush"/> before changing one that was used in the same drawing.
/// </summary>
public sealed class QuadBatch
{
    const int MostQuads = 8192;
    static readonly Vector2[] corners = [new(0, 0), new(0, 1), new(1, 1), new(1, 0)];

    readonly Gpu gpu;
    readonly QuadVertex[] vertices = new QuadVertex[MostQuads * 4];
    int count;
    Material? material;
    Texture? texture;
    Properties? overrides;
    Area clip;
    Vector2 span;
    uint array, buffer;

    internal QuadBatch(Gpu gpu) => this.gpu = gpu;

    /// <summary>Of a whole picture, 0 to 1: bottom left, top left, top right, bottom right.</summary>
    public static ReadOnlySpan<Vector2> Corners => corners;

    /// <summary>What lies outside this rectangle of the screen is cut off. Put back what was there when done.</summary>
    public Area Clip
    {
        get => clip;
        set
        {
            if (clip != value)
            {
                Flush();
                clip = value;
                Scissor();
            }
        }
    }

    /// <summary>A picture, or plain colour without one.</summary>
    public Span<QuadVertex> Add(Texture? texture, int quads = 1) => Add(null, texture, quads);

    /// <summary>With a material's shader and values; a picture stands in for its main texture, overrides for its values.</summary>
    public Span<QuadVertex> Add(Material? material, Texture? texture, int quads = 1, Properties? overrides = null) =>
        Add(material, texture, quads, overrides, Texture.AnySpan);

    /// <param name="span">The pixels that the whole picture would take up.</param>
    internal Span<QuadVertex> Add(Material? material, Texture? texture, int quads, Properties? overrides, Vector2 span)
    {
        ArgumentOutOfRangeException.ThrowIfGreaterThan(quads, MostQuads);
        if (material != this.material || texture != this.texture || overrides != this.overrides || count + quads * 4 > vertices.Length)
        {
            Flush();
            (this.material, this.texture, this.overrides) = (material, texture, overrides);
        }
        this.span = Vector2.Max(this.span, span);
        var corners = vertices.AsSpan(count, quads * 4);
        count += quads * 4;
        return corners;
    }

    /// <summary>Draws what has come so far.</summary>
    public unsafe void Flush()
    {
        if (count == 0)
        {
            return;
        }
        var gl = gpu.Gl;
        if (array == 0)
        {
            MakeBuffers(gl);
        }
        gl.BindVertexArray(array);
        gl.BindBuffer(BufferTargetARB.ArrayBuffer, buffer);
        gl.BufferData<QuadVertex>(BufferTargetARB.ArrayBuffer, vertices.AsSpan(0, count), BufferUsageARB.StreamDraw);
        var used = material ?? (texture != null || overrides != null ? gpu.Plain : IsOpaque() ? gpu.Fill : gpu.Tinge);
        try
        {
            used.Use(gpu, texture is { IsAlive: true } ? texture : null, overrides, null, span).SetPlace(gpu, Matrix4x4.Identity);
            gl.DrawElements(PrimitiveType.Triangles, (uint)(count / 4 * 6), DrawElementsType.UnsignedShort, null);
            if (Painted is { } painted)
            {
                painted.Touch(Covered(out float summed));
                gpu.Threads.Expect(summed * painted.Width * painted.Height);
            }
        }
        finally
        {
            (count, span) = (0, default);       // what can't be drawn keeps nothing else from it
        }
    }

    /// <summary>
    /// A part (0 to 1) of a picture, in the place of what was there. The driver could
    /// stretch it too, but compiles its shader for that in every run; ours it keeps on disk.
    /// </summary>
    /// <param name="size">Of the place that the whole picture would fill.</param>
    internal void AddReplica(Texture picture, Area part, Vector2 size)
    {
        var corners = Add(gpu.Replica, picture);
        for (int i = 0; i < 4; i++)
        {
            var corner = part.Min + part.Size * Corners[i];
            corners[i] = new QuadVertex(new Vector3(corner * size, 0), corner, uint.MaxValue);
        }
    }

    /// <summary>The texture that is painted on. It wants to know where.</summary>
    internal RenderTexture? Painted { get; set; }

    /// <summary>Everything from here on is seen this way. Pixels for what lies flat on the screen.</summary>
    internal void Begin(in Matrix4x4 view, Area area)
    {
        Flush();
        gpu.Frame.View = view;
        clip = area;
        Scissor();
    }

    bool IsOpaque()
    {
        uint common = uint.MaxValue;
        foreach (ref readonly var vertex in vertices.AsSpan(0, count))
        {
            common &= vertex.Color;
        }
        return common >> 24 == 255;
    }

    /// <param name="summed">Their areas one by one: dabs lie on each other.</param>
    Area Covered(out float summed)
    {
        (Area all, summed) = (default, 0);
        for (int i = 0; i < count; i += 4)
        {
            Vector3 a = vertices[i].Position, b = vertices[i + 1].Position, c = vertices[i + 2].Position, d = vertices[i + 3].Position;
            var quad = Area.Between(Vector3.Min(Vector3.Min(a, b), Vector3.Min(c, d)).AsVector2(),
                Vector3.Max(Vector3.Max(a, b), Vector3.Max(c, d)).AsVector2());
            (all, summed) = (all.Union(quad), summed + quad.Width * quad.Height);
        }
        return all;
    }

    void Scissor()
    {
        int x = (int)MathF.Floor(clip.X), y = (int)MathF.Floor(clip.Y);
        int bottom = gpu.Targets.Count == 0 ? gpu.ScreenBottom : 0;
        gpu.Gl.Scissor(x, bottom + y, (uint)Math.Max(0, (int)MathF.Ceiling(clip.X + clip.Width) - x),
            (uint)Math.Max(0, (int)MathF.Ceiling(clip.Y + clip.Height) - y));
    }

    unsafe void MakeBuffers(GL gl)
    {
        var indices = new ushort[MostQuads * 6];
        for (int i = 0, v = 0; i < indices.Length; i += 6, v += 4)
        {
            (indices[i], indices[i + 1], indices[i + 2], indices[i + 3], indices[i + 4], indices[i + 5]) =
                ((ushort)v, (ushort)(v + 1), (ushort)(v + 2), (ushort)v, (ushort)(v + 2), (ushort)(v + 3));
        }
        gl.BindVertexArray(array = gl.GenVertexArray());
        gl.BindBuffer(BufferTargetARB.ElementArrayBuffer, gl.GenBuffer());
        gl.BufferData<ushort>(BufferTargetARB.ElementArrayBuffer, indices, BufferUsageARB.StaticDraw);
        gl.BindBuffer(BufferTargetARB.ArrayBuffer, buffer = gl.GenBuffer());
        uint size = (uint)Unsafe.SizeOf<QuadVertex>();
        gl.VertexAttribPointer(0, 3, VertexAttribPointerType.Float, false, size, (void*)0);
        gl.VertexAttribPointer(1, 4, VertexAttribPointerType.UnsignedByte, true, size, (void*)12);
        gl.VertexAttribPointer(2, 2, VertexAttribPointerType.Float, false, size, (void*)16);
        gl.VertexAttribPointer(3, 2, VertexAttribPointerType.Float, false, size, (void*)24);
        for (uint i = 0; i < 4; i++)
        {
            gl.EnableVertexAttribArray(i);
        }
    }
}
