/*
 * Wraps one linked OpenGL program together with the uniforms that it reads. The constructor
 * restores or compiles the program, then sorts its active uniforms by name: those with a leading
 * underscore become Uniform records, fed from properties, while a fixed set of engine names gets a
 * location field each. Use has to come before SetPlace, because it makes the program current and
 * SetPlace writes into whichever program that is. Both run on these stored locations, so drawing
 * looks up no names.
 */
using System.Numerics;
using System.Runtime.InteropServices;
using System.Text.RegularExpressions;
using Silk.NET.OpenGL;

namespace Engine;

/// <summary>A shader's two texts as the GPU has them, and where their values go.</summary>
sealed partial class ShaderProgram
{
    static readonly int MainTexture = Properties.IdOf("_MainTex"),
        Tiling = Properties.IdOf("_MainTex_TilingOffset"), Color = Properties.IdOf("_Color");

    /// <summary>
    /// Kept for the finalizer, which runs on the garbage collector's thread, where GL can't be
    /// called directly.
    /// </summary>
    readonly Gpu owner;
    readonly uint program;
    readonly Uniform[] uniforms;
    /// <summary>
    /// Stays -1 for a uniform that the linked program doesn't use. OpenGL silently ignores values
    /// sent to location -1, so Use and SetPlace need no checks.
    /// </summary>
    int world = -1, view = -1, eye = -1, pixel = -1, time = -1, air = -1, haze = -1, size = -1;

    public ShaderProgram(Gpu gpu, string name, string vertex, string fragment)
    {
        owner = gpu;
        var gl = gpu.Gl;
        program = gl.CreateProgram();
        // Both stages are compiled and linked only if Restore returns false; the result is then
        // handed to Keep.
        if (!gpu.Programs.Restore(program, vertex, fragment))
        {
            Compile();
            gpu.Programs.Keep(program, vertex, fragment);
        }
        // ReadUniforms sets sampler units with Uniform1, which acts on the current program, so
        // this must come first.
        gl.UseProgram(program);
        uniforms = [.. ReadUniforms(gl, vertex, fragment)];

        void Compile()
        {
            uint first = Stage(ShaderType.VertexShader, vertex), second = Stage(ShaderType.FragmentShader, fragment);
            gl.AttachShader(program, first);
            gl.AttachShader(program, second);
            gl.LinkProgram(program);
            if (gl.GetProgram(program, ProgramPropertyARB.LinkStatus) == 0)
            {
                throw new InvalidDataException($"shader '{name}': {gl.GetProgramInfoLog(program)}");
            }
            gl.DetachShader(program, first);        // or the driver keeps their texts and all that it made of them
            gl.DetachShader(program, second);
            gl.DeleteShader(first);
            gl.DeleteShader(second);
        }

        uint Stage(ShaderType type, string source)
        {
            uint stage = gl.CreateShader(type);
            gl.ShaderSource(stage, source);
            gl.CompileShader(stage);
            string log = gl.GetShaderInfoLog(stage);
            return gl.GetShader(stage, ShaderParameterName.CompileStatus) != 0 ? stage
                : throw new InvalidDataException($"shader '{name}', {type}: {log}");
        }
    }

    /// <summary>Worlds bring shaders of their own: what the driver made of them goes when nobody has the shader any more.</summary>
    ~ShaderProgram() => owner.Release(gl => gl.DeleteProgram(program));

    /// <summary>
    /// A uniform that is declared but has no effect isn't active after linking, so the declaration
    /// alone doesn't make this true.
    /// </summary>
    public bool UsesTime => time >= 0;

