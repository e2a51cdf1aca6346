using System.Numerics;

namespace Engine;

/// <summary>
/// A shader with its values. "_MainTex" and "_Color" are the picture and the tint of every shader. As a file it is written
/// &lt;Material Shader="Shaders/Water" _MainTex="Textures/Pond" _Color="#7CC6AE" _Speed="0.5" /&gt;.
/// </summary>
public sealed class Material(Shader shader)
{
    readonly Properties values = new();
    Properties? authored;
    int scene;

    public Shader Shader { get; } = shader;

    /// <summary>What code writes into a shared material is gone in the next scene: a lamp that was left half on is off again.</summary>
    public Properties Properties
    {
        get
        {
            if (authored != null && scene != App.Current.Scenes.Replacements)
            {
                scene = App.Current.Scenes.Replacements;
                values.Clear();
                authored.CopyTo(values);
            }
            return values;
        }
    }

    public Texture? MainTexture { get => Properties.GetTexture("_MainTex"); set => Properties.Set("_MainTex", value); }

    /// <summary>The renderer that has it for itself.</summary>
    internal Renderer? Owner { get; set; }

    public Material Copy()
    {
        var copy = new Material(Shader);
        Properties.CopyTo(copy.values);
        return copy;
    }

    /// <summary>Makes shader and values current.</summary>
    /// <param name="picture">Shown instead of the main texture.</param>
    /// <param name="overrides">Win over the material's own values.</param>
    /// <param name="paint">A colour that the thing has besides all tints; white when null.</param>
    /// <param name="span">The pixels that a whole picture would take up, where that is known.</param>
    internal ShaderProgram Use(Gpu gpu, Texture? picture = null, Properties? overrides = null, Color? paint = null, Vector2? span = null) =>
        Shader.Use(gpu, picture, overrides, Properties, paint?.Vector ?? Vector4.One, span ?? Texture.AnySpan);

    internal static Material Parse(AssetFile file)
    {
        var reader = new ContentReader(file);
        var root = reader.Root;
        string name = (string?)root.Attribute("Shader") ?? throw reader.Error(root, "a material needs a Shader");
        var material = new Material(file.Assets.Load<Shader>(name) ?? throw reader.Error(root, $"there is no shader '{name}', or it has errors"));
        var authored = new Properties();
        foreach (var attribute in root.Attributes().Where(a => a.Name.LocalName != "Shader"))
        {
            string property = attribute.Name.LocalName, text = attribute.Value;
            if (!material.Shader.Has(property))
            {
                throw reader.Error(attribute, $"shader '{name}' has no property '{property}'");
            }
            if (text.StartsWith('#'))
            {
                authored.Set(property, Color.Parse(text));
            }
            else if (text.Length > 0 && (char.IsAsciiDigit(text[0]) || text[0] is '-' or '.'))
            {
                float[] numbers = [.. TypeRegistry.Numbers(text), 0, 0, 0, 0];
                authored.Set(property, new Vector4(numbers));
            }
            else
            {
                var texture = file.Assets.Load<Texture>(text) ?? throw reader.Error(attribute, $"there is no picture '{text}'");
                texture.Repeat |= root.Attribute(property + "_TilingOffset") != null;
                authored.Set(property, texture);
            }
        }
        material.authored = authored;
        material.scene = -1;
        return material;
    }
}
