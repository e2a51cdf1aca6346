namespace Orvane.Debugging;

/// <summary>Lights up while something is in its volume.</summary>
public sealed class VolumeLamp : Component
{
    public SceneObject Light = null!;

    int guests;

    protected override void OnVolumeEnter(Collider other) => Light.ActiveSelf = ++guests > 0;
    protected override void OnVolumeExit(Collider other) => Light.ActiveSelf = --guests > 0;
}
