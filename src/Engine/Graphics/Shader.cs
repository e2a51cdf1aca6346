using System.Numerics;
using System.Text;
using System.Text.RegularExpressions;
using Silk.NET.OpenGL;

namespace Engine;

public enum BlendMode { Premultiplied, Alpha, Add, None }

/// <summary>
/// A small text file: lines for both stages, then "#vertex" (when the usual one won't do) and "#fragment". "#blend none" (alpha, add)
/// changes how it mixes with what is there; without it colours are premultiplied. Its uniforms are the properties that materials can set.
/// #include "Shaders/Light" lays in a text that several share. "#when LIT _TorchLight ..." makes a second program, with LIT defined, that is
/// used while one of these properties isn't 0: what is rarely seen then costs nothing at other times. There can be several such lines.
/// "#solid" promises that the result is as opaque as the picture, so that nothing behind it has to be drawn.
/// </summary>
public sealed partial class Shader
{
    const string Version = "#version 330 core\n";

    /// <summary>Every stage begins with this. Names without underline come from the engine.</summary>
    const string Head = """
        uniform sampler2D _MainTex;
        uniform vec4 _MainTex_TilingOffset = vec4(1, 1, 0, 0);
        uniform vec4 _Color = vec4(1);
        uniform mat4 world, view;       // from the mesh to the world, and on to the screen
        uniform vec3 eye;               // the camera's place
        uniform vec2 pixel;             // size of a pixel, where the screen reaches from -1 to 1
        uniform float time;             // seconds since the program's start
        uniform vec2 size;              // of the mesh
        uniform vec4 air;               // its colour, and how much of it lies before the furthest things
        uniform vec2 hazy;              // how far back it begins, and its share of the way for each unit behind that

        // Things on a stage fade into the air the further back they stand.
        // The roots come to a power of 0.7, for a tenth of what pow costs.
        float haze(float depth) { float root = sqrt(clamp((depth - hazy.x) * hazy.y, 0., 1.)); return air.a * root * (.17 + .83 * sqrt(root)); }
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

    static readonly int Color = Properties.IdOf("_Color"), Alpha = Properties.IdOf("_Alpha");

    readonly string vertex, fragment;

    /// <summary>What is defined when one of these values isn't 0.</summary>
    readonly (string Name, int[] Values)[] extras;

    /// <summary>One for each choice of them.</summary>
    readonly ShaderProgram?[] programs;

    /// <summary>The number of the last scene that drew with it.</summary>
    int usedIn;

    public Shader(string name, string text)
    {
        Name = name;
        int v = text.IndexOf("#vertex", StringComparison.Ordinal), f = text.IndexOf("#fragment", StringComparison.Ordinal);
        if (f < 0 || v > f)
        {
            throw new InvalidDataException($"shader '{name}' needs a #fragment part, and #vertex only before it");
        }
        string head = text[..(v < 0 ? f : v)];
        Blend = BlendLine().Match(head) is { Success: true } blend
            ? Enum.Parse<BlendMode>(blend.Groups[1].Value, ignoreCase: true) : BlendMode.Premultiplied;
        IsSolid = Blend == BlendMode.None || SolidLine().IsMatch(head);
        extras = [.. WhenLine().Matches(head)
            .Select(when => (when.Groups[1].Value, when.Groups[2].Value.Split(' ').Select(Properties.IdOf).ToArray()))];
        programs = new ShaderProgram?[1 << extras.Length];
        string tinted = Blend == BlendMode.Premultiplied ? "#define tinted vec4(_Color.rgb * _Color.a, _Color.a)\n" : "#define tinted _Color\n";
        head = Head + tinted + WhenLine().Replace(SolidLine().Replace(BlendLine().Replace(head, ""), ""), "");
        vertex = head + VertexHead + "out" + Passed.Replace("{0}", "out") + (v < 0 ? UsualVertex : text[(v + "#vertex".Length)..f]);
        fragment = head + "in" + Passed.Replace("{0}", "in") + "out vec4 result;\n" + text[(f + "#fragment".Length)..];
    }

    public string Name { get; }
    public BlendMode Blend { get; }

    /// <summary>Nothing can be seen through it where its picture is opaque.</summary>
    internal bool IsSolid { get; }

    /// <summary>Is there a property of this name?</summary>
    public bool Has(string property) =>
        property == "_Alpha" || Regex.IsMatch(vertex + fragment, $@"^\s*uniform [^;]*\b{Regex.Escape(property)}\b", RegexOptions.Multiline);

    /// <summary>A shader that asks for the time looks different in every frame.</summary>
    internal bool UsesTime(Properties? overrides, Properties own) => programs[Choose(overrides, own)] is { UsesTime: true };

    internal static Shader Parse(AssetFile file) =>
        new(Path.GetFileNameWithoutExtension(file.Path), IncludeLine().Replace(Encoding.UTF8.GetString(file.Bytes), line =>
        file.Assets.Load<string>(line.Groups[1].Value + Path.GetExtension(file.Path))
        ?? throw new InvalidDataException($"there is no '{line.Groups[1].Value}' to include")));

    /// <summary>The tint of a thing, its opacity included; more than opaque, as a strong light may ask for, is opaque.</summary>
    internal static Vector4 TintOf(Properties? overrides, Properties own)
    {
        var tint = Find(Color, out var color) ? color.Vector : Vector4.One;
        return tint with { W = Math.Clamp(tint.W, 0, 1) * (Find(Alpha, out var alpha) ? alpha.Vector.X : 1) };

        bool Find(int id, out Properties.Entry found) => overrides?.Find(id, out found) == true || own.Find(id, out found);
    }

    /// <summary>Makes it the current one, with its way of blending and these values; the first that has a value wins.</summary>
    /// <param name="paint">A colour that the thing has besides all tints.</param>
    internal ShaderProgram Use(Gpu gpu, Texture? picture, Properties? overrides, Properties own, Vector4 paint, Vector2 span)
    {
        usedIn = SceneNumber;
        int choice = Choose(overrides, own);
        var program = programs[choice] ??= Compile(gpu, choice);
        var tint = TintOf(overrides, own) * paint;
        var blend = Blend;
        if (blend == BlendMode.None && tint.W < 1)
        {
            (blend, tint) = (BlendMode.Premultiplied, new Vector4(tint.W * tint.X, tint.W * tint.Y, tint.W * tint.Z, tint.W));        // even a floor can fade
        }
        program.Use(gpu, picture, overrides, own, tint, span);
        Apply(gpu.Gl, blend);
        return program;
    }

    /// <summary>
    /// What a world drew with isn't kept through two other scenes. Who only looks into the menu between two worlds doesn't wait for it.
    /// </summary>
    internal void ForgetIfUnused()
    {
        if (usedIn < SceneNumber - 1)
        {
            Array.Clear(programs);
        }
    }

    static int SceneNumber => App.Current.Scenes.Replacements;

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

    int Choose(Properties? overrides, Properties own)
    {
        int choice = 0;
        for (int i = 0; i < extras.Length; i++)
        {
            choice |= own.HasAny(extras[i].Values) || overrides?.HasAny(extras[i].Values) == true ? 1 << i : 0;
        }
        return choice;
    }

    ShaderProgram Compile(Gpu gpu, int choice)
    {
        string defined = Version + string.Concat(extras.Where((_, i) => (choice & 1 << i) != 0).Select(extra => $"#define {extra.Name}\n"));
        return new ShaderProgram(gpu, Name, defined + vertex, defined + fragment);
    }

    [GeneratedRegex(@"^#blend\s+(\w+)\s*$", RegexOptions.Multiline)]
    private static partial Regex BlendLine();

    [GeneratedRegex(@"^#solid\s*$", RegexOptions.Multiline)]
    private static partial Regex SolidLine();

    [GeneratedRegex(@"^#when\s+(\w+)\s+([\w ]+?)\s*$", RegexOptions.Multiline)]
    private static partial Regex WhenLine();

    [GeneratedRegex(@"^#include\s+""(.+)""\s*$", RegexOptions.Multiline)]
    private static partial Regex IncludeLine();
}
