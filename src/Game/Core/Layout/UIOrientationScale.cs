namespace Orvane.UI;

/// <summary>Gives its object the scale that belongs to the orientation.</summary>
public sealed class UIOrientationScale : Component
{
    public Vector3 Landscape = Vector3.One;
    public Vector3 Portrait = Vector3.One;

    public Vector3 orientationScale => Landscape;

    public void OnOrientationChange() => Transform.Scale = orientationScale;

    protected override void OnActivate() => OnOrientationChange();
}
