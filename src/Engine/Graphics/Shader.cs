using System.Numerics;
using System.Runtime.InteropServices;
using System.Text.RegularExpressions;
using Silk.NET.OpenGL;

namespace Engine;

public enum BlendMode { Premultiplied, Alpha, Add, None }

/// <summary>
/// A small text file: lines for both stages, then "#vertex" (when the usual one won't do) and "#fragment". "#blend none" (alpha, add)
/// changes how it mixes with what is there; without it colours are premultiplied. Its uniforms are the properties that materials can set.
/// </summary>
public sealed partial class Shader
{
    /// <summary>Every stage begins with this. Names without underline come from the engine.</summary>
    const string Head = """
        #version 330 core
        uniform sampler2D _MainTex;
        uniform vec4 _MainTex_TilingOffset = vec4(1, 1, 0, 0);
        uniform vec4 _Color = vec4(1);
        uniform mat4 world, view;       // from the mesh to the world, and on to the screen
        uniform vec3 eye;               // the camera's place
        uniform vec2 pixel;             // size of a pixel, where the screen reaches from -1 to 1
        uniform float time;             // seconds since the program's start
        uniform vec4 air;               // its colour, and how much of it lies before the furthest things

        // Things on a stage fade into the air the further back they stand.
        // The roots come to a power of 0.7, for a tenth of what pow costs.
        float haze(float depth) { float root = sqrt(clamp((depth - 2.) / 28., 0., 1.)); return air.a * root * (.17 + .83 * sqrt(root)); }
        vec4 airy(vec4 color, float share) { return vec4(color.rgb * (1. - share) + air.rgb * color.a * share, color.a); }

        """;

    const string VertexHead = """
        layout(location = 0) in vec3 position;
        layout(location = 1) in vec4 color;
        layout(location = 2) in vec2 corner;
        layout(location = 3) in vec2 corner2;
        layout(location = 4) in vec3 normal;

        """;

    const string Passed = """
         vec2 uv, uv2;
        {0} vec4 tint;                  // colour of the vertex and the material
        {0} vec3 place, facing;         // in the world

        """;

    const string UsualVertex = """
        void main()
        {
            place = (world * vec4(position, 1)).xyz;
            facing = mat3(world) * normal;
            gl_Position = view * vec4(place, 1);
            if (dot(normal, normal) > 2.)       // a clear rim, one pixel wide, smooths the outline of cut pictures
            {
                gl_Position.xy += normalize((view * vec4(facing, 0)).xy / pixel + 1e-6) * pixel * gl_Position.w;
            }
            uv = corner * _MainTex_TilingOffset.xy + _MainTex_TilingOffset.zw;
            uv2 = corner2;
            tint = color * tinted;
        }
        """;

    readonly string vertex, fragment;
    Uniform[] uniforms = [];
    uint program;
    int world = -1, view = -1, eye = -1, pixel = -1, time = -1, air = -1;

    public Shader(string name, string text)
    {
        Name = name;
        int v = text.IndexOf("#vertex", StringComparison.Ordinal), f = text.IndexOf("#fragment", StringComparison.Ordinal);
        if (f < 0 || v > f)
        {
            throw new InvalidDataException($"shader '{name}' needs a #fragment part, and #vertex only before it");
        }
        string head = text[..(v < 0 ? f : v)];
        Blend = BlendLine().Match(head) is { Success: true } match ? Enum.Parse<BlendMode>(match.Groups[1].Value, ignoreCase: true) : BlendMode.Premultiplied;
        string tinted = Blend == BlendMode.Premultiplied ? "#define tinted vec4(_Color.rgb * _Color.a, _Color.a)\n" : "#define tinted _Color\n";
        head = Head + tinted + BlendLine().Replace(head, "");
        vertex = head + VertexHead + "out" + Passed.Replace("{0}", "out") + (v < 0 ? UsualVertex : text[(v + "#vertex".Length)..f]);
        fragment = head + "in" + Passed.Replace("{0}", "in") + "out vec4 result;\n" + text[(f + "#fragment".Length)..];
    }

    public string Name { get; }
    public BlendMode Blend { get; }

    /// <summary>Is there a property of this name?</summary>
    public bool Has(string property) => Regex.IsMatch(vertex + fragment, $@"^\s*uniform [^;]*\b{Regex.Escape(property)}\b", RegexOptions.Multiline);

    /// <summary>A shader that asks for the time looks different in every frame.</summary>
    internal bool UsesTime => time >= 0;

    /// <summary>Makes it the current one, with its way of blending and these values; the first that has a value wins.</summary>
    internal void Use(Gpu gpu, Texture? picture, Properties? overrides, Properties own)
    {
        if (program == 0)
        {
            Compile(gpu.Gl);
        }
        gpu.Gl.UseProgram(program);
        Apply(gpu.Gl, Blend);
        var frame = gpu.Frame;
        unsafe { gpu.Gl.UniformMatrix4(view, 1, false, (float*)&frame.View); }
        gpu.Gl.Uniform3(eye, frame.Eye);
        gpu.Gl.Uniform2(pixel, frame.Pixel);
        gpu.Gl.Uniform1(time, frame.Time);
        gpu.Gl.Uniform4(air, frame.Air.Vector);
        foreach (ref readonly var uniform in uniforms.AsSpan())
        {
            if (uniform.Unit >= 0)
            {
                var texture = uniform.Property == MainTexture && picture != null ? picture : TextureOf(uniform.Property, overrides) ?? TextureOf(uniform.Property, own);
                (texture ?? gpu.White).Bind(gpu, uniform.Unit);
            }
            else if (overrides?.Find(uniform.Property, out var value) != true && !own.Find(uniform.Property, out value))
            {
                uniform.Send(gpu.Gl, uniform.Initial, uniform.InitialMatrix);
            }
            else
            {
                uniform.Send(gpu.Gl, value.Vector, value.Object as Properties.Matrix);
            }
        }
    }

