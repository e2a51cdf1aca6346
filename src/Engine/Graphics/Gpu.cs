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
    readonly uint reader;
    readonly bool hasCompilerRelease;

    /// <summary>It copies between pictures without a shader. Only the software renderer's memory is ours to save.</summary>
    internal readonly bool CopiesPictures;

    /// <summary>What all shaders are told: from where the scene is seen, and when.</summary>
    internal FrameValues Frame;

    /// <summary>Textures that are being painted on, the inner ones on top.</summary>
    internal readonly Stack<Target> Targets = [];

    internal readonly RendererThreads Threads = new();

    public Gpu(GL gl)
    {
        Gl = gl;
        (Name, Api) = (gl.GetStringS(StringName.Renderer) ?? "", gl.GetStringS(StringName.Version) ?? "");
        IsSoftware = gl.GetStringS(StringName.Renderer) is { } name && (name.Contains("llvmpipe") || name.Contains("softpipe"));
        Programs = new ProgramCache(gl, IsSoftware, $"{Name} {Api}");
        White = new Texture(1, 1, [255, 255, 255, 255]) { Filter = TextureFilter.Nearest };
        Plain = new Material(new Shader("Plain", "#fragment\nvoid main() { result = texture(_MainTex, uv) * tint; }"));
        Tinge = new Material(new Shader("Tinge", "#fragment\nvoid main() { result = tint; }"));
        Fill = new Material(new Shader("Fill", "#blend none\n#fragment\nvoid main() { result = tint; }"));
        Replica = new Material(new Shader("Replica", "#blend none\n#fragment\nvoid main() { result = texture(_MainTex, uv); }"));
        Quads = new QuadBatch(this);
        reader = gl.GenFramebuffer();
        hasCompilerRelease = gl.IsExtensionPresent("GL_ARB_ES2_compatibility");
        CopiesPictures = IsSoftware && gl.IsExtensionPresent("GL_ARB_copy_image");
        gl.Enable(EnableCap.ScissorTest);
        gl.VertexAttrib3(4, 0f, 0f, -1f);       // quads have no normals of their own: they face the viewer
    }

    public GL Gl { get; }

    /// <summary>What the driver calls the device, and the version of OpenGL that it speaks.</summary>
    public string Name { get; }
    public string Api { get; }

    /// <summary>No GPU: draw only what changed, and little of it.</summary>
    public bool IsSoftware { get; }

    /// <summary>What a shader sees where it was given no picture.</summary>
    public Texture White { get; }

    /// <summary>Shows its picture in its tint, and nothing else.</summary>
    public Material Plain { get; }
    public QuadBatch Quads { get; }

    /// <summary>Colour without a picture: a sixth of the work where it shines through, a twentieth where it doesn't.</summary>
    internal Material Tinge { get; }
    internal Material Fill { get; }

    /// <summary>A picture in the place of what was there, clear parts too.</summary>
    internal Material Replica { get; }

    internal ProgramCache Programs { get; }

    public void Release(Action<GL> release) => releases.Enqueue(release);

    /// <summary>How much was unpacked since memory was last given back, and for which drawing the last of it.</summary>
    internal (long Pixels, long Drawing) Unpacked { get; set; }

    /// <summary>Pictures were put away: their memory goes back to the system when things have settled. Until then others can have it.</summary>
    internal void ReleaseSoon() => Unpacked = (long.MaxValue / 2, FrameNumber);

    /// <summary>Memory was tidied in this step, behind a curtain.</summary>
    internal bool HasTidied { get; set; }

    /// <summary>Drawings so far, with or without anything to draw.</summary>
    internal long FrameNumber { get; set; }
    internal Vector2 ScreenSize { get; set; }

    /// <summary>The screen begins so many rows above the bottom of the window.</summary>
    internal int ScreenBottom { get; set; }

    /// <summary>Makes a texture the source of copies and readings, until <see cref="EndReading"/>.</summary>
    internal void ReadFrom(uint texture)
    {
        Gl.BindFramebuffer(FramebufferTarget.ReadFramebuffer, reader);
        Gl.FramebufferTexture2D(FramebufferTarget.ReadFramebuffer, FramebufferAttachment.ColorAttachment0, TextureTarget.Texture2D, texture, 0);
    }

    /// <summary>Lets go of it again: the GPU keeps a deleted texture for as long as it is a source.</summary>
    internal void EndReading()
    {
        ReadFrom(0);
        Gl.BindFramebuffer(FramebufferTarget.ReadFramebuffer, 0);
    }

    /// <summary>Takes the place of the window while a picture is made that is larger than that.</summary>
    internal RenderTexture? Sheet { get; set; }

    /// <summary>Can any of this part of the world be seen in what is being drawn?</summary>
    internal bool Shows(Bounds part) => Camera.PictureAreaOf(part, Frame.View, new Vector2(2) / Frame.Pixel).Overlaps(Quads.Clip);

    internal void BindScreen()
    {
        if (Sheet != null)
        {
            Sheet.Bind();
            return;
        }
        Gl.BindFramebuffer(FramebufferTarget.Framebuffer, 0);
        Gl.Viewport(0, ScreenBottom, (uint)ScreenSize.X, (uint)ScreenSize.Y);
    }

    /// <summary>An error may have left textures that are still being painted on; the screen must not be drawn into one of them.</summary>
    internal void EndPainting()
    {
        while (Targets.TryPeek(out var open))
        {
            Log.Error($"Gpu::EndPainting - a texture of {open.Texture.Width}x{open.Texture.Height} was left open");
            open.Texture.End();
        }
    }

    /// <summary>The driver's compiler holds megabytes of its language until it is told that nothing is compiled for a while.</summary>
    internal void ReleaseCompiler()
    {
        if (hasCompilerRelease)
        {
            Gl.ReleaseShaderCompiler();
        }
    }

    /// <summary>
    /// The software renderer holds all that a drawing needed, deleted or not, until another drawing takes its place; a few lie side by side
    /// when it is busy, and the places at the back would keep the pictures of a past world for ever. So it gets something to do, and meanwhile
    /// a drawing of nothing for each place. There may be 64 of these: once all are in use, each drawing waits until the one before is done, and
    /// that for good. So it never takes nearly as many.
    /// </summary>
    internal void ForgetDrawings()
    {
        const int side = 256, layers = 25, places = 40;
        if (!IsSoftware)
        {
            return;
        }
        Threads.Expect(layers * side * side);
        using var sheet = new RenderTexture(this, side, side);
        sheet.Begin();
        for (int i = 0; i < layers; i++)
        {
            Quads.AddReplica(White, new Area(0, 0, 1, 1), Vector2.One);
        }
        Quads.Flush();
        for (int i = 0; i < places; i++)
        {
            Gl.Flush();
            Gl.Clear(ClearBufferMask.ColorBufferBit);
        }
        sheet.End();
        Gl.Finish();        // or the next drawing takes a place behind all these, which none of them reaches later
    }

    internal void Drain()
    {
        while (releases.TryDequeue(out var release))
        {
            release(Gl);
        }
    }

    /// <summary>A texture that is painted on, and what to go on with afterwards.</summary>
    internal readonly record struct Target(RenderTexture Texture, FrameValues Values, Area Clip, RenderTexture? Painted);

    internal struct FrameValues
    {
        public Matrix4x4 View;
        public Vector3 Eye;
        public Vector2 Pixel;
        public float Time;
        public Color Air;

        /// <summary>Where the air begins, and its share of the way for each unit behind that.</summary>
        public Vector2 Haze;

        /// <summary>A ground was drawn, with the shadows of all that stands on it.</summary>
        public bool HasGround;

        /// <summary>What is solid was drawn before.</summary>
        public bool HasSolid;
    }
}
