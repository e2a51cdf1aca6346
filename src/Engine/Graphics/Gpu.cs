using System.Collections.Concurrent;
using Silk.NET.OpenGL;

namespace Engine;

/// <summary>
/// The graphics context. What it holds can be let go of from any thread: the garbage collector may end a texture,
/// but only the main thread may tell the driver, once a frame.
/// </summary>
public sealed class Gpu(GL gl)
{
    readonly ConcurrentQueue<Action<GL>> releases = new();

    public GL Gl { get; } = gl;

    /// <summary>No graphics card: draw only what changed, and little of it.</summary>
    public bool IsSoftware { get; } = gl.GetStringS(StringName.Renderer) is { } name && (name.Contains("llvmpipe") || name.Contains("softpipe"));

    public void Release(Action<GL> release) => releases.Enqueue(release);

    internal void Drain()
    {
        while (releases.TryDequeue(out var release))
        {
            release(Gl);
        }
    }
}
