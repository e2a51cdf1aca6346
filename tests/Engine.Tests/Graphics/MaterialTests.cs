/*
 * Checks how a material's properties reach the screen: from the asset, from a renderer's own copy,
 * or from its overrides. The constructor argument of the shared TestApp holds a small set of
 * shaders, materials and one scene as text. Tests load from it, change values through Properties,
 * Own or Overrides, then read the values back or draw a 64 by 64 screen and look at its middle
 * pixel.
 */
namespace EngineTests;

public sealed class MaterialTests : IDisposable
{
    readonly TestApp test = new(content:
    [
        ("Shaders/Lamp.glsl", "uniform float _Level;\n#fragment\nvoid main() { result = texture(_MainTex, uv) * tint * _Level; }"),
        ("Materials/Lamp.xml", "<Material Shader=\"Shaders/Lamp\" _Level=\"0.5\" _Color=\"#FF8000\" />"),
        ("Materials/Wrong.xml", "<Material Shader=\"Shaders/Lamp\"\n _Levle=\"0.5\" />"),
        ("Shaders/Glow.glsl", "#when LIT _Glow\n#ifdef LIT\nuniform float _Glow;\n#define lit(c) (c + _Glow)\n#else\n#define lit(c) (c)\n#endif\n"),
        ("Shaders/Wall.glsl", "#blend none\n#include \"Shaders/Glow\"\n#fragment\nvoid main() { result = lit(tint); }"),
        ("Materials/Wall.xml", "<Material Shader=\"Shaders/Wall\" />"),
        ("Scenes/Hall.xml", "<Scene><Object Name=\"Lamp\"><SpriteRenderer Materials=\"Materials/Lamp\" /></Object></Scene>"),
    ]);

    public void Dispose() => test.Dispose();

    [Fact]
    public void A_material_is_shared_own_or_overridden()
    {
        test.Open("Hall");
        var lamp = test.App.Scenes.Find<SpriteRenderer>()!;
        var twin = lamp.Object.Clone().Get<SpriteRenderer>()!;
        var asset = test.App.Assets.Load<Material>("Materials/Lamp")!;

        asset.Properties.Set("_Level", .7f);
        Assert.Equal((.7f, .7f), (lamp.Shared!.Properties.GetFloat("_Level"), twin.Shared!.Properties.GetFloat("_Level")));

        // Own gives this renderer a material of its own, which Shared returns from then on, so the
        // twin keeps the asset's .7.
        lamp.Own.Properties.Set("_Level", .9f);
        Assert.Same(lamp.Own, lamp.Shared);
        Assert.Equal((.9f, .7f), (lamp.Shared!.Properties.GetFloat("_Level"), twin.Shared!.Properties.GetFloat("_Level")));

        // A clone takes the own values as they are now: it stays at .9 when the lamp goes to .1.
        var third = lamp.Object.Clone().Get<SpriteRenderer>()!;
        lamp.Own.Properties.Set("_Level", .1f);
        Assert.Equal(.9f, third.Shared!.Properties.GetFloat("_Level"));

        using var screen = new TestScreen(test.App, 64, 64);
        var eye = new SceneObject("Camera").Add<Camera>();
        (eye.Orthographic, eye.Size, eye.Transform.Position) = (true, .1f, new(0, 0, -1));
        twin.Object.ActiveSelf = third.Object.ActiveSelf = false;
        // The override must win over the own .1: at level 1 the authored #FF8000 appears undimmed.
        lamp.Overrides.Set("_Level", 1f);
        test.Step(2);
        screen.Display.Draw();
        Assert.Equal("#FF8000", screen.At(32, 32).ToString());
    }

    [Fact]
    public void A_shared_material_is_as_authored_in_every_scene()
    {
        test.Open("Hall");
        var asset = test.App.Assets.Load<Material>("Materials/Lamp")!;
        asset.Properties.Set("_Level", .7f);

        test.Open("Hall", additive: true);
        Assert.Equal(.7f, asset.Properties.GetFloat("_Level"));

        // Opening without additive puts the authored .5 back into the same instance, so references
        // to it stay valid.
        test.Open("Hall");
        Assert.Equal(.5f, asset.Properties.GetFloat("_Level"));
        Assert.Same(asset, test.App.Scenes.Find<SpriteRenderer>()!.Shared);
    }

    /// <summary>
    /// Half-covering white over blue gives .5, .5, 1, or #8080FF. With _Glow set, LIT is defined
    /// and lit adds -.5 to white, which gives #808080.
    /// </summary>
    [Theory]
    [InlineData("_Color", .5f, 2, "#808080")]       // a lamp may ask for more than all
    [InlineData("_Color", 1, .5f, "#8080FF")]       // before the blue behind it
    [InlineData("_Alpha", .5f, 0, "#8080FF")]
    [InlineData("_Glow", -.5f, 0, "#808080")]
    public void Lamps_tint_and_fade_even_what_is_drawn_without_blending(string property, float value, float alpha, string seen)
    {
        var wall = new SceneObject("Wall").Add<SpriteRenderer>();
        wall.Materials = [test.App.Assets.Load<Material>("Materials/Wall")!];
        wall.Overrides.Set(property, new System.Numerics.Vector4(value, value, value, alpha));
        using var screen = new TestScreen(test.App, 64, 64);
        var eye = new SceneObject("Camera").Add<Camera>();
        (eye.Orthographic, eye.Size, eye.Background, eye.Transform.Position) = (true, .1f, Color.Parse("#0000FF"), new(0, 0, -1));
        screen.Display.Draw();
        // Seven characters are # and six colour digits, so alpha is not compared.
        Assert.Equal(seen, screen.At(32, 32).ToString()[..7]);
    }

    [Fact]
    public void A_wrong_property_is_an_error_with_its_line()
    {
        Assert.Null(test.App.Assets.Load<Material>("Materials/Wrong"));
        Assert.Contains("Materials/Wrong.xml:2: shader 'Shaders/Lamp' has no property '_Levle'", test.Complaints.Single());
    }
}
