/*
 * Holds the goal values that LightSource passes on as _Color and _Intensity.
 */
namespace Orvane.Playset;

public sealed class LightSourceShaderProperties
{
    public Color LightColor = Color.White;
    public float Intensity;
}
