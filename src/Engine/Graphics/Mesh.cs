using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Silk.NET.OpenGL;

namespace Engine;

/// <summary>A corner of a mesh. The second place in a picture is free for what a shader needs.</summary>
[StructLayout(LayoutKind.Sequential)]
public struct Vertex(Vector3 position, Vector3 normal, Vector2 uv, Vector2 uv2 = default, uint color = 0xFFFFFFFF)
{
    public Vector3 Position = position, Normal = normal;
    public Vector2 Uv = uv, Uv2 = uv2;
    public uint Color = color;
}

/// <summary>Triangles, sorted into the slots that materials are laid on.</summary>
public sealed class Mesh : IDisposable
{
    const int FileMark = 0x3148534D;        // "MSH1"

    readonly int[] indices;
    readonly int[] slots;                   // where each one ends
    readonly int solid;                     // where those begin that nothing shines through
    Vertex[] vertices;
    Gpu? owner;
    uint array, buffer, indexBuffer;
    bool changed = true;

    public Mesh(Vertex[] vertices, params ReadOnlySpan<int[]> slots)
    {
        this.vertices = vertices;
        this.slots = new int[slots.Length];
        var all = new List<int>();
        for (int i = 0; i < slots.Length; i++)
        {
            all.AddRange(slots[i]);
            this.slots[i] = all.Count;
        }
        indices = [.. all];
        solid = indices.Length;
        Measure();
    }

    /// <param name="slots">Where each one ends.</param>
    /// <param name="solid">From here on nothing shines through where the picture is opaque.
    /// These triangles end the last slot, or lie behind it and repeat a part of it.</param>
    internal Mesh(Vertex[] vertices, int[] indices, int[] slots, int solid)
    {
        (this.vertices, this.indices, this.slots, this.solid) = (vertices, indices, slots, solid);
        Measure();
    }

    ~Mesh() => Free();

    public int SlotCount => slots.Length;

    /// <summary>What cut-out things throw on the floor and behind them.</summary>
    public CardShadow? Shadow { get; init; }
    public Bounds Bounds { get; private set; }

    /// <summary>How wide and how high a whole picture would be on it. Unlimited unless it lies flat and even.</summary>
    internal Vector2 PictureSize { get; private set; }
    public bool IsAlive { get; private set; } = true;

    /// <summary>Has it a part that hides all behind it?</summary>
    internal bool HasSolid => solid < indices.Length;

    /// <summary>That part reaches up to the outline; otherwise it stays away from it.</summary>
    internal bool IsCutOut => solid < slots[^1];

    /// <summary>Counts the changes, so that all who show it are drawn again.</summary>
    public int Version { get; private set; }

    /// <summary>Call <see cref="Upload"/> after writing.</summary>
    public Span<Vertex> Vertices => vertices;

    /// <summary>Three corners for each triangle of all slots.</summary>
    public ReadOnlySpan<int> Triangles => indices.AsSpan(0, slots[^1]);
    public ReadOnlySpan<int> TrianglesOf(int slot) => indices.AsSpan(StartOf(slot)..slots[slot]);

    /// <summary>The corners were written.</summary>
    public void Upload()
    {
        changed = true;
        Version++;
        Measure();
    }

    /// <summary>Turns each corner's normal to the middle of its triangles' own; larger triangles count more.</summary>
    public void ComputeNormals()
    {
        foreach (ref var vertex in vertices.AsSpan())
        {
            vertex.Normal = Vector3.Zero;
        }
        for (int i = 0; i < indices.Length; i += 3)
        {
            ref Vertex a = ref vertices[indices[i]], b = ref vertices[indices[i + 1]], c = ref vertices[indices[i + 2]];
            var normal = Vector3.Cross(b.Position - a.Position, c.Position - a.Position);
            (a.Normal, b.Normal, c.Normal) = (a.Normal + normal, b.Normal + normal, c.Normal + normal);
        }
        foreach (ref var vertex in vertices.AsSpan())
        {
            vertex.Normal = vertex.Normal == Vector3.Zero ? -Vector3.UnitZ : Vector3.Normalize(vertex.Normal);
        }
    }

    public static Mesh Decode(byte[] file)
    {
        using var reader = new BinaryReader(new MemoryStream(file));
        if (reader.ReadInt32() != FileMark)
        {
            throw new InvalidDataException("this is no mesh");
        }
        Vertex[] vertices = reader.ReadValues<Vertex>(reader.ReadInt32());
        int[] indices = reader.ReadValues<int>(reader.ReadInt32()), slots = reader.ReadValues<int>(reader.ReadInt32());
        var shadow = reader.ReadBoolean() ? CardShadow.Read(reader) : null;
        int solid = reader.BaseStream.Position < file.Length ? reader.ReadInt32() : indices.Length;     // packs from before have none
        if (indices.Any(i => (uint)i >= vertices.Length) || slots.Prepend(0).Zip(slots.Append(indices.Length)).Any(slot => slot.First > slot.Second)
            || slots.Length == 0 || solid < 0 || solid > indices.Length)
        {
            throw new InvalidDataException("a damaged mesh");       // the driver would read where it must not
        }
        return new Mesh(vertices, indices, slots, solid) { Shadow = shadow };
    }

    public byte[] Encode()
    {
        var file = new MemoryStream();
        using var writer = new BinaryWriter(file);
        writer.Write(FileMark);
        Write(vertices);
        Write(indices);
        Write(slots);
        writer.Write(Shadow != null);
        Shadow?.Write(writer);
        writer.Write(solid);
        return file.ToArray();

        void Write<T>(T[] values) where T : struct
        {
            writer.Write(values.Length);
            writer.Write(MemoryMarshal.AsBytes(values.AsSpan()));
        }
    }

