using System.Numerics;
using System.Text.RegularExpressions;
using Silk.NET.OpenGL;

namespace Engine;

public enum BlendMode { Premultiplied, Alpha, Add, None }

/// <summary>
/// A small text file: lines for both stages, then "#vertex" and "#fragment". "#blend none" (alpha, add) changes how it mixes
/// with what is there; without it colours are premultiplied. Its uniforms are the properties that materials can set.
/// </summary>
public sealed partial class Shader
{
    readonly string vertex, fragment;
    readonly Dictionary<string, (int Location, UniformType Type)> uniforms = [];
    uint program;

    public Shader(string name, string text)
    {
        Name = name;
        int v = text.IndexOf("#vertex", StringComparison.Ordinal), f = text.IndexOf("#fragment", StringComparison.Ordinal);
        if (v < 0 || f < v)
        {
            throw new InvalidDataException($"shader '{name}' needs a #vertex and then a #fragment part");
        }
        string head = text[..v];
        Blend = BlendLine().Match(head) is { Success: true } match ? Enum.Parse<BlendMode>(match.Groups[1].Value, ignoreCase: true) : BlendMode.Premultiplied;
        head = "#version 330 core\n" + BlendLine().Replace(head, "");
        vertex = head + text[(v + "#vertex".Length)..f];
        fragment = head + text[(f + "#fragment".Length)..];
    }

    public string Name { get; }
    public BlendMode Blend { get; }

    /// <summary>Location of a property, -1 when the shader has none of this name.</summary>
    public int Find(string property) => uniforms.TryGetValue(property, out var uniform) ? uniform.Location : -1;

    /// <summary>Makes it the current one, with its way of blending.</summary>
    public void Use(Gpu gpu)
    {
        if (program == 0)
        {
            Compile(gpu.Gl);
        }
        gpu.Gl.UseProgram(program);
        Apply(gpu.Gl, Blend);
    }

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
        int count = gl.GetProgram(program, ProgramPropertyARB.ActiveUniforms);
        for (uint i = 0; i < count; i++)
        {
            string name = gl.GetActiveUniform(program, i, out _, out var type);
            uniforms[name] = (gl.GetUniformLocation(program, name), type);
        }
    }

    [GeneratedRegex(@"^#blend\s+(\w+)\s*$", RegexOptions.Multiline)]
    private static partial Regex BlendLine();
}
