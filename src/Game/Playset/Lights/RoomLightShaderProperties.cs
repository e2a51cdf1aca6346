/*
 * Holds one state's goal values, which LightingRoom packs into vectors for the fade.
 */
namespace Orvane.Playset;

public sealed class RoomLightShaderProperties
{
    public Vector3 LightDirection;
    public float Range, FallOff, Intensity;
    public Color LightColor = Color.White;
}
