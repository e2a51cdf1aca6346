namespace Orvane.Playset.QuellinCastle;

/// <summary>Sends a glowing drop up the stairs. It lights the hall round it on its way.</summary>
public sealed class StairsOrb : TriggerableRoutine, IInteractable
{
    const string shaderLightLevelId = "_LightLevel", shaderLightPosition = "_LightPosition";

    public string roomTag = "";

    /// <summary>Units of the world in each step.</summary>
    public float orbSpeed = .01f;

    /// <summary>How bright it is along the way.</summary>
    public Curve lightLevel = Curve.Smooth((0, 0), (.2f, 1), (.8f, 1), (1, 0));
    public float lightIntensity = .25f;

    readonly List<Renderer> renderers = [];
    WayPath wayPath = null!;
    MagicOrb magicOrb = null!;

    public void OnAwake()
    {
        magicOrb = Object.GetBelow<MagicOrb>()!;
        wayPath = Object.GetBelow<WayPath>()!;
        renderers.AddRange(ColorLightBase.TaggedRenderers(this, roomTag));
    }

    public void OnStart()
    {
        magicOrb.Init();
        UpdateRenderers(Vector3.Zero, 0);
    }

    protected override IEnumerator Answer()
    {
        magicOrb.Show();
        for (float way = 0; way < 1;)
        {
            float unitsForWholeWay = wayPath.GetVelocity(way).Length() * wayPath.segmentCount;
            way += orbSpeed / MathF.Max(unitsForWholeWay, .1f);
            magicOrb.Transform.WorldPosition = wayPath.GetPoint(way);
            UpdateRenderers(magicOrb.Transform.WorldPosition, lightLevel.Evaluate(way));
            yield return null;
        }
        UpdateRenderers(Vector3.Zero, 0);
        yield return Wait.Until(() => magicOrb.state == MagicOrb.State.Active);     // after a short way it is still growing
        magicOrb.Hide();
        yield return Wait.Until(() => magicOrb.IsIdle);
    }

    void UpdateRenderers(Vector3 lightPosition, float level)
    {
        foreach (var renderer in renderers)
        {
            renderer.Overrides.Set(shaderLightPosition, lightPosition);
            renderer.Overrides.Set(shaderLightLevelId, lightIntensity * level);
        }
    }
}
