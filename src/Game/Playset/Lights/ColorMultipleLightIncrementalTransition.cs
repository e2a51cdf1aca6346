namespace Orvane.Playset;

/// <summary>A room in the mixed colour of the lamps that are on.</summary>
public class ColorMultipleLightIncrementalTransition : Component
{
    public LightData[] lights = [];
    public Vector3 fakeShadowVector;
    public string roomTag = "";
    public Color unlitRoomColor = Color.White;

    readonly List<Renderer> roomMeshRenderers = [];
    float duration = 2, currentTime;
    Color startColor, endColor, currentColor;

    /// <summary>One may belong to several lamps, and is heard once.</summary>
    IEnumerable<TappableInteractable> Switches => lights.Select(light => light.trigger).OfType<TappableInteractable>().Distinct();

    /// <summary>A lamp.</summary>
    public sealed class LightData
    {
        public TappableInteractable? trigger;
        public Color lightColor = Color.White;

        /// <summary>It is on.</summary>
        public bool enabled;

        /// <summary>Seconds that the room needs for the change when this lamp is tapped.</summary>
        public float lightColorTimer = 1;
    }

    /// <param name="tappedObject">The object of the triggers that were tapped; null only looks which lamps are on.</param>
    protected virtual void TriggerLightEffect(SceneObject? tappedObject)
    {
        var sum = new Vector4(0, 0, 0, 1);
        int count = 0;
        foreach (var light in lights)
        {
            if (tappedObject != null && light.trigger?.Object == tappedObject)
            {
                (currentTime, duration, light.enabled) = (0, light.lightColorTimer, !light.enabled);
            }
            if (light.enabled)
            {
                sum += light.lightColor.Vector;
                count++;
            }
        }
        startColor = currentColor;
        var mixed = Vector4.Lerp(unlitRoomColor.Vector, sum / Math.Max(count, 1), (float)count / Math.Max(lights.Length, 1));
        endColor = new Color(mixed.X, mixed.Y, mixed.Z, mixed.W);
    }

    protected override void OnBegin()
    {
        roomMeshRenderers.AddRange(ColorLightBase.TaggedRenderers(this, roomTag));
        Switches.AddTapListener(TriggerLightEffect);
        (currentColor, currentTime) = (unlitRoomColor, duration);
        TriggerLightEffect(null);
    }

    protected override void OnTick()
    {
        if (currentTime > duration)
        {
            return;
        }
        bool arrives = currentTime >= duration;
        currentColor = Color.Lerp(startColor, endColor, arrives ? 1 : currentTime / duration);
        roomMeshRenderers.ForEach(renderer => ColorLightBase.SetMaterialProperties(renderer, currentColor, fakeShadowVector));
        currentTime = arrives ? float.PositiveInfinity : MathF.Min(currentTime + App.Clock.Delta, duration);
    }
}