    /// <summary>Gone for all who still hold it.</summary>
    public void Dispose()
    {
        Free();
        GC.SuppressFinalize(this);
    }

    /// <summary>Draws one slot, or all with one call, with whatever shader is in use.</summary>
    /// <param name="withoutSolid">What <see cref="DrawSolid"/> draws is there already.</param>
    internal void Draw(Gpu gpu, int slot, bool withoutSolid = false)
    {
        int end = slot < 0 ? slots[^1] : slots[slot];
        Draw(gpu, slot < 0 ? 0 : StartOf(slot), withoutSolid ? Math.Min(end, solid) : end);
    }

    /// <param name="all">The material lets nothing shine through, whatever its picture is like.</param>
    internal void DrawSolid(Gpu gpu, bool all) => Draw(gpu, all ? 0 : solid, all ? slots[^1] : indices.Length);

    unsafe void Draw(Gpu gpu, int start, int end)
    {
        var gl = gpu.Gl;
        if (array == 0)
        {
            MakeBuffers(gpu);
        }
        gl.BindVertexArray(array);
        if (changed)
        {
            changed = false;
            gl.BindBuffer(BufferTargetARB.ArrayBuffer, buffer);
            gl.BufferData<Vertex>(BufferTargetARB.ArrayBuffer, vertices, Version == 0 ? BufferUsageARB.StaticDraw : BufferUsageARB.StreamDraw);
        }
        if (end > start)
        {
            gl.DrawElements(PrimitiveType.Triangles, (uint)(end - start), DrawElementsType.UnsignedInt, (void*)(start * sizeof(int)));
        }
    }

    int StartOf(int slot) => slot == 0 ? 0 : slots[slot - 1];

    void Measure()
    {
        if (vertices.Length == 0)
        {
            Bounds = default;
            return;
        }
        Vector3 min = vertices[0].Position, max = min;
        foreach (ref readonly var vertex in vertices.AsSpan())
        {
            min = Vector3.Min(min, vertex.Position);
            max = Vector3.Max(max, vertex.Position);
        }
        Bounds = Bounds.Between(min, max);
        PictureSize = MeasurePicture();
    }

    Vector2 MeasurePicture()
    {
        // the largest triangle of the last slot, a card's face, says how the picture lies; all others there have to agree
        int face = StartOf(slots.Length - 1);
        var (origin, right, up, largest) = (default(Vertex), Vector3.Zero, Vector3.Zero, 0f);
        for (int i = face; i + 2 < indices.Length; i += 3)
        {
            Vertex a = vertices[indices[i]], b = vertices[indices[i + 1]], c = vertices[indices[i + 2]];
            Vector2 first = b.Uv - a.Uv, second = c.Uv - a.Uv;
            float area = first.X * second.Y - first.Y * second.X;
            if (MathF.Abs(area) > largest)
            {
                Vector3 along = b.Position - a.Position, other = c.Position - a.Position;
                (origin, right, up, largest) =
                    (a, (along * second.Y - other * first.Y) / area, (other * first.X - along * second.X) / area, MathF.Abs(area));
            }
        }
        float tolerance = Bounds.Size.Length() / 100;
        for (int i = face; i < indices.Length; i++)
        {
            ref readonly var vertex = ref vertices[indices[i]];
            var away = vertex.Position - origin.Position - right * (vertex.Uv.X - origin.Uv.X) - up * (vertex.Uv.Y - origin.Uv.Y);
            if (new Vector2(away.X, away.Y).Length() > tolerance)
            {
                return Texture.AnySpan;
            }
        }
        return largest > 0 ? new Vector2(right.Length(), up.Length()) : Texture.AnySpan;
    }

    unsafe void MakeBuffers(Gpu gpu)
    {
        var gl = gpu.Gl;
        owner = gpu;
        gl.BindVertexArray(array = gl.GenVertexArray());
        gl.BindBuffer(BufferTargetARB.ElementArrayBuffer, indexBuffer = gl.GenBuffer());
        gl.BufferData<int>(BufferTargetARB.ElementArrayBuffer, indices, BufferUsageARB.StaticDraw);
        gl.BindBuffer(BufferTargetARB.ArrayBuffer, buffer = gl.GenBuffer());
        uint size = (uint)Unsafe.SizeOf<Vertex>();
        gl.VertexAttribPointer(0, 3, VertexAttribPointerType.Float, false, size, (void*)0);
        gl.VertexAttribPointer(1, 4, VertexAttribPointerType.UnsignedByte, true, size, (void*)40);
        gl.VertexAttribPointer(2, 2, VertexAttribPointerType.Float, false, size, (void*)24);
        gl.VertexAttribPointer(3, 2, VertexAttribPointerType.Float, false, size, (void*)32);
        gl.VertexAttribPointer(4, 3, VertexAttribPointerType.Float, false, size, (void*)12);
        for (uint i = 0; i < 5; i++)
        {
            gl.EnableVertexAttribArray(i);
        }
    }

    void Free()
    {
        IsAlive = false;
        if (array != 0)
        {
            var (goneArray, goneBuffer, goneIndices) = (array, buffer, indexBuffer);
            array = 0;
            owner!.Release(gl =>
            {
                gl.DeleteVertexArray(goneArray);
                gl.DeleteBuffer(goneBuffer);
                gl.DeleteBuffer(goneIndices);
            });
        }
    }
}
