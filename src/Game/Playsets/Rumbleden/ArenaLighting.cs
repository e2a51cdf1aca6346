namespace Orvane.Playset.Rumbleden;

/// <summary>Lights everything in the arena that bears a tag. Several may light the same things: their tints add up.</summary>
public abstract class ArenaLighting : Component
{
    protected const string SFXLightOnId = "light_on", SFXLightOffId = "light_off";

    public TappableInteractable[] triggers = [];

    /// <summary>The arena at rest.</summary>
    public Color defaultLightColor = Color.White;

    /// <summary>Seconds from dark to light, and back.</summary>
    public float flashTime = .15f;
    public string materialTag = "";

    /// <summary>The way the light goes when it is full.</summary>
    public Vector3 fakeShadowVector;

    readonly List<Renderer> renderers = [];
    List<ArenaLighting> sharing = [];
    Color tint = Color.White;
    Vector3 shadow;
    protected bool isLighting;

    protected override void OnBegin()
    {
        renderers.AddRange(ColorLightBase.TaggedRenderers(this, materialTag));
        sharing = App.Scenes.FindAll<ArenaLighting>().FindAll(other => other.materialTag == materialTag);
        triggers.AddTapListener(TriggerLightEffect);
        SetLighting(defaultLightColor, 0);
    }

    protected abstract void TriggerLightEffect();

    /// <param name="t">0 is the arena at rest, 1 the full light.</param>
    protected void SetLighting(Color lightColor, float t)
    {
        t = Math.Clamp(t, 0, 1);
        (tint, shadow) = (Color.Lerp(defaultLightColor, lightColor, t), fakeShadowVector * t);
        var (color, fakeShadow) = (Color.White, Vector3.Zero);
        foreach (var light in sharing)
        {
            (color, fakeShadow) = (color * light.tint, fakeShadow + light.shadow);
        }
        foreach (var renderer in renderers)
        {
            ColorLightBase.SetMaterialProperties(renderer, color, fakeShadow);
        }
    }

    protected IEnumerator Fade(Color lightColor, bool goesOut) =>
        Utils.DoActionForDuration(flashTime, share => SetLighting(lightColor, goesOut ? 1 - share : share));
}
