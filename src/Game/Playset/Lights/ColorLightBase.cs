namespace Orvane.Playset;

/// <summary>
/// A room with lamps to tap. Light is a tint: of the lamps' own pictures, and of all
/// that bears the room's tag. A tag counts for one object, not for what lies below it.
/// </summary>
public abstract class ColorLightBase : Component
{
    protected const string LightOn = "light_on", LightOff = "light_off";

    /// <summary>Colour of the lamps when they are fully lit.</summary>
    public Color lightColor = Color.White;

    /// <summary>Changes a second: at 2 a lamp needs half a second.</summary>
    public float lightLerpSpeed = 2;
    public LightData[] lights = [];
    public string roomTag = "";

    /// <summary>Colour of the room when it is fully lit.</summary>
    public Color roomColor = Color.White;

    /// <summary>Where the light comes from then; what looks away from there gets darker.</summary>
    public Vector3 fakeShadowVector;

    protected float roomLightT;
    protected readonly List<Renderer> roomMeshRenderers = [];

    /// <summary>One may belong to several lamps, and is heard once.</summary>
    IEnumerable<TappableInteractable> Switches => lights.Select(light => light.trigger).OfType<TappableInteractable>().Distinct();

    /// <summary>A lamp.</summary>
    public sealed class LightData
    {
        public Renderer? renderer;
        public TappableInteractable? trigger;

        /// <summary>For rooms whose lamps have colours of their own.</summary>
        public Color lightEnabledColor = Color.White;
    }

    /// <param name="tappedObject">The object of a lamp's trigger.</param>
    protected abstract void TriggerLightEffect(SceneObject tappedObject);

    protected override void OnBegin()
    {
        roomMeshRenderers.AddRange(TaggedRenderers(this, roomTag));
        Switches.AddTapListener(TriggerLightEffect);
    }

    /// <summary>The renderer of each object that bears the tag.</summary>
    internal static IEnumerable<Renderer> TaggedRenderers(Component room, string tag)
    {
        foreach (var tagged in room.App.Scenes.FindTagged(tag))
        {
            if (tagged.Get<Renderer>() is { } renderer)
            {
                yield return renderer;
            }
            else
            {
                Log.Error($"SceneObject '{tagged.Name}' has no mesh renderer", tagged);
            }
        }
    }

    protected internal static void SetMaterialProperties(Renderer renderer, Color color, Vector3 fakeShadow)
    {
        renderer.Overrides.Set("_Color", color);
        renderer.Overrides.Set("_FakeShadowDirection", fakeShadow);
    }

    /// <param name="t">0 is daylight, 1 is fully lit.</param>
    protected void Tint(Renderer? renderer, Color color, float t)
    {
        if (renderer != null)
        {
            SetMaterialProperties(renderer, Color.Lerp(Color.White, color, t), fakeShadowVector * t);
        }
    }

    protected static float MoveTowards(float value, float goal, float step) =>
        value < goal ? MathF.Min(value + step, goal) : MathF.Max(value - step, goal);
}
