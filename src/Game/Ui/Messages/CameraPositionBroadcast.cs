namespace Orvane.UI;

/// <summary>Where the camera of a playset stood when the child went off to colour.</summary>
public sealed class CameraPositionBroadcast : SimpleBroadcast
{
    public const string channel = "CameraPositionInfo";

    public Vector3 cameraPosition;
}
