namespace Orvane.Playset;

/// <summary>How a room is lit in one state, and how long it takes to get there. A file of its own.</summary>
public sealed class RoomLightData
{
    public Material RoomLightMaterial = null!;
    public RoomLightShaderProperties RoomLightProperties = new();
    public float Duration = 1;
}
