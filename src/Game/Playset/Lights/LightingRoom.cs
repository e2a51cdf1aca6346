/*
 * Turns a room's data for on or off into five shader values, which the base class fades from
 * whatever the material holds at that moment.
 */
namespace Orvane.Playset;

/// <summary>The light of a room, switched by its props.</summary>
public sealed class LightingRoom : SwitchedLight
{
    public RoomLightData RoomLightDataOn = null!, RoomLightDataOff = null!;

    protected override (Material, float, (string, Vector4)[]) DataOf(LightState state)
    {
        var data = state == LightState.On ? RoomLightDataOn : RoomLightDataOff;
        var light = data.RoomLightProperties;
        // Each name is both read for the start and written during the fade; single numbers sit in
        // X.
        return (data.RoomLightMaterial, data.Duration,
        [
            ("_LightDirection", new Vector4(light.LightDirection, 0)), ("_Color", light.LightColor.Vector),
            ("_Range", new Vector4(light.Range, 0, 0, 0)), ("_FallOff", new Vector4(light.FallOff, 0, 0, 0)),
            ("_Intensity", new Vector4(light.Intensity, 0, 0, 0)),
        ]);
    }
}
