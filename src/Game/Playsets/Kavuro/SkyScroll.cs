namespace Orvane.Playset.Kavuro;

/// <summary>Lets the two layers of cloud in its renderer's material drift for ever.</summary>
public sealed class SkyScroll : Component, IInteractable
{
    const string patternTilingOffsetId = "_CloudPattern_TilingOffset", interferenceTilingOffsetId = "_CloudInterference_TilingOffset";

    /// <summary>Pictures a second.</summary>
    public Vector2 patternScrollSpeed, interferenceScrollSpeed;

    Material? material;

    public void OnAwake() => material = Object.Get<Renderer>()?.Own;

    /// <summary>In time with all that sways: the sky is wide, and in the steps between it need not be drawn.</summary>
    protected override void OnTick()
    {
        if (material != null && App.Clock.Step % Sway.StepsBetween == 0)
        {
            Scroll(material.Properties, patternTilingOffsetId, patternScrollSpeed);
            Scroll(material.Properties, interferenceTilingOffsetId, interferenceScrollSpeed);
        }
    }

    void Scroll(Properties sky, string layer, Vector2 speed)
    {
        var tilingOffset = sky.GetVector(layer);
        tilingOffset.SetZW((tilingOffset.ZW() + speed * Sway.StepsBetween * App.Clock.Delta).Loop(tilingOffset.XY()));
        sky.Set(layer, tilingOffset);
    }
}
