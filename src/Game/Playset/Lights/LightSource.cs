/*
 * Supplies the material, fade time and goal values of a lantern's state, which the base class asks
 * for at creation and at each tap.
 */
namespace Orvane.Playset;

/// <summary>A lantern that shines by itself, switched by its props.</summary>
public sealed class LightSource : SwitchedLight
{
    public LightSourceData lightSourceDataOn = null!, lightSourceDataOff = null!;

    protected override (Material, float, (string, Vector4)[]) DataOf(LightState state)
    {
        var data = state == LightState.On ? lightSourceDataOn : lightSourceDataOff;
        var light = data.LightSourceProperties;
        // The fade blends vectors only, so the intensity travels in X.
        return (data.LightSourceMaterial, data.Duration,
            [("_Color", light.LightColor.Vector), ("_Intensity", new Vector4(light.Intensity, 0, 0, 0))]);
    }
}