    /// <summary>
    /// Uniform values stay in a program between draws, so each underscored one is sent again here;
    /// otherwise a material would inherit what the last one set. Overrides win over own values, and
    /// the text's initial value comes last.
    /// </summary>
    public unsafe void Use(Gpu gpu, Texture? picture, Properties? overrides, Properties own, Vector4 tint, Vector2 span)
    {
        gpu.Gl.UseProgram(program);
        var frame = gpu.Frame;
        gpu.Gl.UniformMatrix4(view, 1, false, (float*)&frame.View);
        gpu.Gl.Uniform3(eye, frame.Eye);
        gpu.Gl.Uniform2(pixel, frame.Pixel);
        gpu.Gl.Uniform1(time, frame.Time);
        gpu.Gl.Uniform4(air, frame.Air.Vector);
        gpu.Gl.Uniform2(haze, frame.Haze);
        // With a tiling of its own the picture no longer lies on the mesh once from edge to edge,
        // so the span says nothing about the size it is shown at.
        if (own.Find(Tiling, out _) || overrides?.Find(Tiling, out _) == true)
        {
            span = Texture.AnySpan;
        }
        foreach (ref readonly var uniform in uniforms.AsSpan())
        {
            if (uniform.Unit >= 0)
            {
                // The order is override, then the thing's picture (for _MainTex only), then the
                // material's own texture, and white if none is found.
                var texture = TextureOf(uniform.Property, overrides)
                    ?? (uniform.Property == MainTexture ? picture : null) ?? TextureOf(uniform.Property, own);
                (texture ?? gpu.White).Bind(gpu, uniform.Unit, uniform.LiesFlat ? span : Texture.AnySpan);
            }
            else if (uniform.Property == Color)
            {
                // The caller has already worked the _Color property into the tint, so it isn't
                // looked up again.
                uniform.Send(gpu.Gl, tint, null);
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

    /// <summary>Where the next thing to be drawn stands, and how large its mesh is.</summary>
    public unsafe void SetPlace(Gpu gpu, Matrix4x4 matrix, Vector3 extent = default)
    {
        // Not transposed: Matrix4x4 stores rows for row vectors, which OpenGL reads as columns for
        // column vectors, as in world * vec4(position, 1).
        gpu.Gl.UniformMatrix4(world, 1, false, (float*)&matrix);
        gpu.Gl.Uniform2(size, extent.X, extent.Y);
    }

    /// <summary>
    /// A texture that is no longer alive counts as absent, so the search goes on to the next
    /// source.
    /// </summary>
    static Texture? TextureOf(int id, Properties? values) =>
        values?.Find(id, out var entry) == true && entry.Object is Texture { IsAlive: true } texture ? texture : null;

    List<Uniform> ReadUniforms(GL gl, string vertex, string fragment)
    {
        var found = new List<Uniform>();
        Span<float> initial = stackalloc float[16];
        int count = gl.GetProgram(program, ProgramPropertyARB.ActiveUniforms), units = 0;
        // True if the vertex text assigns uv in any but the two usual forms. "uv = corner;" counts
        // 1 in both patterns, "uv = corner * 2.;" counts 1 against 0.
        bool movesPictures = PlaceInPicture().Count(vertex) != UsualPlaceInPicture().Count(vertex);
        for (uint i = 0; i < count; i++)
        {
            string name = gl.GetActiveUniform(program, i, out _, out var type);
            int location = gl.GetUniformLocation(program, name);
            if (name[0] != '_')
            {
                PlaceOf(name) = location;
                continue;
            }
            bool sampler = type == UniformType.Sampler2D;
            // The buffer is shared by all rounds and GetUniform fills only as many floats as the
            // type has, so a float would otherwise keep 15 from a matrix before it.
            initial.Clear();
            if (sampler)
            {
                gl.Uniform1(location, units);
            }
            else
            {
                gl.GetUniform(program, location, initial);
            }
            // Samplers get units 0, 1, 2 and so on in the order found; -1 marks everything else. A
            // picture lies flat if the vertex text only declares it and the fragment text, besides
            // declaring it, only samples it at uv. Two such lookups make 3 mentions, equal to 1 +
            // 2; one at uv2 makes 2 against 1, so it doesn't.
            found.Add(new Uniform(location, Properties.IdOf(name), type, sampler ? units++ : -1, new Vector4(initial),
                type == UniformType.FloatMat4 ? new Properties.Matrix { Value = MemoryMarshal.Cast<float, Matrix4x4>(initial)[0] } : null,
                sampler && !movesPictures && LiesFlat(vertex, 1) && LiesFlat(fragment, 1 + Regex.Count(fragment, $@"\btexture\({name}, uv\)"))));

            // all that is done with the picture is looking it up where the mesh says
            bool LiesFlat(string text, int mentions) => Regex.Count(text, $@"\b{name}\b") == mentions;
        }
        return found;
    }

    /// <summary>The engine's own values have no underline.</summary>
    ref int PlaceOf(string name)
    {
        // Returns a reference, so that the caller's assignment lands in the field itself. An
        // unknown name fails while the program is being built, not at drawing.
        switch (name)
        {
            case "world":
                return ref world;
            case "view":
                return ref view;
            case "eye":
                return ref eye;
            case "pixel":
                return ref pixel;
            case "time":
                return ref time;
            case "air":
                return ref air;
            case "size":
                return ref size;
            case "hazy":
                return ref haze;
            default:
                throw new InvalidDataException($"the uniform '{name}' needs an underline, or nobody can set it");
        }
    }

    [GeneratedRegex(@"\buv\s*=")]
    private static partial Regex PlaceInPicture();

    [GeneratedRegex(@"\buv = corner( \* _MainTex_TilingOffset\.xy \+ _MainTex_TilingOffset\.zw)?;")]
    private static partial Regex UsualPlaceInPicture();

    /// <summary>A value of the shader's text; without a property of its name it has the one written there.</summary>
    /// <param name="LiesFlat">Of a picture: it is as large as what shows it.</param>
    readonly record struct Uniform(int Location, int Property, UniformType Type,
        int Unit, Vector4 Initial, Properties.Matrix? InitialMatrix, bool LiesFlat)
    {
        /// <summary>
        /// Values travel as a Vector4 whatever their type; shorter types take the leading
        /// components.
        /// </summary>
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
                    // The matrix lives in an object on the heap, which the collector could move
                    // while GL reads from the pointer.
                    fixed (Matrix4x4* value = &matrix.Value)
                    {
                        gl.UniformMatrix4(Location, 1, false, (float*)value);
                    }
                    break;
            }
        }
    }
}
