using System.Collections.Concurrent;
using System.Numerics;
using Silk.NET.OpenGL;

namespace Engine;

/// <summary>
/// The graphics context. What it holds can be let go of from any thread: the garbage collector may end a texture,
/// but only the main thread may tell the driver, once a frame.
/// </summary>
public sealed class Gpu
{
    readonly ConcurrentQueue<Action<GL>> releases = new();

    /// <summary>What all shaders are told: from where the scene is seen, and when.</summary>
    internal FrameValues Frame;

    public Gpu(GL gl)
    {
        Gl = gl;
        IsSoftware = gl.GetStringS(StringName.Renderer) is { } name && (name.Contains("llvmpipe") || name.Contains("softpipe"));
        White = new Texture(1, 1, [255, 255, 255, 255]) { Filter = TextureFilter.Nearest };
        Plain = new Material(new Shader("Plain", "#fragment\nvoid main() { result = texture(_MainTex, uv) * tint; }"));
        Quads = new QuadBatch(this);
    }

    public GL Gl { get; }

    /// <summary>No graphics card: draw only what changed, and little of it.</summary>
    public bool IsSoftware { get; }

    /// <summary>What a shader sees where it was given no picture.</summary>
    public Texture White { get; }

    /// <summary>Shows its picture in its tint, and nothing else.</summary>
    public Material Plain { get; }
    public QuadBatch Quads { get; }

    public void Release(Action<GL> release) => releases.Enqueue(release);

    internal void Drain()
    {
        while (releases.TryDequeue(out var release))
        {
            release(Gl);
        }
    }

    internal struct FrameValues
    {
        public Matrix4x4 View;
        public Vector3 Eye;
        public Vector2 Pixel;
        public float Time;
    }
}