    /// <summary>Where the next thing to be drawn stands.</summary>
    internal unsafe void SetWorld(Gpu gpu, Matrix4x4 matrix) => gpu.Gl.UniformMatrix4(world, 1, false, (float*)&matrix);

    static readonly int MainTexture = Properties.IdOf("_MainTex");

    static Texture? TextureOf(int id, Properties? values) => values?.Find(id, out var entry) == true && entry.Object is Texture { IsAlive: true } texture ? texture : null;

    static void Apply(GL gl, BlendMode blend)
    {
        if (blend == BlendMode.None)
        {
            gl.Disable(EnableCap.Blend);
            return;
        }
        gl.Enable(EnableCap.Blend);
        switch (blend)
        {
            case BlendMode.Premultiplied:
                gl.BlendFunc(BlendingFactor.One, BlendingFactor.OneMinusSrcAlpha);
                break;
            case BlendMode.Alpha:       // the target's own opacity stays whole
                gl.BlendFuncSeparate(BlendingFactor.SrcAlpha, BlendingFactor.OneMinusSrcAlpha, BlendingFactor.One, BlendingFactor.OneMinusSrcAlpha);
                break;
            case BlendMode.Add:
                gl.BlendFunc(BlendingFactor.One, BlendingFactor.One);
                break;
        }
    }

    void Compile(GL gl)
    {
        uint Stage(ShaderType type, string source)
        {
            uint stage = gl.CreateShader(type);
            gl.ShaderSource(stage, source);
            gl.CompileShader(stage);
            string log = gl.GetShaderInfoLog(stage);
            return gl.GetShader(stage, ShaderParameterName.CompileStatus) != 0 ? stage : throw new InvalidDataException($"shader '{Name}', {type}: {log}");
        }

        uint first = Stage(ShaderType.VertexShader, vertex), second = Stage(ShaderType.FragmentShader, fragment);
        program = gl.CreateProgram();
        gl.AttachShader(program, first);
        gl.AttachShader(program, second);
        gl.LinkProgram(program);
        if (gl.GetProgram(program, ProgramPropertyARB.LinkStatus) == 0)
        {
            throw new InvalidDataException($"shader '{Name}': {gl.GetProgramInfoLog(program)}");
        }
        gl.DeleteShader(first);
        gl.DeleteShader(second);
        gl.UseProgram(program);
        ReadUniforms(gl);
    }

    void ReadUniforms(GL gl)
    {
        var found = new List<Uniform>();
        Span<float> initial = stackalloc float[16];
        int count = gl.GetProgram(program, ProgramPropertyARB.ActiveUniforms), units = 0;
        for (uint i = 0; i < count; i++)
        {
            string name = gl.GetActiveUniform(program, i, out _, out var type);
            int location = gl.GetUniformLocation(program, name);
            switch (name)
            {
                case "world":
                    world = location;
                    break;
                case "view":
                    view = location;
                    break;
                case "eye":
                    eye = location;
                    break;
                case "pixel":
                    pixel = location;
                    break;
                case "time":
                    time = location;
                    break;
                case "air":
                    air = location;
                    break;
                default:
                    bool sampler = type == UniformType.Sampler2D;
                    initial.Clear();
                    if (sampler)
                    {
                        gl.Uniform1(location, units);
                    }
                    else
                    {
                        gl.GetUniform(program, location, initial);
                    }
                    found.Add(new Uniform(location, Properties.IdOf(name), type, sampler ? units++ : -1, new Vector4(initial),
                        type == UniformType.FloatMat4 ? new Properties.Matrix { Value = MemoryMarshal.Cast<float, Matrix4x4>(initial)[0] } : null));
                    break;
            }
        }
        uniforms = [.. found];
    }

    [GeneratedRegex(@"^#blend\s+(\w+)\s*$", RegexOptions.Multiline)]
    private static partial Regex BlendLine();

    /// <summary>A value of the shader's text; without a property of its name it has the one written there.</summary>
    readonly record struct Uniform(int Location, int Property, UniformType Type, int Unit, Vector4 Initial, Properties.Matrix? InitialMatrix)
    {
        public unsafe void Send(GL gl, Vector4 vector, Properties.Matrix? matrix)
        {
            switch (Type)
            {
                case UniformType.Float:
                    gl.Uniform1(Location, vector.X);
                    break;
                case UniformType.FloatVec2:
                    gl.Uniform2(Location, vector.X, vector.Y);
                    break;
                case UniformType.FloatVec3:
                    gl.Uniform3(Location, vector.X, vector.Y, vector.Z);
                    break;
                case UniformType.FloatVec4:
                    gl.Uniform4(Location, vector);
                    break;
                case UniformType.FloatMat4 when matrix != null:
                    fixed (Matrix4x4* value = &matrix.Value)
                    {
                        gl.UniformMatrix4(Location, 1, false, (float*)value);
                    }
                    break;
            }
        }
    }
}
