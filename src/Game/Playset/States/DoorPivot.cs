namespace Orvane.Playset;

/// <summary>A hinge of a door. Hang the wing below it, so that it turns about its edge.</summary>
public sealed class DoorPivot : Component
{
    /// <summary>Degrees in the world.</summary>
    public Vector3 openAngle;

    Vector3 initialRotation;

    /// <param name="T">0 is as it was authored, 1 is open.</param>
    public void SetRotationT(float T) => Transform.WorldRotation = initialRotation + (openAngle - initialRotation) * T;

    protected override void OnCreate() => initialRotation = Transform.WorldRotation;
}
